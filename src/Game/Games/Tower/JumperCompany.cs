using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>A figure that the creature meets on the way up a tower.</summary>
/// <param name="Size">As a multiple of the figure's own size.</param>
/// <param name="Flies">True if it flies past behind the tower; otherwise it looks out from behind the stem.</param>
public sealed record JumperCompany(string Figure, string Movement, float Size, bool Flies = false, string? Skin = null)
{
    // The guest's feet stay behind the stem. It leans to the side of its tail or hump, so it hides a little to the other side.
    const float HidesAt = -1, LeansFrom = 3.8f, LeanAngle = 34, LeanSeconds = 2.2f;

    public SkeletonView Join(SceneObject tower, Vector3 at, bool isLeft, int order)
    {
        var guest = tower.AddChild(Figure, at);
        guest.Place.LocalScale = new(Size);
        var look = guest.Add(new SkeletonView { Skeleton = Figure, SkinName = Skin, Order = order, IsMirrored = isLeft });
        look.Puppet.Play(0, Movement, true);
        if (Flies)
            guest.Add(new JumperPasser { IsLeftward = isLeft });
        else
        {
            var (side, later) = (isLeft ? -1 : 1, guest.App.Random.Range(0, 2 * LeanSeconds));
            guest.Place.LocalPosition = at with { X = HidesAt * side };
            guest.TweenMoveLocalX(LeansFrom * side, LeanSeconds).Delay(later).Ease(Ease.InOutQuint).PingPong();
            guest.TweenAngle(-LeanAngle * side, LeanSeconds).Delay(later).Ease(Ease.InOutQuint).PingPong();
        }
        return look;
    }
}

/// <summary>Goes by behind a tower, and comes again from the other side.</summary>
public sealed class JumperPasser : Component, IUpdate
{
    /// <summary>From the stem to where no window shows it any more.</summary>
    const float FarOut = 75;

    const float LeastSpeed = 7, MostSpeed = 12;

    float speed;

    public required bool IsLeftward { get; init; }

    protected override void OnStarted()
    {
        speed = App.Random.Range(LeastSpeed, MostSpeed) * (IsLeftward ? -1 : 1);
        Place.LocalPosition = Place.LocalPosition with { X = App.Random.Range(-FarOut, FarOut) };
    }

    public void Update()
    {
        if (App.World.StandsStill)
            return;
        var at = Place.LocalPosition;
        at.X += speed * Time.Delta;
        Place.LocalPosition = MathF.Abs(at.X) > FarOut ? at with { X = -MathF.CopySign(FarOut, at.X) } : at;
    }
}
