using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

// Its journeys, and what is remembered of it.
public sealed partial class Character
{
    /// <summary>On the home island with something in the bag that wants to be unloaded.</summary>
    public bool IsAbleToReceiveItems => TempDataManager.Instance.CurrentIsland == Island.Home && (ItemsBag.HasEggs || ItemsBag.HasGifts);

    /// <summary>Begins a scene: the bag is filled, the ball looks as it is worn, and the creature gets its place.</summary>
    public void Init()
    {
        OnCharacterMoved.Add(() => CameraController.Instance?.SetCameraState(idle: false));
        CharacterAnimations.AddInitialAnimationStateEvents();
        ItemsBag.Initialize();
        Throwing.Ball = TryLoadBallSprite(GameData.GetPlayerData().MainCharType) ?? Throwing.Ball;
        Travelling.Arrive();
    }

    public void SetEntranceObjects(TransitionObjectBase? ship, Portal? portal) => (Travelling.EntranceShip, Travelling.EntrancePortal) = (ship, portal);

    /// <summary>Arrives in another way than by the island's ship, through its portal or where it was last seen.</summary>
    internal void ArriveBy(Func<IEnumerator<Wait?>> sequence) => Travelling.OwnWay = sequence;

    /// <summary>Gives the island to the player as soon as the creature is ashore.</summary>
    public void FinishUnboarding() => StartRoutine(Travelling.Unboard());

    /// <summary>The island doesn't notice the creature before it has gone ashore.</summary>
    internal void BeNoticed()
    {
        Collider.Enabled = true;
        Walking.Target = Position;
    }

    public Routine EnterShip(TransitionObjectBase ship, Vector3 jumpPosition, float jumpHeight, Action? onAnimalAboard) =>
        StartRoutine(Travelling.EnterShip(ship, jumpPosition, jumpHeight, onAnimalAboard));

    public Routine EnterPortal(Portal portal, Vector3 jumpPosition, float jumpHeight, Action? onAnimalAboard) =>
        StartRoutine(Travelling.EnterPortal(portal, jumpPosition, jumpHeight, onAnimalAboard));

    /// <summary>The player has sent it there.</summary>
    public bool IsOnItsWayTo(Vector3 place, float near) => IsWalking && Vector3.Distance(Walking.Target, place) < near;

    /// <summary>Lets somebody answer who was tapped, as soon as the creature stands; not if it was sent elsewhere meanwhile.</summary>
    /// <param name="near">This near to him counts as there, in units.</param>
    public void CallOnArrival(Component host, float near, Action answer) => host.StartRoutine(AnswerOnArrival(host, near, answer));

    IEnumerator<Wait?> AnswerOnArrival(Component host, float near, Action answer)
    {
        if (IsWalking)
            yield return OnCharacterStopped.Next();
        if (Vector3.Distance(Position, host.Place.Position) < near)
            answer();
    }

    /// <summary>Remembers where the creature is. Without the scene, the next start still opens the one remembered before.</summary>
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

    /// <summary>Begins somewhere else than planned; a portal takes no orders.</summary>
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

    /// <summary>The ball that a kind wears, or null.</summary>
    public static Sprite? TryLoadBallSprite(PombyType type) =>
        DressupDataManager.GetAnimalDressUpData(type).TryGetValue(ClothTypes.Ball, out var item)
            ? DressUpCategoryDataHolder.All.Find(ClothTypes.Ball, item)?.Skin.Attachments.Values.First().Sprite?.Centred()
            : null;

    /// <summary>Stands at the lower edge of the view, as far away as the target.</summary>
    public void MoveOutOfScreen(Vector3 target)
    {
        if (CameraController.Instance is not { } camera)
            return;
        var side = camera.Position.X > Position.X ? 0 : 1;
        Place.Position = camera.ViewportToWorldPoint(new(side, 0, camera.GetDistance(target))) with { Y = Position.Y };
    }
}
