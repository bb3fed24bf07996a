/*
 * Draws a figure at its place in the world and moves it on with time, through the Puppet in its
 * FigureHolder. Enabling and visibility switch the holder on and off, and out of sight the figure
 * holds still unless MovesUnseen is set. Draw and BonePosition both go through Directions, so a
 * joint's place follows the scale and mirroring of the picture.
 */
using System.Numerics;

namespace Zindlewood.Engine;

/// <summary>A figure that stands in the world.</summary>
public sealed class SkeletonView : Drawn, IFigure, IAnimated
{
    readonly FigureHolder figure = new();
    bool isAsleep;

    public required string Skeleton { get => figure.Skeleton; set => figure.Skeleton = value; }

    /// <summary>The skin to begin with.</summary>
    public string? SkinName { get => figure.SkinName; init => figure.SkinName = value; }

    public Puppet Puppet => figure.Puppet;

    public float TimeScale { get; set; } = 1;

    public bool MovesUnseen { get; set; }

    /// <summary>True when the whole figure is drawn as in a mirror, and so looks to the other side.</summary>
    public bool IsMirrored { get; set; }

    public override (Vector3 Centre, float Radius) Bounds
    {
        get
        {
            // The scale of X serves both sides: a sheet of 4 by 4 at scale 1 gives a centre 2
            // above the figure's place and a radius of about 2.83.
            var size = Puppet.Data.SheetSize * MathF.Abs(Place.WorldScale.X);
            return (Place.Position + Vector3.UnitY * (size.Y / 2), size.Length() / 2);
        }
    }

    protected override void OnEnabled()
    {
        // Starts awake, even if it was asleep when it was disabled.
        isAsleep = false;
        figure.Show(true);
    }

    protected override void OnDisabled() => figure.Show(false);

    protected override void OnBecameVisible() => Sleep(false);

    protected override void OnBecameInvisible() => Sleep(true);

    void Sleep(bool sleep)
    {
        isAsleep = sleep;
        figure.Show(!sleep);
    }

    void IAnimated.Animate(float seconds)
    {
        if (!isAsleep || MovesUnseen)
            Puppet.Advance(seconds * TimeScale);
    }

    internal override void AskForPages(PageStore pages) => Puppet.AskForPages(pages);

    public override void Draw(DrawList list, in ViewAxes view)
    {
        var (right, up) = Directions(view);
        Puppet.Draw(list, Place.Position, right, up, PackedTint, Effect);
    }

    (Vector3 Right, Vector3 Up) Directions(in ViewAxes view)
    {
        var (right, up) = Upright(view);
        var scale = Place.WorldScale;
        // Only right changes sign: a scale of (2, 3), mirrored, gives -2 along right and 3 along
        // up.
        return (right * (IsMirrored ? -scale.X : scale.X), up * scale.Y);
    }

    /// <summary>Where a joint is in the world; without one, where the figure stands.</summary>
    public Vector3 BonePosition(int bone)
    {
        if (bone < 0)
            return Place.Position;
        // Without a main camera the world's own axes stand in, so that a joint still has a place.
        var (right, up) = Directions(Camera.Main?.Axes ?? new(default, Vector3.UnitX, Vector3.UnitY, Vector3.UnitZ));
        var at = Puppet.BonePlace(bone);
        return Place.Position + right * at.X + up * at.Y;
    }
}
