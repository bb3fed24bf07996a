using Zindlewood.Engine;

namespace Zindle;

/// <summary>Brings out the gift boxes that wait on the home island, and has them unwrapped.</summary>
public sealed class HomeGiftsManager : Singleton<HomeGiftsManager>
{
    readonly List<HomeGiftBox> availableBoxes = [];

    public required EggHatchManager HatchManager { get; init; }
    public required Template BoxTemplate { get; init; }
    public required GiftBoxOverlay Overlay { get; init; }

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

    [Asleep] public static void DisableInputEvents() => Instance?.Toggle(false);
    [Asleep] public static void EnableInputEvents() => Instance?.Toggle(true);

    void Toggle(bool canClick)
    {
        foreach (var box in availableBoxes)
            if (box.IsAlive())
                box.CanClick = canClick;
    }

    /// <summary>Opens a box. Its record stays until everything in it has been taken, so nothing is lost if the game ends meanwhile.</summary>
    public void ConfirmClaim(HomeGiftBoxData data, HomeGiftBox box) =>
        Overlay.OpenBox(data, box.Place.Position, EraseGiftBoxData);

    static void EraseGiftBoxData(HomeGiftBoxData data)
    {
        GameData.RemoveHomeGiftBoxData(data);
        GameData.SaveHomeIsland();
    }
}
