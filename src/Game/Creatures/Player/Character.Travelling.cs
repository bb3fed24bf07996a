using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

// The creature's journeys, and what is saved of it.
public sealed partial class Character
{
    /// <summary>True on the home island while the bag still holds something to unload there.</summary>
    public bool IsAbleToReceiveItems => TempDataManager.Instance.CurrentIsland == Island.Home && (ItemsBag.HasEggs || ItemsBag.HasGifts);

    /// <summary>Begins a scene: the bag is filled, the ball looks as the player has chosen it, and the creature gets its place.</summary>
    public void Init()
    {
        OnCharacterMoved.Add(() => CameraController.Instance?.SetCameraState(idle: false));
        CharacterAnimations.AddInitialAnimationStateEvents();
        ItemsBag.Initialize();
        Throwing.Ball = TryLoadBallSprite(GameData.GetPlayerData().MainCharType) ?? Throwing.Ball;
        Travelling.Arrive();
    }

    public void SetEntranceObjects(TransitionObjectBase? ship, Portal? portal) => (Travelling.EntranceShip, Travelling.EntrancePortal) = (ship, portal);

    /// <summary>Lets the creature arrive by a sequence of the caller's, instead of by ship, through the portal or where it was last seen.</summary>
    internal void ArriveBy(Func<IEnumerator<Wait?>> sequence) => Travelling.OwnWay = sequence;

    /// <summary>Lets the player act as soon as the creature is ashore.</summary>
    public void FinishUnboarding() => StartRoutine(Travelling.Unboard());

    /// <summary>Called when the creature has gone ashore: before that, nothing on the island notices it.</summary>
    internal void BeNoticed()
    {
        Collider.Enabled = true;
        Walking.Target = Position;
    }

    public Routine EnterShip(TransitionObjectBase ship, Vector3 jumpPosition, float jumpHeight, Action? onAnimalAboard) =>
        StartRoutine(Travelling.EnterShip(ship, jumpPosition, jumpHeight, onAnimalAboard));

    public Routine EnterPortal(Portal portal, Vector3 jumpPosition, float jumpHeight, Action? onAnimalAboard) =>
        StartRoutine(Travelling.EnterPortal(portal, jumpPosition, jumpHeight, onAnimalAboard));

    /// <summary>True while the creature follows a tap to this place, or to one that is less than <paramref name="near"/> units away from it.</summary>
    public bool IsOnItsWayTo(Vector3 place, float near) => IsWalking && Vector3.Distance(Walking.Target, place) < near;

    /// <summary>Lets a tapped thing answer as soon as the creature stands beside it; not if the creature was sent elsewhere meanwhile.</summary>
    /// <param name="near">Up to this distance from the thing, in units, the creature counts as beside it.</param>
    public void CallOnArrival(Component host, float near, Action answer) => host.StartRoutine(AnswerOnArrival(host, near, answer));

    IEnumerator<Wait?> AnswerOnArrival(Component host, float near, Action answer)
    {
        if (IsWalking)
            yield return OnCharacterStopped.Next();
        if (Vector3.Distance(Position, host.Place.Position) < near)
            answer();
    }

    /// <summary>Saves where the creature is. Unless the scene is overwritten, the next start still opens the one that was saved before.</summary>
    public void Save(bool overwriteScene)
    {
        if (IsInTransition)
            return;
        if (SceneLoader.CanSavePlayerDataInScene())
        {
            var before = GameData.GetPlayerData();
            GameData.SetPlayerData(new()
            {
                lastSeenPosition = (Travelling.Landing ?? Position) with { Y = 0 },
                lastScene = overwriteScene ? App.Scenes.Active!.Name : before.lastScene,
                worldSceneVisitCount = before.worldSceneVisitCount,
                MainCharType = before.MainCharType,
            });
        }
        GameData.SaveCharacter();
    }

    /// <summary>Lets the creature begin somewhere else than planned. A portal that it comes through is moved there, and the creature lands in front of it.</summary>
    [Asleep]
    public void SetStartingPosOverride(Vector3 position)
    {
        OnStartingPositionOverriden.Raise(position);
        if (TempDataManager.Instance.LastTransitionType == TransitionTypes.Portal && Travelling.EntrancePortal is { } portal)
            Travelling.LeavePortal(portal);
        else
            Place.Position = position;
    }

    public void ReinitializeSkin() => OnSkinReinitialized.Raise();

    /// <summary>The ball that the player has chosen for a kind of creature, or null.</summary>
    public static Sprite? TryLoadBallSprite(PombyType type) =>
        DressupDataManager.GetAnimalDressUpData(type).TryGetValue(ClothTypes.Ball, out var item)
            ? DressUpCategoryDataHolder.All.Find(ClothTypes.Ball, item)?.Skin.Attachments.Values.First().Sprite?.Centred()
            : null;

    /// <summary>Puts the creature into a lower corner of the view, as far away as the target.</summary>
    public void MoveOutOfScreen(Vector3 target)
    {
        if (CameraController.Instance is not { } camera)
            return;
        var side = camera.Position.X > Position.X ? 0 : 1;
        Place.Position = camera.ViewportToWorldPoint(new(side, 0, camera.GetDistance(target))) with { Y = Position.Y };
    }
}
