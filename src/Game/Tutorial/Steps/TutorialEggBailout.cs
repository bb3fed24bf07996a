using Zindlewood.Engine;

namespace Zindle;

/// <summary>A raccoon keeps an egg in a cage. Once a ball has hit the raccoon, the egg comes along with the creature.</summary>
public sealed class TutorialEggBailout : TutorialActivity
{
    /// <summary>Seconds until a hand shows how to throw: few, because the raccoon shoves the creature meanwhile.</summary>
    const float HintWait = .5f;

    public required SceneObject EnemyHintTarget { get; init; }
    public required TutorialEggBailoutEgg BailoutEgg { get; init; }
    public required TutorialEnemy Enemy { get; init; }
    public required TutorialActiveArea ActiveArea { get; init; }

    /// <summary>Later steps that are seen from here on, where the island has them.</summary>
    public TutorialRocks? TutorialRocks { get => field.OrNull(); set; }
    public TutorialUpgrading? TutorialUpgrading { get => field.OrNull(); set; }

    public override void SetToWaiting()
    {
        base.SetToWaiting();
        TutorialRocks?.Owner.SetActive(true);
        TutorialUpgrading?.Owner.SetActive(true);
        BailoutEgg.SetToWaiting();
        Enemy.SetToWaiting();
        Enemy.OnClicked.Add(PointAtEnemy);
        InitializeHint();
        PointAtEnemy();
        StartRoutine(Play());
    }

    void PointAtEnemy() => PlayHintTap(EnemyHintTarget, HintWait, tapsPerAppearance: 2, timeScale: 2);

    IEnumerator<Wait?> Play()
    {
        yield return Enemy.OnDefeated.Next();
        DestroyHint();
        Ground.RemoveTap();
        Ground.SetWalkable(false);
        ActiveArea.Stop();
        TutorialCamera.Instance?.Focus(BailoutEgg.Owner, TutorialCameraFOV.SIX, ZoomSpeed.FAST);
        yield return BailoutEgg.Unlock(Character);
        Ground.SetWalkable(true);
        Complete();
    }
}

/// <summary>The egg in the cage.</summary>
public sealed class TutorialEggBailoutEgg : RescuedEgg
{
    public enum State { DISABLED = 0, JAILED = 1, UNLOCKED = 2 }

    const float GrowSeconds = .5f;

    /// <summary>Where the creature waits for the egg.</summary>
    public required SceneObject Randezvous { get; init; }

    /// <summary>Catches taps on the cage, and sends the creature to a place in front of it where the raccoon doesn't shove. Off when the cage opens.</summary>
    public required SceneObject Front { get; init; }

    public State CurrentState { get; private set; }

    public void SetToWaiting()
    {
        Animations.PlayCaged(null, loop: true, resumeLoop: false);
        CurrentState = State.JAILED;
        var size = Place.LocalScale;
        Place.LocalScale = System.Numerics.Vector3.Zero;
        Owner.TweenScale(size, GrowSeconds).Ease(Ease.OutBack);
    }

    /// <summary>Frees the egg from its cage. The routine is over when the egg sits in the basket.</summary>
    public Routine Unlock(TutorialCharacter character) => StartRoutine(ComeAlong(character));

    IEnumerator<Wait?> ComeAlong(TutorialCharacter character)
    {
        CurrentState = State.UNLOCKED;
        Front.SetActive(false);
        var arrived = character.GoTo(Randezvous.Place.Position);
        yield return StartRoutine(BreakCage());
        Animations.PlayIdle(null, loop: true, resumeLoop: false);
        yield return arrived;

        // The basket appears only now, so that the player sees it come.
        character.ShowBag();
        TutorialFunnel.Track("12_EggFreed");
        var (basket, isVisible) = (Owner, false);
        character.AddEggToBag(this, (slot, isFree) => (basket, isVisible) = (slot, isFree));
        yield return RunTo(character.Position);
        yield return LeapInto(basket);
        InitializeInBag();
        character.AnimateItemAdding();
        character.PlayHappy();
        if (!isVisible)
            Owner.Destroy();
    }
}

public sealed class TutorialEggBailoutTemplate : Template
{
    public override string Name => "Rescue";

    public required TutorialCharacter Character { get; init; }

    public override void Compose(SceneObject root)
    {
        root.Place.Position = TutorialMap.Point("raccoon");
        var ring = TutorialMap.Current.Place("raccoon-area");
        var area = root.App.World.Spawn(new TutorialAreaTemplate { Position = ring.Centre, Radius = ring.Size.X / 2 }, root).Need<TutorialActiveArea>();
        var enemy = AddRaccoon(root, area);
        root.Add(new TutorialEggBailout
        {
            FOV = TutorialCameraFOV.TEN,
            FocusTransform = root.Mark("look-raccoon"),
            ActiveArea = area,
            Enemy = enemy,
            EnemyHintTarget = enemy.Owner.AddChild("Middle", new(0, 1.8f, 0)),
            BailoutEgg = AddEgg(root),
        });
    }

    TutorialEnemy AddRaccoon(SceneObject root, TutorialActiveArea area)
    {
        var raccoon = root.AddChild("Raccoon");
        raccoon.Add(new SkeletonView { Skeleton = "raccoon" });
        raccoon.Add(new ShadowView { Size = new(3.2f, 1.4f) });
        raccoon.Add(new CapsuleCollider { Radius = 1.2f, Height = 4, Centre = new(0, 2, 0) });
        // Large enough for a small finger that comes late.
        raccoon.AddChild("Reach").Add(new CapsuleCollider { Radius = 2.4f, Height = 5.4f, Centre = new(0, 2, 0), IsTrigger = true });
        return raccoon.Add(new TutorialEnemy { Animations = raccoon.Add(new EnemyAnimations()), ActiveArea = area, Character = Character });
    }

    static TutorialEggBailoutEgg AddEgg(SceneObject root)
    {
        var egg = root.AddChild("Egg");
        egg.Place.Position = TutorialMap.Point("cage");
        var cage = egg.Add(new SkeletonView { Skeleton = "egg", SkinName = nameof(PombyType.Tiger) });
        egg.Add(new SeeThrough { Views = [cage] });
        var shadow = egg.Add(new ShadowView { Size = new(2.6f, 1.2f) });
        var front = egg.AddChild("Front");
        front.Add(new CapsuleCollider { Radius = 1.4f, Height = 4, Centre = new(0, 2, 0), IsTrigger = true });
        front.Add(new TutorialInvitation { Goal = TutorialMap.Point("cage-front") });
        return egg.Add(new TutorialEggBailoutEgg { Animations = egg.Add(new EggAnimations()), Shadow = shadow, Randezvous = root.Mark("cage-meeting"), Front = front });
    }
}
