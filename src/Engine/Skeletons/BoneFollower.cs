namespace Zindlewood.Engine;

/// <summary>Keeps its object at a joint of a figure. What the object shows is painted right over the figure.</summary>
public sealed class BoneFollower : Component, ILateUpdate
{
    string bone = "";
    SkeletonData? seen;
    int index = -1;

    public required IFigure Target { get; set; }

    /// <summary>The joint's name; while there is none of that name, the object stands on the ground under the figure.</summary>
    public required string Bone
    {
        get => bone;
        set => (bone, seen) = (value, null);
    }

    public bool Turns { get; set; }

    /// <summary>Grows and shrinks as the joint does.</summary>
    public bool Stretches { get; init; }

    /// <summary>Stands as far from the eye as the figure's feet, though it still shows at the joint: what hides the figure then hides what hangs on this object too.</summary>
    public bool KeepsDepth { get; init; }

    protected override void OnEnabled()
    {
        if (Target is Drawn figure && Get<Drawn>() is { } shown)
            shown.PaintedWith = figure;
        LateUpdate();
    }

    public void LateUpdate()
    {
        if (!Target.IsAlive())
            return;
        if (seen != Target.Puppet.Data)
        {
            seen = Target.Puppet.Data;
            index = seen.BoneIndex(bone);
        }
        var joint = Target.BonePosition(index);
        Place.Position = KeepsDepth && Camera.Main is { } camera ? camera.MoveInSight(joint, Target.BonePosition(-1)) : joint;
        if (Turns && index >= 0)
            Place.LocalAngle = Target.Puppet.BoneTurn(index);
        if (Stretches && index >= 0)
            Place.LocalScale = new(Target.Puppet.BoneSize(index), 1);
    }
}
