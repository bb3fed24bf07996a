using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>
/// The portal of an exploration island. The HUD's button opens it beside the creature, and it leads home; for half a day
/// it leads back to the same place.
/// </summary>
public class PortalController : Component
{
    const float PortalHintDelay = 1.1f;

    static readonly TimeSpan StaysOpen = TimeSpan.FromHours(12);

    /// <summary>Where a new portal opens, seen from the creature.</summary>
    public static readonly Vector3 PortalPosOffset = new(-4, 0, 3);

    /// <summary>From its middle to the stones at its side.</summary>
    const float HalfWidth = 3;

    readonly Hit[] wall = new Hit[1];

    public required Map Map { get; init; }
    public required Portal Portal { get; init; }

    /// <summary>Takes the creature through the portal.</summary>
    public required TriggerAreaSceneLoader Exit { get; init; }

    protected static PortalData Data => GameData.GetPortalData();

    public static bool IsPortalActive => Data.IsPlacedInIsland && RecordDate.Now - Data.TimeStamp < StaysOpen;

    protected override void OnEnabled()
    {
        UIButtonsController.Instance?.AddCallbackToPortalButton(TrySpawnPortal);
        HatcheryBoardController.Instance?.OnObtainedEggClick.Add(TrySpawnPortal);
    }

    // The lesson that teaches the button still holds the island when it is pressed. That hold mustn't stop the portal.
    void TrySpawnPortal()
    {
        if (UIButtonsController.Instance is not { } buttons || !Hold.Silences(buttons))
            SpawnPortal();
    }

    /// <summary>Prepares the portal before the creature comes in.</summary>
    public virtual void Init()
    {
        Portal.Init(updateWhenInvisible: true);
        var tutorials = TutorialDataManager.Instance;
        var isKnown = tutorials.IsTutorialCompleted(TutorialTypes.Portal) || tutorials.IsTutorialCompleted(TutorialTypes.Exploration);
        TogglePortalButton(isKnown);
        if (!isKnown || !Data.IsPlacedInIsland)
            return;
        var arrival = TempDataManager.Instance.LastTransitionType;
        // This doesn't ask whether the portal is still active: its time may run out at home while the game is suspended, and a creature that goes through later must still come out.
        if (Data.Scene == App.Scenes.Active?.Name && arrival == TransitionTypes.Portal)
        {
            Exit.Enabled = false;
            var exit = (Data.Position - PortalPosOffset) with { Y = 0 };
            Portal.Place.Position = (Map.IsWithinWalls(exit) ? exit : Map.Point("start")) + PortalPosOffset;
            StartRoutine(LetOut());
        }
        GameData.ResetPortalData();
    }

    IEnumerator<Wait?> LetOut()
    {
        yield return App.Pages.Ready;
        Portal.OpenAndClose();
    }

    /// <summary>Opens a portal beside the creature and sends it home.</summary>
    protected virtual void SpawnPortal()
    {
        if (Character.Instance is not { } character)
            return;
        Portal.Place.Position = FindPlaceBeside(character.Position);
        // The record is written to its file when the creature goes into the portal.
        var data = new PortalData { Scene = App.Scenes.Active!.Name, Position = Portal.Place.Position };
        data.RecordTimeStamp();
        GameData.SetPortalData(data);
        Portal.Open();
        Exit.SetTargetScene(Scenes.Home);
        Leave();
    }

    /// <summary>
    /// Finds a place for the portal. The creature will come back out beside it, and needs dry ground there that it can walk on, with
    /// room to stand. So from a jetty, the portal opens ashore. If possible, the portal doesn't hide anything either. Where there is
    /// no such place near the creature, it will come out where the island begins.
    /// </summary>
    Vector3 FindPlaceBeside(Vector3 creature)
    {
        const float Near = 6, Farthest = 20;
        return FindPlace(creature, Near, HalfWidth) ?? FindPlace(creature, Farthest, 0) ?? Map.Point("start") + PortalPosOffset;
    }

    /// <param name="room">How far around the portal nothing may stand; 0 if anything may.</param>
    Vector3? FindPlace(Vector3 creature, float farthest, float room)
    {
        const int Directions = 16;
        const float Step = 2;
        creature.Y = 0;
        for (var away = 0f; away <= farthest; away += Step)
            for (var direction = 0; direction < Directions; direction++)
            {
                var (sin, cos) = MathF.SinCos(direction * MathF.Tau / Directions);
                var way = new Ray(creature + Vector3.UnitY, new(cos, 0, sin));
                var exit = creature + way.Direction * away;
                var portal = exit + PortalPosOffset;
                if (!Map.IsSea(portal) && (away == 0 || !Map.IsSea(exit)) && Map.IsWithinWalls(exit) && Beside.HasRoom(exit)
                    && (room == 0 || Beside.HasRoom(portal, room)) && App.Physics.Raycast(way, away, wall, 1u << ObjectLayers.Wall) == 0)
                    return portal;
            }
        return null;
    }

    /// <summary>Lets the exit take the creature along in the next frame, wherever it is.</summary>
    protected void Leave()
    {
        Hold.UntilGone(this);
        Exit.SetLoaderTriggerType(TriggerAreaSceneLoader.LoaderTriggerType.OnEnabled);
        Exit.Enabled = true;
    }

    public void SetPortalPositionOverride(Vector3 position)
    {
        Portal.Place.Position = position;
        Data.Position = position;
    }

    protected static void TogglePortalButton(bool isOn) => UIButtonsController.Instance?.ToggleButton(ButtonTypes.Portal, isOn);

    /// <summary>Called when the creature has put something into its bag. The first time, a hand shows the button that opens the way home.</summary>
    public static void ShowTutorialHint()
    {
        var tutorials = TutorialDataManager.Instance;
        if (!tutorials.IsTutorialCompleted(TutorialTypes.Exploration) || tutorials.IsTutorialCompleted(TutorialTypes.Portal))
            return;
        TogglePortalButton(true);
        UIButtonsController.Instance?.TeachButton(ButtonTypes.Portal, PortalHintDelay);
        tutorials.SetTutorialCompleted(TutorialTypes.Portal);
        tutorials.SetTutorialActive(TutorialTypes.Portal, true);
    }
}
