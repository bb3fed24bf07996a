using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>A piece of a bridge. It falls from the sky into its place.</summary>
public sealed class BridgePiece : Component
{
    const float Width = 4.64f, BeamWidth = .92f, BeamLength = 5.04f, FallHeight = 7, FallSeconds = .6f;

    /// <summary>When its edge first meets the water, as a share of the fall: it bounces.</summary>
    const float LandsAfter = 1 / 2.75f;

    /// <summary>How much of the bridge's side shows.</summary>
    static readonly Vector3 Thickness = new(0, 0, -.4f);

    static readonly Tint EdgeTint = Tint.Hex("9a86a0");

    LineView top = null!, edge = null!;
    (LineView Top, LineView Edge)[] beams = [];

    public required Sprite Planks { get; init; }

    /// <summary>Lies across both ends, where the planks are cut off.</summary>
    public required Sprite Beam { get; init; }
    public required Vector3 From { get; init; }
    public required Vector3 To { get; init; }

    protected override void OnCreated()
    {
        var length = Vector3.Distance(From, To);
        edge = AddLine("Edge", Planks, Width, length, -4, EdgeTint);
        top = AddLine("Top", Planks, Width, length, -2, Tint.White);
        beams = [AddBeam(), AddBeam()];
        Lay(0);
    }

    (LineView Top, LineView Edge) AddBeam() =>
        (AddLine("Beam", Beam, BeamWidth, BeamLength, -1, Tint.White), AddLine("Beam edge", Beam, BeamWidth, BeamLength, -3, EdgeTint));

    LineView AddLine(string name, Sprite picture, float width, float length, int order, Tint tint) =>
        Owner.AddChild(name).Add(new LineView { Sprite = picture, Width = width, RepeatLength = length, Order = order, Tint = tint });

    Vector3 Across => Vector3.Normalize(Vector3.Cross(To - From, Vector3.UnitY));

    void Lay(float height)
    {
        var lift = new Vector3(0, height, 0);
        top.SetPoints(From + lift, To + lift);
        edge.SetPoints(From + lift + Thickness, To + lift + Thickness);
        var across = Across * (BeamLength / 2);
        foreach (var (beam, end) in beams.Zip([From + lift, To + lift]))
        {
            beam.Top.SetPoints(end - across, end + across);
            beam.Edge.SetPoints(end - across + Thickness, end + across + Thickness);
        }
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
        var (middle, across) = ((From + To) / 2, Across * (Width / 2));
        Effects.Drops.PlayOnce(null, middle + across, 1.8f);
        Effects.Drops.PlayOnce(null, middle - across, 1.8f);
        Effects.Burst.PlayOnce(null, middle + Vector3.UnitY);
    }
}
