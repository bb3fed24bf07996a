using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>Lets a thing grow faint while it hides the player's creature. A thing that only stands near, or has a gap there, stays as it is.</summary>
public sealed class SeeThrough : Component, IUpdate
{
    const float FadeSeconds = .25f;

    /// <summary>Seconds from one look to the next.</summary>
    const float LookAgainAfter = .05f;

    /// <summary>How many seconds ahead of a running creature this looks: a thing that faded only when the creature is behind it would do so too late.</summary>
    const float LookAhead = .2f;

    /// <summary>Seconds that a thing stays faint from its second fading on, while the creature stands still. A swinging parrot in front of it would otherwise fade and come back all the time.</summary>
    const float StaysFaint = 2.5f;

    /// <summary>Units. A creature that has moved farther since the last look didn't run there but was put there, so its way tells nothing.</summary>
    const float Leap = 2;

    /// <summary>Shares of the creature: so much must be hidden for a thing to fade, and so little for it to come back.</summary>
    const float Much = .1f, Little = .06f;

    /// <summary>What must be seen of a creature, in units from its feet: face and belly.</summary>
    static readonly Vector2 Middle = new(0, 2), Half = new(1.8f, 1.5f);

    bool isHiding;

    /// <summary>How often it has faded since the creature stands where it is.</summary>
    int fadings;
    float untilLook, untilWhole, faintness;
    Vector3 seenAt;

    /// <summary>The pictures that fade, all at once.</summary>
    public required IReadOnlyList<Drawn> Views { get; init; }

    /// <summary>How faint the pictures get; at 1, hardly more than an outline is left. With the usual value, a house or a toy can still be recognised.</summary>
    public float Most { get; init; } = .85f;

    public void Update()
    {
        untilLook -= Time.Delta;
        if (untilLook <= 0)
        {
            Look(LookAgainAfter - untilLook);
            untilLook = LookAgainAfter;
        }
        if (faintness == 0 && !isHiding)
            return;
        faintness = MathHelper.MoveTowards(faintness, isHiding ? 1 : 0, Time.Delta / FadeSeconds);
        for (var i = 0; i < Views.Count; i++)
            Views[i].Faintness = Most * faintness * faintness * (3 - 2 * faintness);
    }

    protected override void OnDisabled()
    {
        (isHiding, faintness) = (false, 0);
        foreach (var view in Views)
            view.Faintness = 0;
    }

    /// <param name="seconds">Since the last look.</param>
    void Look(float seconds)
    {
        var before = seenAt;
        var hides = HidesCreature(seconds);
        if (seenAt != before)
            (fadings, untilWhole) = (0, 0);
        if (hides && !isHiding)
            fadings++;
        untilWhole = hides && fadings > 1 ? StaysFaint : untilWhole - seconds;
        isHiding = hides || untilWhole > 0;
    }

    bool HidesCreature(float seconds)
    {
        if (Player.Creature is not { } creature || creature.Get<SkeletonView>() is not { } figure || Camera.Main is not { } camera)
            return false;
        var way = creature.Place.Position - seenAt;
        seenAt = creature.Place.Position;
        way = way.Length() < Leap ? way * (LookAhead / seconds) : Vector3.Zero;
        var ahead = new Vector2(Vector3.Dot(way, camera.Axes.Right), Vector3.Dot(way, camera.Axes.Up));
        return App.Painter.Lookout.HiddenShare(figure, Middle + ahead, Half, Views) > (isHiding ? Little : Much);
    }
}
