using System.Numerics;

namespace Zindlewood.Engine;

/// <summary>A figure on a canvas; the ground under it lies at the pivot of its rectangle.</summary>
public class SkeletonGraphic : Graphic, IFigure, IAnimated
{
    readonly FigureHolder figure = new();

    public SkeletonGraphic() => CatchesTaps = false;

    public required string Skeleton { get => figure.Skeleton; set => figure.Skeleton = value; }

    /// <summary>The skin to begin with.</summary>
    public string? SkinName { get => figure.SkinName; init => figure.SkinName = value; }

    public Puppet Puppet => figure.Puppet;

    /// <summary>Design pixels for one unit of the figure.</summary>
    public float PixelsPerUnit { get; set; } = SpriteView.PixelsPerUnit;
    public float TimeScale { get; set; } = 1;

    /// <summary>A canvas is always in sight, so this changes nothing here.</summary>
    public bool MovesUnseen { get; set; }

    /// <summary>Lets its pictures be loaded before it comes into sight.</summary>
    public void GetReady() => Puppet.AskForPages(App.Pages);

    protected override void OnEnabled() => figure.Show(true);

    protected override void OnDisabled() => figure.Show(false);

    void IAnimated.Animate(float seconds) => Puppet.Advance(seconds * TimeScale);

    public override void Paint(DrawList list, float alpha)
    {
        ref readonly var world = ref Place.World;
        var right = new Vector3(world.M11, world.M12, world.M13) * PixelsPerUnit;
        var up = new Vector3(world.M21, world.M22, world.M23) * PixelsPerUnit;
        Puppet.Draw(list, world.Translation, right, up, Tint.WithAlpha(Tint.A * alpha).Packed, Effect);
    }

    public Vector3 BonePosition(int bone) => bone < 0 ? Place.Position : Place.ToWorld(new(Puppet.BonePlace(bone) * PixelsPerUnit, 0));
}
