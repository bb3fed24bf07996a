using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>Crown and light of the main creature.</summary>
public sealed class HatcheryBoardCrown : Component, IUpdate
{
    const float MainCharAssetsAnimLength = .4f;
    const float CrownAnimIdleDuration = .6665f, CrownAnimJumpDuration = .28f;

    /// <summary>How the crown moves off its place on the head, in design pixels a second, until it turns back.</summary>
    static readonly Vector2 crownIdleMovePos = new(0, 4), crownJumpMovePos = new(0, 120);

    Vector2 initCrownPos, currentCrownMovePos;
    float crownAnimTime, currentCrownAnimDuration = CrownAnimIdleDuration;

    public required SceneObject Crown { get; init; }
    public required SceneObject Aura { get; init; }

    protected override void OnCreated()
    {
        initCrownPos = Crown.Rect.AnchoredPosition;
        Toggle(false, false);
    }

    public void Toggle(bool enabled, bool animate)
    {
        Toggle(Crown, enabled, animate);
        Toggle(Aura, enabled, animate);
    }

    static void Toggle(SceneObject thing, bool enabled, bool animate)
    {
        thing.CancelTweens();
        thing.Place.LocalScale = enabled && animate ? Vector3.Zero : Vector3.One;
        if (enabled || !animate)
            thing.SetActive(enabled);
        if (animate && enabled)
            thing.TweenScale(1, MainCharAssetsAnimLength).Ease(Ease.OutBack);
        else if (animate)
            thing.ShrinkAway(MainCharAssetsAnimLength / 2);
    }

    public void SwingIdly() => SetCrownAnimationData(crownIdleMovePos, CrownAnimIdleDuration);

    /// <summary>Goes up and down with a happy creature.</summary>
    public void Jump() => SetCrownAnimationData(crownJumpMovePos, CrownAnimJumpDuration);

    /// <param name="target">How it moves off its place on the head, in design pixels a second.</param>
    /// <param name="duration">Seconds until it turns back.</param>
    public void SetCrownAnimationData(Vector2 target, float duration) => (currentCrownMovePos, currentCrownAnimDuration, crownAnimTime) = (target, duration, 0);

    public void Update()
    {
        if (!Crown.IsActive)
            return;
        crownAnimTime += Time.Delta;
        var share = currentCrownAnimDuration - MathF.Abs(crownAnimTime % (2 * currentCrownAnimDuration) - currentCrownAnimDuration);
        Crown.Rect.AnchoredPosition = initCrownPos + currentCrownMovePos * share;
    }
}
