using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>An egg that raccoons hold. When the last of them has run, it comes along in the creature's basket.</summary>
public sealed class EggBailout : Fighting
{
    /// <summary>How near the creature comes to fetch the egg.</summary>
    const float MinDistanceFromCharToCollect = 7.5f;

    /// <summary>
    /// The creature fetches the egg from the viewer's side, where no flag stands in front of it: at least this far in
    /// front, as a share of its distance.
    /// </summary>
    const float LeastInFront = -.4f;

    /// <summary>
    /// Where a tap on the cage leads the creature, so that it doesn't run behind the flags. The first tap leads to the edge of
    /// the camp, where the fight begins but no raccoon attacks yet; during the fight, a tap leads right in front of the egg.
    /// </summary>
    internal static readonly Vector3 InFrontOfCamp = new(0, 0, -10), InFrontOfEgg = new(0, 0, -5);

    public required IslandEggBailoutSetup RewardData { get; init; }
    public required IslandEgg Egg { get; init; }

    /// <summary>Where a tap on the cage leads.</summary>
    public required SceneObject Front { get; init; }

    /// <summary>True if the last raccoon also leaves a bomb, which opens the way to the home of the next island's creatures. That happens only in the economy with keys.</summary>
    public bool RewardBomb { get; init; }

    public PombyType EggType => RewardData.EggType;

    /// <summary>True when the player has this egg already. Its rescue may still count as unfinished, if the game ended right after the egg went into the basket.</summary>
    bool IsEggFound => GameData.GetCarryingEggData(EggType) is not null || GameData.GetResidentData(EggType).IsKnown;

    bool ShouldRewardBomb
    {
        get
        {
            var island = TempDataManager.Instance.CurrentIsland;
            return !Config.NO_KEYS_TEST && RewardBomb && !GameData.GetCarryingItemsData().IsContainingBomb(island)
                && Islands.All.GetValueOrDefault(island + 1)?.Passage is var (area, _) && HomeAreaAccess.Read(area) != HomeAreaAccessState.Open;
        }
    }

    public override void Initialize()
    {
        base.Initialize();
        Egg.Skin = EggType.ToString();
        Egg.Owner.SetActive(false);
        if (Data is { completed: false } record && IsEggFound)
            record.SetCompleted(true);
    }

    public override void SetToWaiting()
    {
        if (IsActivityWaiting)
            return;
        base.SetToWaiting();
        if (!HasEnemies)
            return;
        Egg.Owner.SetActive(true);
        Egg.InitializeRescue();
    }

    public override void Begin()
    {
        base.Begin();
        Front.Place.LocalPosition = InFrontOfEgg;
    }

    public override void Reset()
    {
        Front.Place.LocalPosition = InFrontOfCamp;
        base.Reset();
    }

    public override void Complete()
    {
        // The diamond for the rescue flies to its counter, which the player should see.
        UI.EnableUI();
        UIDiamondBar.Instance?.Disable(hide: false);
        base.Complete();
    }

    protected override void Win(Enemy last)
    {
        if (ShouldRewardBomb)
            last.SpawnBombOnDisappear(() => StartRoutine(CollectEgg(null)));
        else
            StartRoutine(CollectEgg(last.OnDisappear.Next()));
    }

    IEnumerator<Wait?> CollectEgg(Wait? raccoonIsGone)
    {
        using var hold = new Hold(this, Control.Creature | Control.Buttons);
        CameraController.Instance?.TryStopFocusing(unlockMovement: false);
        if (Character.Instance is { } character)
            yield return character.GoToPosition(PlaceToCollect(character.Position));
        yield return raccoonIsGone;
        Egg.AssignToCharacter(Complete);
    }

    Vector3 PlaceToCollect(Vector3 creature)
    {
        var way = Character.Direction(Place.Position, creature);
        way.Z = Math.Min(way.Z, LeastInFront);
        return Place.Position + Vector3.Normalize(way) * MinDistanceFromCharToCollect;
    }
}
