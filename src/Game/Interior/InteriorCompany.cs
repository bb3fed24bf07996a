using Zindlewood.Engine;

namespace Zindle;

/// <summary>Who is in a room: the friend who lives there, in the figure of its age, and the creature that the player came as.</summary>
public sealed class InteriorCompany
{
    public required InteriorStage Stage { get; init; }
    public required HouseDressupController Dressup { get; init; }
    public required CelebrationSoundsController Sounds { get; init; }

    /// <summary>True once the friend is shown as an adult, in its clothes.</summary>
    public bool AdultInitComplete { get; private set; }

    /// <summary>The creature that the player came as visits its friend, unless it lives here itself.</summary>
    public void InviteMainChar()
    {
        if (Stage.VisitorChar is not { } visitor)
            return;
        var mainChar = GameData.GetPlayerData().MainCharType;
        if (Stage.Resident.ResidentType == mainChar)
        {
            visitor.Owner.Destroy();
            Stage.VisitorChar = null;
            return;
        }
        visitor.Init(GameData.GetResidentData(mainChar), Sounds, canUpdateHungerTimer: false);
        Dress(visitor);
        visitor.PlayIdleAnim();
        Stage.HouseCharBaby.ThoughtBubble.Neighbour = Stage.HouseCharAdult.ThoughtBubble.Neighbour = visitor.Owner;
    }

    /// <summary>Shows the figure that fits the friend's age. Only an adult wears clothes.</summary>
    public void InitCorrectAgeAnimal()
    {
        if (AdultInitComplete)
            return;
        AdultInitComplete = Stage.IsPombyAdult;
        Stage.HouseCharBaby.Owner.SetActive(!AdultInitComplete);
        Stage.HouseCharAdult.Owner.SetActive(AdultInitComplete);
        Stage.HouseChar.Init(Stage.Resident, Sounds, canUpdateHungerTimer: true);
        if (AdultInitComplete)
            Dressup.InitSkin();
        Stage.HouseChar.PlayIdleAnim();
    }

    /// <summary>Dresses an adult guest in the clothes that the player has chosen for it.</summary>
    public static void Dress(FakeAnimal guest)
    {
        if (guest is FakeAnimalAdult)
            CustomizationSkinsManager.Instance.SetCustomizationSkinOrDefault(guest.PombyType, guest.SkeletonAnimation);
    }
}
