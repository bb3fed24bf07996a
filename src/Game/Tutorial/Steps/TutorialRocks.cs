/*
 * Runs the step in which the creature blows up a heap of rocks. TutorialRocks leads it: it sends
 * the player to an area, then wakes the rocks and waits for their OnBlownAway signal. The rocks
 * turn a tap into a throw, and raise the signal when a bomb enters their trigger. Initialize must
 * come first, because it gives the rocks their creature and turns their collider off.
 */
using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>Rocks lie in the way, and a bomb takes them away.</summary>
public sealed class TutorialRocks : TutorialActivity
{
    const float PatienceAtRocks = 1;

    public required TutorialDestructibleRocks Rocks { get; init; }
    public required SceneObject Debris { get; init; }
    public required TutorialActiveArea ActiveArea { get; init; }

    public override void Initialize(TutorialCharacter character, TutorialGround ground)
    {
        base.Initialize(character, ground);
        Rocks.Initialize(character);
        Debris.SetActive(false);
    }

    public override void SetToWaiting()
    {
        base.SetToWaiting();
        PointAt(ActiveArea.Owner);
        StartRoutine(Play());
    }

    IEnumerator<Wait?> Play()
    {
        yield return StartRoutine(Welcome(ActiveArea, ActiveArea.Owner));
        Begin();
        // Nothing is awaited between Begin, which turns the rocks' collider on, and this line, so
        // the routine already listens when a bomb arrives.
        yield return Rocks.OnBlownAway.Next();
        Complete();
    }

    public override void Begin()
    {
        base.Begin();
        Rocks.Begin();
        InitializeHint();
        PlayHintTap(Rocks.AttentionParticles.Owner, PatienceAtRocks, tapsPerAppearance: 1);
    }

    public override void Complete()
    {
        base.Complete();
        Ground.SetWalkable(true);
        // The debris appears while the rocks are still fading, so it comes into view from behind
        // them instead of popping up in an empty place.
        Debris.SetActive(true);
        TutorialFunnel.Track("14_TutorialRocksDestroyed");
        DestroyHint();
    }
}

/// <summary>The rocks themselves. A tap lets the creature throw a bomb at them.</summary>
public sealed class TutorialDestructibleRocks : Component, IBombTarget, IPointerClick, ITriggerEnter
{
    const float FadeDuration = 1;

    public required SpriteView Picture { get; init; }
    public required ParticleView AttentionParticles { get; init; }

    TutorialCharacter? Character { get => field.OrNull(); set; }

    public readonly Signal OnBlownAway = new(once: true);

    Collider Col => Owner.Need<Collider>();

    public void Initialize(TutorialCharacter character)
    {
        Character = character;
        // Without a collider the rocks take neither taps nor bombs until Begin, so they can't be
        // blown away before the step waits for it.
        Col.Enabled = false;
    }

    public void Begin()
    {
        Col.Enabled = true;
        AttentionParticles.Play();
    }

    /// <summary>
    /// The tap only asks for a throw. The step goes on when the bomb gets here, in OnTriggerEnter;
    /// before Initialize there is no creature and a tap does nothing.
    /// </summary>
    public void OnPointerClick(PointerEvent finger) => Character?.ThrowBombAt(this);

    public void OnTriggerEnter(Collider other)
    {
        if (other.Get<Bomb>() is null)
            return;
        OnBlownAway.Raise();
        AttentionParticles.Stop();
        // A second bomb then finds no trigger, and further taps ask for no more throws during the
        // fade.
        Col.Enabled = false;
        SoundInterface.PlaySoundOneShot(ActionSounds.BombExplode);
        // The object must stay active until the fade has ended, one second later, or the rocks
        // would vanish at once.
        Picture.TweenAlpha(0, FadeDuration).OnComplete(() => Owner.SetActive(false));
    }
}

[Asleep]
public sealed class TutorialRocksTemplate : Template
{
    /// <summary>Lights on the stones themselves: behind them they couldn't be seen, because the sand is as bright.</summary>
    static readonly ParticleStyle Lights = Effects.Sparkle with { IsLooping = true, Area = new(2.2f, 1.4f, .1f), Tints = [Tint.White, Tint.Hex("ffe35c")] };

    public override string Name => "Rocks";

    public override void Compose(SceneObject root)
    {
        root.Place.Position = TutorialMap.Point("rocks");
        var rocks = root.AddChild("Heap");
        var picture = rocks.Add(new SpriteView { Sprite = root.App.Resources.Sprite("tutorial/rocks") });
        rocks.Add(new SeeThrough { Views = [picture] });
        rocks.Add(new ShadowView { Size = new(6, 2.4f) });
        // The sphere reaches from .8 below the heap's foot (1.6 - 2.4) to 4 above it.
        rocks.Add(new SphereCollider { Radius = 2.4f, Centre = new(0, 1.6f, 0), IsTrigger = true });
        var debris = root.AddChild("Debris");
        debris.Add(new SpriteView { Sprite = root.App.Resources.Sprite("tutorial/rocks-debris") });
        root.Add(new TutorialRocks
        {
            Rocks = rocks.Add(new TutorialDestructibleRocks
            {
                Picture = picture,
                AttentionParticles = rocks.AddChild("Lights", new(0, 2, -.6f)).Add(new ParticleView { Style = Lights }),
            }),
            Debris = debris,
            ActiveArea = root.AddArea("rocks-area", new(5, 4)),
        });
    }
}
