using System.Numerics;
using Lumoria;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>A chest full of diamonds. It opens after the player has watched an ad.</summary>
public sealed class DiamondChest : Component, IPointerDown, IPointerClick
{
    /// <summary>The chest hops while the creature is at most this far away, with a rest of some seconds before each hop.</summary>
    const float SeesFar = 22, ShortestRest = 3, LongestRest = 7;

    /// <summary>Seconds for which the chest stands there empty, and in which it then shrinks away.</summary>
    const float EmptySeconds = 1.2f, LeaveSeconds = .3f;

    bool isOpened;

    public required SkeletonView Figure { get; init; }
    public required Collider TapArea { get; init; }
    public int DiamondSpawnCount { get; init; } = 7;

    /// <summary>The sign over the chest, which says that an ad opens it.</summary>
    public required SceneObject Film { get; init; }

    protected override void OnCreated()
    {
        ActivityManager.OnActivityStarted.Add(() => TapArea.Enabled = false);
        ActivityManager.OnActivityCompleted.Add(() => TapArea.Enabled = !isOpened);
        Figure.Puppet.EventHappened.Add(OnAnimationEvent);
        StartRoutine(Hop());
    }

    IEnumerator<Wait?> Hop()
    {
        Figure.Puppet.Play(0, "idle", true);
        while (true)
        {
            yield return Wait.Seconds(App.Random.Range(ShortestRest, LongestRest));
            if (isOpened)
                yield break;
            if (Player.Creature is not { } creature || Vector3.Distance(creature.Place.Position, Place.Position) > SeesFar)
                continue;
            Figure.Puppet.Play(0, creature.Place.Position.X < Place.Position.X ? "jumpLeft" : "jumpRight");
            Figure.Puppet.Queue(0, "idle", true);
        }
    }

    void OnAnimationEvent(AnimationEntry entry, string name)
    {
        if (name == "Jump")
            SoundInterface.PlaySoundOneShot(ActionSounds.DiamondChestJumping, Owner);
        else if (name == "Spawn")
            Gem.Spill(DiamondSpawnCount, Place.Position);
    }

    public void OnPointerDown(PointerEvent finger) => Hold.WhilePressed(this);

    public void OnPointerClick(PointerEvent finger)
    {
        // An open chest still stands there for a moment. While the player plays an activity beside the chest, his taps are meant for that.
        if (isOpened || Hold.Silences(this) || ActivityManager.Instance is { IsAnyActivityInProgress: true })
            return;
        if (Config.DEBUG)
            Grant();
        else
            WantedAd.Show(Config.AD_LOCATION_DIAMOND_CHEST, OnAdFinished);
    }

    public void OnAdFinished(bool success)
    {
        if (!success || !this.IsAlive() || isOpened)
            return;
        Grant();
        if (Owner.Name.Split('_') is [_, var island, .., var spot])
            AdTracker.TrackAd("DiamondChest", $"{island}_{spot}");
    }

    void Grant()
    {
        isOpened = true;
        TapArea.Enabled = false;
        Film.SetActive(false);
        Wallet.WinDiamonds(DiamondSpawnCount, areFlying: true);
        StartRoutine(Open());
    }

    IEnumerator<Wait?> Open()
    {
        SoundInterface.PlaySoundOneShot(ActionSounds.DiamondChestOpen, Owner);
        // The diamonds come out in the middle of this movement, also when the creature has walked on.
        Figure.MovesUnseen = true;
        var opening = Figure.Puppet.Play(0, "open");
        Figure.Puppet.Queue(0, "opened", true);
        yield return Yielder.Wait((opening?.Length ?? 0) + EmptySeconds);
        Owner.TweenScale(0, LeaveSeconds).Ease(Ease.InBack).OnComplete(() => Owner.Destroy());
    }
}
