using Zindlewood.Engine;

namespace Zindle;

/// <summary>The animated icon on a round button. It moves at each click, and beckons as long as the button leads to something new.</summary>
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
