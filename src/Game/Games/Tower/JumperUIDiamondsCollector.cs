using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>The diamonds that can be won on a tower. The last one fills first.</summary>
public sealed class JumperUIDiamondsCollector : Component
{
    const float Distance = 90, Stagger = .1f, PulseSeconds = .2f, LeaveSeconds = .5f, Largest = 1.8f, FromEdge = 16;

    readonly List<JumperUIDiamond> diamonds = [];
    int current;

    /// <summary>The plate behind the diamonds.</summary>
    public required Image Plate { get; init; }

    public void Initialize(int totalDiamonds, int totalShards)
    {
        for (var i = 0; i < totalDiamonds; i++)
        {
            var diamond = Compose(new(0, ((totalDiamonds - 1) / 2f - i) * Distance));
            diamond.Initialize(totalShards / totalDiamonds);
            diamonds.Add(diamond);
        }
        current = totalDiamonds - 1;
        Plate.Rect.SizeDelta = new(Distance, Distance * totalDiamonds + 16);
        Plate.Owner.SetActive(totalDiamonds > 0);
    }

    JumperUIDiamond Compose(Vector2 at)
    {
        var empty = Owner.AddPicture("minigames/diamond-empty", at).Owner;
        var full = empty.AddPicture("ui/icon-diamond");
        full.FillDirection = FillDirection.BottomToTop;
        return empty.Add(new JumperUIDiamond { ProgressImage = full, Particles = empty.AddChild("Sparkles").Add(new ParticleGraphic { Style = Effects.Burst }) });
    }

    public void Collect()
    {
        if (diamonds.Count == 0)
            return;
        var diamond = diamonds[current];
        diamond.FillUp();
        if (current > 0 && diamond.IsFull)
            current--;
    }

    /// <summary>The diamonds are the player's now: they pulse one after the other, and whirl away.</summary>
    public void FinishLevel() => StartRoutine(Celebrate());

    IEnumerator<Wait?> Celebrate()
    {
        Plate.TweenAlpha(0, PulseSeconds);
        // The plate isn't seen any more, but goes on keeping the air around the diamonds clear.
        Plate.Owner.TweenRectSize(Plate.Rect.SizeDelta * Largest, PulseSeconds).Delay(PulseSeconds);
        // Large as they get, they need room beside each other and from the window's edge.
        foreach (var diamond in diamonds)
            diamond.Owner.TweenAnchored(diamond.Owner.Rect.AnchoredPosition * Largest + new Vector2(FromEdge, 0), PulseSeconds).Ease(Ease.OutQuad);
        for (var round = 0; round < 2; round++)
        {
            Tween? last = null;
            for (var i = 0; i < diamonds.Count; i++)
                last = diamonds[i].Owner.TweenScale(1.7f, PulseSeconds).Delay(i * Stagger).PingPong(2);
            yield return last;
        }
        Tween? pulse = null;
        foreach (var diamond in diamonds)
            pulse = diamond.Owner.TweenScale(Largest, PulseSeconds).Ease(Ease.InOutCubic).PingPong(6);
        yield return pulse;
        foreach (var diamond in diamonds)
        {
            diamond.Owner.TweenAngle(-360, LeaveSeconds);
            diamond.Owner.TweenScale(0, LeaveSeconds).Ease(Ease.OutCubic);
        }
    }
}
