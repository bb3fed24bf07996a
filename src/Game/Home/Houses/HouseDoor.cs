using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>The place in front of the door of a house. Whoever is sent to the house goes in; whoever only passes, or has just come out, doesn't.</summary>
public sealed class HouseDoor : Component
{
    /// <summary>This near counts as at the door.</summary>
    const float Near = 1.2f;

    /// <summary>From this place into the doorway.</summary>
    static readonly Vector3 charEnterPosition = new(0, 0, .9f);

    public required int HouseNumber { get; init; }
    public required HomeType HomeType { get; init; }

    /// <summary>The house was tapped, and the creature is on its way.</summary>
    public void Expect() => Character.Instance?.CallOnArrival(this, Near, EnterHouse);

    public void EnterHouse()
    {
        Hold.UntilGone(this);
        StartRoutine(GoIn());
    }

    IEnumerator<Wait?> GoIn()
    {
        var session = TempDataManager.Instance;
        (session.EnteredHouseId, session.EnteredHouseType) = (HouseNumber, HomeType);
        // Whoever comes out again stands in front of the door, as after a pause.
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
