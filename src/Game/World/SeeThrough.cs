using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>Something gets a hole where it would hide the player's creature. What only stands near, or is open there anyway, stays whole.</summary>
public sealed class SeeThrough : Component, IUpdate
{
    const float OpenSeconds = .35f;

    /// <summary>Seconds from one look to the next.</summary>
    const float LookAgainAfter = .1f;

    /// <summary>Shares of the creature: so much must be hidden for a hole to open, and so little for it to close.</summary>
    const float Much = .05f, Little = .03f;

    /// <summary>What must be seen of a creature, in units from its feet: face and belly.</summary>
    static readonly Vector2 Middle = new(0, 2), Half = new(1.8f, 1.5f);

    /// <summary>From a creature's feet to its middle.</summary>
    static readonly Vector3 HalfHeight = new(0, 1.8f, 0);

    bool isHiding;
    float untilLook, open;
    Vector3 hidden;

    /// <summary>They open together.</summary>
    public required IReadOnlyList<Drawn> Views { get; init; }

    public void Update()
    {
        untilLook -= Time.Delta;
        if (untilLook <= 0)
        {
            untilLook = LookAgainAfter;
            isHiding = HidesCreature();
        }
        if (open == 0 && !isHiding)
            return;
        if (isHiding && Player.Creature is { } creature)
            hidden = creature.Place.Position + HalfHeight;
        open = MathHelper.MoveTowards(open, isHiding ? 1 : 0, Time.Delta / OpenSeconds);
        for (var i = 0; i < Views.Count; i++)
            Views[i].Hole = new(hidden, open * open * (3 - 2 * open));
    }

    protected override void OnDisabled()
    {
        (isHiding, open) = (false, 0);
        foreach (var view in Views)
            view.Hole = default;
    }

    bool HidesCreature() => Player.Creature is { } creature && creature.Get<SkeletonView>() is { } figure
        && App.Painter.Lookout.HiddenShare(figure, Middle, Half, Views) > (isHiding ? Little : Much);
}
