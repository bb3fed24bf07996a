using Zindlewood.Engine;

namespace Zindle;

/// <summary>Brings out the gift boxes that wait on the home island, and hands out what is in them.</summary>
public sealed class HomeGiftsManager : Singleton<HomeGiftsManager>
{
    readonly List<HomeGiftBox> availableBoxes = [];

    public required EggHatchManager HatchManager { get; init; }
    public required Template BoxTemplate { get; init; }

    public void Init()
    {
        foreach (var data in GameData.GetHomeIslandBoxes().ToArray())
        {
            var place = HatchManager.TryGetPosition();
            var box = App.World.Spawn(BoxTemplate, place?.Owner).Need<HomeGiftBox>();
            box.Place.Position = place?.Position ?? HatchManager.FallbackPosition;
            box.HatchPosition = place;
            box.Initialize(data, ConfirmClaim);
            availableBoxes.Add(box);
        }
    }

    public void DisableInputEvents() => Toggle(false);
    public void EnableInputEvents() => Toggle(true);

    void Toggle(bool canClick)
    {
        foreach (var box in availableBoxes)
            if (box.IsAlive())
                box.CanClick = canClick;
    }

    /// <summary>Hands everything out at once; the record goes only with what was in it.</summary>
    public void ConfirmClaim(HomeGiftBoxData data, HomeGiftBox box)
    {
        var gift = data.IslandGiftData;
        SoundInterface.PlaySoundOneShot(ActionSounds.GiftOpening);
        Effects.Burst.PlayOnce(null, box.Place.Position);
        for (var i = 0; i < gift.DiamondsCount; i++)
        {
            var gem = App.World.Spawn(new GemTemplate());
            gem.Place.Position = box.Place.Position;
            gem.Need<Gem>().Scatter(box.Place.Position);
        }
        if (gift.GiveFood)
            GeneralDataManager.Instance.UnlockFoodType(gift.FoodType);
        if (gift.GiveEgg)
            HomeCaretaker.Instance?.SpawnResident(gift.EggSkinName, false);
        GameData.RemoveHomeGiftBoxData(data);
        GameData.SaveHomeIsland();
    }
}
