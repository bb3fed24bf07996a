using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>The place in front of the door of a house. The creature goes in when a tap has sent it to the house, not when it only passes or has just come out.</summary>
public sealed class HouseDoor : Component
{
    /// <summary>Up to this distance, the creature counts as at the door.</summary>
    const float Near = 1.2f;

    /// <summary>From this place into the doorway.</summary>
    static readonly Vector3 charEnterPosition = new(0, 0, .9f);

    public required int HouseNumber { get; init; }
    public required HomeType HomeType { get; init; }

    /// <summary>Lets the creature, which a tap has sent here, go in when it arrives.</summary>
    public void EnterOnArrival() => Character.Instance?.CallOnArrival(this, Near, EnterHouse);

    public void EnterHouse()
    {
        Hold.UntilGone(this);
        StartRoutine(GoIn());
    }

    IEnumerator<Wait?> GoIn()
    {
        var session = TempDataManager.Instance;
        (session.EnteredHouseId, session.EnteredHouseType) = (HouseNumber, HomeType);
        // When the creature comes out, it starts where it was last seen, in front of the door, as in a game that is resumed.
        session.LastTransitionType = TransitionTypes.Intro;
        HintsDataManager.Instance.LockedEggHint = null;
        if (Character.Instance is { } character)
        {
            yield return character.GoToPosition(Place.Position);
            character.Save(overwriteScene: true);
            Character.IsInTransition = true;
            yield return character.GoToPosition(Place.Position + charEnterPosition);
        }
        LoadingCanvas.ChangeBehind(Island.Jungle, static () => SceneLoader.LoadSceneSimple(Scenes.HouseInterior));
    }
}
