using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>
/// Unloads what the creature brings home: the goods fly out of the bag into a ring in front of the camera, shine, and go to
/// free hatching places. It also knows which places are free.
/// </summary>
public sealed class EggHatchManager : Singleton<EggHatchManager>
{
    /// <summary>The kind of the first egg, which the tutorial hatches.</summary>
    public const PombyType FIRST_RESIDENT_TYPE = PombyType.Tiger;
    const float RingRadius = 7;
    const float RingDistance = 20;
    const float ShowSeconds = 4;

    /// <summary>From a nest to a place between it and its neighbours.</summary>
    static readonly Vector3 BetweenNests = new(2.2f, 0, -1.9f);

    /// <summary>Seconds that the gift boxes wait at most until all eggs lie still.</summary>
    const float LongestBoxDelay = 10;

    readonly Queue<EggHatchPosition> positionsQueue = [];
    readonly List<Egg> retrievedEggs = [];
    readonly List<HomeGiftBox> retrievedGifts = [];
    int initializedEggsCount, takenBetweenNests;

    public required IReadOnlyList<EggHatchPosition> EggPositions { get; init; }

    /// <summary>Where goods go to that find no free place.</summary>
    public required Vector3 FallbackPosition { get; init; }

    /// <summary>Raised when the goods set off to their places.</summary>
    public readonly Signal OnGoodsShown = new();

    /// <summary>Raised when the goods are on show and the houses may take them over.</summary>
    public readonly Signal OnCanCaretakerFinishInitializing = new(once: true);

    /// <summary>From the start of the scene until the goods set off to their places.</summary>
    public bool IsPreparing { get; private set; }
    public IReadOnlyList<Egg> GetAllNewEggs() => retrievedEggs;

    ItemsBag? ItemsBag { get => field.OrNull(); set; }

    public void Init()
    {
        positionsQueue.Clear();
        foreach (var position in EggPositions)
            positionsQueue.Enqueue(position);
    }

    public EggHatchPosition? TryGetPosition()
    {
        if (!positionsQueue.TryDequeue(out var position))
            return null;
        position.OnReleased.Add(ReleaseHatchPosition);
        return position;
    }

    public void ReleaseHatchPosition(EggHatchPosition position) => positionsQueue.Enqueue(position);

    /// <summary>Where the next goods will go.</summary>
    public Vector3 PeekFirstPosition() => positionsQueue.TryPeek(out var position) ? position.Position : FallbackPosition;

    /// <summary>A place for an egg or a baby that finds no free nest and can't wait at its house either. Each gets one of its own.</summary>
    public Vector3 TakePlaceBetweenNests() => EggPositions[takenBetweenNests++ % EggPositions.Count].Position + BetweenNests;

    public void PrepareToReceiveGoods(ItemsBag itemsBag)
    {
        IsPreparing = true;
        ItemsBag = itemsBag;
        retrievedEggs.Clear();
        retrievedGifts.Clear();
    }

    public void StartRetrieving()
    {
        if (ItemsBag is not { } bag)
            return;
        var count = Math.Min(positionsQueue.Count, bag.GetEggs().Count + bag.GetBoxes().Count);
        if (count > 0)
            StartRoutine(DropOff(bag, count));
        else
            GiveUp();
    }

    /// <summary>
    /// Nothing gets lost if the game ends midway, because of this order: the goods are shown, the houses take the eggs over, the
    /// records of home and then of the bag are written, and at last the goods fly to their places.
    /// </summary>
    IEnumerator<Wait?> DropOff(ItemsBag bag, int count)
    {
        IsPreparing = true;
        using (new Hold(this))
        {
            var ring = Gather(bag, count);
            using var look = CameraController.Instance?.LookAt(ring, ZoomFactors.VeryFar);
            StartRoutine(StartTimersAfter2Sec(bag));
            ShowOffGoods();
            TakeOutOfBag(bag);
            yield return Yielder.Wait(ShowSeconds);
            MoveGoodsToPositions();
            ring.Destroy();
        }
        IsPreparing = false;
        OnGoodsShown.Raise();
    }

    // Every place is taken: the goods stay in the bag.
    void GiveUp()
    {
        IsPreparing = false;
        OnCanCaretakerFinishInitializing.Raise();
        OnGoodsShown.Raise();
    }

    SceneObject Gather(ItemsBag bag, int count)
    {
        var ring = App.World.Create("Goods");
        ring.Place.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitX, MathF.PI / 6);
        // Over the hatching places, so that the player sees where everything will go.
        ring.Place.Position = PeekFirstPosition() - ring.Place.Forward * RingDistance;
        for (var i = 0; i < count; i++)
            Retrieve(bag, ring, i, count);
        return ring;
    }

    void TakeOutOfBag(ItemsBag bag)
    {
        foreach (var egg in retrievedEggs)
        {
            if (GameData.GetCarryingEggData(egg.Skin) is { } carried)
                Character.RemoveItemFromBag(carried);
            bag.RemoveEggDataFromBag(egg);
        }
        // The houses know their eggs by now, so nothing is lost if the game ends between the two files.
        GameData.SaveHomeIsland();
        bag.SaveItems();
    }

    void Retrieve(ItemsBag bag, SceneObject ring, int index, int count)
    {
        var place = TryGetPosition()!;
        var angle = index * MathF.Tau / count;
        var offset = count == 1 ? Vector3.Zero : new Vector3(MathF.Cos(angle), MathF.Sin(angle), 0) * RingRadius;
        if (index < bag.GetEggs().Count)
        {
            var egg = bag.GetEggs()[index];
            Log.Info($"Retrieving egg {egg.Skin}");
            egg.DisableInteraction(null);
            egg.Animations.PlayWalk(null, false, false);
            egg.Spawn = place;
            retrievedEggs.Add(egg);
            FlyToRing(egg.Owner, ring, offset);
        }
        else
        {
            var box = bag.GetBoxes()[index - bag.GetEggs().Count];
            box.Animations.PlayAnimationLoop(GiftBoxAnimation.IdleClosedActive1);
            box.HatchPosition = place;
            retrievedGifts.Add(box);
            FlyToRing(box.Owner, ring, offset);
        }
    }

    static void FlyToRing(SceneObject thing, SceneObject ring, Vector3 offset)
    {
        thing.SetParent(ring);
        thing.Need<Collider>().Enabled = true;
        thing.Need<SkeletonView>().SetBack = GoodsShowoffEffects.GoodsSetBack;
        thing.TweenRotation(Quaternion.Identity, .5f);
        thing.TweenMoveLocal(offset, 1).Ease(Ease.OutCubic);
        thing.TweenScale(2, 1).Ease(Ease.OutBack);
    }

    public void ShowOffGoods()
    {
        foreach (var egg in retrievedEggs)
            egg.PlayShowoffEffects(1);
        foreach (var box in retrievedGifts)
            box.PlayShowoffEffects(1);
        OnCanCaretakerFinishInitializing.Raise();
    }

    /// <summary>Starts the eggs, and when all of them lie still, sets up the gift boxes that came with them.</summary>
    IEnumerator<Wait?> StartTimersAfter2Sec(ItemsBag bag)
    {
        yield return Yielder.Wait(2);
        foreach (var egg in retrievedEggs)
            egg.Animations.PlayIncubationStart(() =>
            {
                PlayIdleAndShowTimer(egg);
                initializedEggsCount++;
            });
        for (var waited = 0f; initializedEggsCount < retrievedEggs.Count && waited < LongestBoxDelay; waited += Time.Delta)
            yield return null;
        if (retrievedGifts.Count == 0)
            yield break;
        foreach (var box in retrievedGifts)
            box.Initialize(BoxOpened);
        GameData.SaveHomeIsland();
        // Only what the home island remembers may leave the bag's record.
        foreach (var box in retrievedGifts)
            bag.RemoveBoxDataFromBag(box);
        GameData.SaveCharacter();
    }

    public static void PlayIdleAndShowTimer(Egg egg)
    {
        egg.Animations.PlayIncubationIdle();
        egg.ShowEggTimer();
    }

    public static void BoxOpened(HomeGiftBoxData data, HomeGiftBox box) => HomeGiftsManager.Instance?.ConfirmClaim(data, box);

    public void MoveGoodsToPositions()
    {
        foreach (var egg in retrievedEggs)
            FlyToPlace(egg.Owner, egg.Spawn!, egg.Type == FIRST_RESIDENT_TYPE && FirstTimeVisitBehaviour.Instance is { } visit
                ? () => visit.PrepareForTutorialSequence(egg)
                : egg.EnableInteraction);
        foreach (var box in retrievedGifts)
            FlyToPlace(box.Owner, box.HatchPosition!, () => box.CanClick = true);
        if (ItemsBag is { IsEmpty: true } bag)
            bag.HideBag(hideContents: false);
        GameData.SaveHomeIsland();
        GameData.SaveCharacter();
    }

    static void FlyToPlace(SceneObject thing, EggHatchPosition place, Action onArrived)
    {
        thing.SetParent(place.Owner);
        thing.TweenMove(place.Position, 1).Ease(Ease.InOutSine).OnComplete(() =>
        {
            thing.Need<SkeletonView>().SetBack = 0;
            // While an egg hatches, nothing else answers taps. All other goods are woken when its baby has grown.
            if (!thing.App.World.FindAll<Egg>().Exists(egg => egg.Owner != thing && Hold.IsIslandKeptBy(egg)))
                onArrived();
        });
        thing.TweenScale(1, .5f);
    }
}
