using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>A piece of a bridge. It falls from the sky into its place.</summary>
public sealed class BridgePiece : Component
{
    const float Width = 4.4f, FallHeight = 7, FallSeconds = .6f;

    /// <summary>When its edge first meets the water, as a share of the fall: it bounces.</summary>
    const float LandsAfter = 1 / 2.75f;

    /// <summary>How much of the bridge's side shows.</summary>
    static readonly Vector3 thickness = new(0, 0, -.4f);

    static readonly Tint edgeTint = Tint.Hex("9a86a0");

    LineView top = null!, edge = null!;

    public required Sprite Planks { get; init; }
    public required Vector3 From { get; init; }
    public required Vector3 To { get; init; }

    protected override void OnCreated()
    {
        edge = AddLine("Edge");
        (edge.Order, edge.Tint) = (-1, edgeTint);
        top = AddLine("Top");
        Lay(0);
    }

    LineView AddLine(string name) =>
        Owner.AddChild(name).Add(new LineView { Sprite = Planks, Width = Width, RepeatLength = Vector3.Distance(From, To) });

    void Lay(float height)
    {
        var lift = new Vector3(0, height, 0);
        top.SetPoints(From + lift, To + lift);
        edge.SetPoints(From + lift + thickness, To + lift + thickness);
    }

    /// <summary>Answers after how many seconds it first touches the water.</summary>
    public float Fall()
    {
        Owner.TweenValue(FallHeight, 0, FallSeconds, Lay).Ease(Ease.OutBounce);
        return FallSeconds * LandsAfter;
    }

    /// <summary>Water flies up at both sides.</summary>
    public void Splash()
    {
        var (middle, across) = ((From + To) / 2, Vector3.Normalize(Vector3.Cross(To - From, Vector3.UnitY)) * (Width / 2));
        Effects.Drops.PlayOnce(null, middle + across, 1.8f);
        Effects.Drops.PlayOnce(null, middle - across, 1.8f);
        Effects.Burst.PlayOnce(null, middle + Vector3.UnitY);
    }
}
