using Zindlewood.Engine;

namespace Zindle;

/// <summary>The figure on a round button: it answers each click, and calls while there is something new behind it.</summary>
public sealed class MovingIcon
{
    readonly SkeletonGraphic figure;
    string rest = "idle";

    public MovingIcon(SkeletonGraphic figure)
    {
        this.figure = figure;
        IsCalling = false;
    }

    public bool IsCalling
    {
        set
        {
            rest = value ? "call" : "idle";
            figure.Puppet.Play(0, rest, true);
        }
    }

    public void Answer()
    {
        figure.Puppet.Play(0, "tap");
        figure.Puppet.Queue(0, rest, true);
    }
}
