using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>
/// A tent full of clothes. At first a chest lies buried in its place: the creature digs it up, gets a gift, and the tent
/// rises. From then on, the creature goes in when it stops in front of it. Each island's tent has a twin at home.
/// </summary>
public sealed class DressUpActivity : Activity
{
    /// <summary>Radii of the outer and the inner ring.</summary>
    static readonly (float Outer, float Inner) OnIsland = (15, 3.5f), AtHome = (10, 2.85f);

    /// <summary>At home, the ring round a buried chest lies on the viewer's side.</summary>
    static readonly Vector3 InFrontOfChest = new(0, 0, -1.4f);

    const int Diamonds = 3;
    const float RiseSeconds = 1, HintAfter = 2, HintDelay = .4f;

    /// <summary>Seconds after which the creature goes into the very first tent by itself, to show the player what is inside.</summary>
    const float LookInsideAfter = 1.5f;

    /// <summary>Seconds for which the player sees the gift in the basket. Taps do nothing meanwhile: hasty ones on the chest would send the creature into the new tent.</summary>
    const float SecondsForGift = 2;

    /// <summary>How near the creature must come to where it digs.</summary>
    const float ArrivalError = .5f;

    Vector3 initialActiveAreaPos, initialTentScale;
    bool unlocked;
    Routine? hintRoutine;

    /// <summary>The shelf of clothes that is open when the player comes in.</summary>
    public required ClothingCategory MixedCategory { get; init; }

    /// <summary>The island whose clothes are here.</summary>
    public required Island Type { get; init; }
    public bool HomeIslandDressup { get; init; }

    /// <summary>Where the creature goes in, where it stands after coming out, and where it digs.</summary>
    public required SceneObject EnterPoint { get; init; }
    public required SceneObject ExitPoint { get; init; }
    public required SceneObject RewardDigPoint { get; init; }

    public required SkeletonView Tent { get; init; }
    public required DressUpRewardChest Chest { get; init; }

    /// <summary>Lights over the buried chest, which call the player. At home they stay off.</summary>
    public required ParticleView GiftParticles { get; init; }

    Island Location => HomeIslandDressup ? Island.Home : Type;

    protected override void OnCreated()
    {
        initialTentScale = Tent.Place.LocalScale;
        initialActiveAreaPos = GetInChildren<ActiveAreaV2>()!.Place.LocalPosition;
    }

    public override void Initialize()
    {
        base.Initialize();
        if (HomeIslandDressup && !DressupDataManager.DoesActivityExist(Type, Location))
        {
            Owner.SetActive(false);
            return;
        }
        unlocked = DressupDataManager.IsActivityUnlocked(Type, Location);
        ShowTent(unlocked);
        if (!unlocked && !HomeIslandDressup)
            GiftParticles.Play();
        var (outer, inner) = HomeIslandDressup ? AtHome : OnIsland;
        ActiveArea!.Initialize(HintTarget, outer, inner);
        ActiveArea.Place.LocalPosition = initialActiveAreaPos + (HomeIslandDressup && !unlocked ? InFrontOfChest : default);
        SetToWaiting();
    }

    void ShowTent(bool isThere)
    {
        Tent.Owner.SetActive(isThere);
        Chest.Owner.SetActive(!isThere);
        // A creature that comes out stands in front of the tent, where a hint's hand would send it in again.
        ActiveArea!.IsKnown = isThere;
    }

    public override void Begin()
    {
        // The curtain is closing already, because the player has chosen to go somewhere else.
        if (LoadingCanvas.Instance is { IsOverlayPresent: true } || Character.Instance is not { } character)
        {
            GiveUpPreparing();
            return;
        }
        base.Begin();
        TempDataManager.Instance.IsShowingDressUpGiftSequence = true;
        if (unlocked)
            GoIn(character);
        else
            StartRoutine(DigUp(character));
    }

    void GoIn(Character character)
    {
        Hold.UntilGone(this);
        Tent.Puppet.Play(0, "enter");
        SoundInterface.PlayCustomSound("treasure/TentOpens", Owner, 1);
        // If the player closes the game now, the creature stands in front of the tent next time, not in its door.
        character.Save(overwriteScene: true);
        Character.IsInTransition = true;
        character.GoToPosition(EnterPoint.Place.Position);
        LoadingCanvas.ChangeBehind(Type, LoadDressup);
    }

    public void LoadDressup()
    {
        if (Character.Instance is { } character)
        {
            Character.IsInTransition = false;
            character.Place.Position = ExitPoint.Place.Position;
            character.Save(overwriteScene: true);
        }
        var session = TempDataManager.Instance;
        session.EnteredDressupMixedCategory = MixedCategory;
        session.SetLastVisitedScene();
        session.CurrentIsland = Type;
        SceneLoader.LoadSceneSimple(Scenes.Dressup);
    }

    IEnumerator<Wait?> DigUp(Character character)
    {
        using var hold = new Hold(Chest);
        using var look = CameraController.Instance?.LookAt(FocusTarget, ZoomFactors.Close);
        GiftParticles.Stop();
        var place = RewardDigPoint.Place.Position;
        yield return character.GoToPosition(place);
        if (Vector3.Distance(character.Position, place) > ArrivalError)
        {
            Reset();
            yield break;
        }
        // At home, the tent counts as unlocked from here on, even if the player leaves before the chest is open.
        if (HomeIslandDressup)
        {
            GeneralDataManager.Instance.LastFoundDressupActivity = "";
            Unlock();
        }
        var opened = new Callback();
        OnDigSequenceStart(character, opened);
        yield return opened;
        var isFirst = !DressupDataManager.AnyActivityUnlocked;
        OnDigSequenceComplete();
        // When the digging is complete, the camera goes back to the creature. It should show the new tent close up, too.
        using var surprise = CameraController.Instance?.LookAt(FocusTarget, ZoomFactors.Medium);
        character.Cheer();
        yield return Yielder.Wait(isFirst ? LookInsideAfter : SecondsForGift);
        if (isFirst)
            Begin();
    }

    void OnDigSequenceStart(Character character, Callback opened)
    {
        WaitAgain();
        Chest.DigStarted(character.DigDuration, () =>
        {
            WaitAgain();
            character.OnDig(snow: Type == Island.Ice);
        }, opened.Call);

        void WaitAgain()
        {
            StopHint();
            hintRoutine = StartRoutine(WaitForHint());
        }
    }

    IEnumerator<Wait?> WaitForHint()
    {
        yield return Yielder.Wait(HintAfter);
        InitializeHint(Owner);
        PlayHintTap(HintTarget!, HintDelay, tapsPerAppearance: 1);
    }

    void StopHint()
    {
        StopRoutine(hintRoutine);
        HideHint();
    }

    void OnDigSequenceComplete()
    {
        StopHint();
        Effects.Puff.PlayOnce(null, Chest.Place.Position);
        SpawnParticles();
        ShowTent(true);
        Complete();
        Tent.Place.LocalScale = Vector3.Zero;
        Tent.Owner.TweenScale(initialTentScale, RiseSeconds).Ease(Ease.OutBounce);
        SoundInterface.PlayCustomSound("treasure/TentRises", Owner, 1);
    }

    /// <summary>Lets the tent wait again, since it can be entered any number of times. After the digging, this also unlocks it and, on its own island, gives the gift.</summary>
    public override void Complete()
    {
        Reset();
        if (unlocked)
            return;
        if (!HomeIslandDressup)
        {
            // The gift is on the disk before the chest counts as empty.
            GiveGift();
            DressupDataManager.SetActivityState(Type, Island.Home, false);
            GeneralDataManager.Instance.LastFoundDressupActivity = Type.ToString();
        }
        Unlock();
        unlocked = true;
        SoundInterface.PlaySoundOneShot(ActionSounds.GiftItemClick);
        ActiveArea!.Place.LocalPosition = initialActiveAreaPos;
    }

    public override void Reset()
    {
        TempDataManager.Instance.IsShowingDressUpGiftSequence = false;
        base.Reset();
    }

    void GiveGift()
    {
        var box = App.World.Spawn(new IslandGiftBoxTemplate { ComesFromChest = true }).Need<IslandGiftBox>();
        box.Place.Position = Chest.Place.Position;
        box.Data = new("General", Type, 0) { DiamondsCount = Diamonds };
        box.Collect();
    }

    void Unlock()
    {
        DressupDataManager.SetActivityState(Type, Location, true);
        DressupDataManager.SaveActivities();
    }

    protected override void OnDestroyed() => TempDataManager.Instance.IsShowingDressUpGiftSequence = false;
}
