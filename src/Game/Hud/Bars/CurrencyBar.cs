using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>Counts something that the player owns, and shows what happens to it.</summary>
public abstract class CurrencyBar<T> : Singleton<T> where T : CurrencyBar<T>
{
    const float ScaleSeconds = .25f;

    float initialScale;
    bool isStrictlyDisabled;

    public required Label Text { get; init; }
    public required SceneObject Icon { get; init; }
    public bool IsHidden { get; private set; }
    public Vector3 WorldPosition => Icon.Place.Position;

    protected abstract int Balance { get; }
    protected abstract bool IsButtonEnabled { set; }

    protected override void OnCreated()
    {
        initialScale = Place.LocalScale.X;
        base.OnCreated();
        ShowBalance();
    }

    protected void ShowBalance() => Text.Text = $"{Balance}";

    public void Enable()
    {
        if (isStrictlyDisabled)
            return;
        IsButtonEnabled = true;
        if (!IsHidden)
            return;
        IsHidden = false;
        Owner.CancelTweens();
        Owner.SetActive(true);
        Owner.TweenScale(initialScale, ScaleSeconds).Ease(Ease.OutBack);
    }

    /// <param name="hide">False leaves it in sight without its button.</param>
    public void Disable(bool hide)
    {
        IsButtonEnabled = false;
        if (IsHidden || !hide)
            return;
        IsHidden = true;
        Owner.CancelTweens();
        Owner.ShrinkAway(ScaleSeconds);
    }

    public void HideImmediate()
    {
        IsHidden = true;
        Owner.CancelTweens();
        Owner.SetActive(false);
        Place.LocalScale = Vector3.Zero;
    }

    public void HideStrictlyImmediate()
    {
        HideImmediate();
        isStrictlyDisabled = true;
    }

    public void ShowStrictlyImmediate()
    {
        isStrictlyDisabled = false;
        Owner.SetActive(true);
        Enable();
    }

    protected void OnCollected()
    {
        ShowBalance();
        if (Owner.IsActive)
            PlayCollectedAnim();
    }

    protected void OnSpent()
    {
        ShowBalance();
        Swing(Icon, Vector3.One * .7f, .12f);
    }

    protected void OnNotEnough()
    {
        const float Shakes = 14, Seconds = .45f;
        Text.Owner.CancelTweens();
        Text.Owner.TweenValue(0, 1, Seconds, share => Text.Owner.Rect.LocalAngle = MathF.Sin(share * 6 * MathF.PI) * (1 - share) * Shakes);
        Text.Style = Text.Style with { Tint = Tint.Hex("e0443c") };
        CallLater(Seconds, () => Text.Style = Text.Style with { Tint = Pieces.OnCream });
    }

    public void PlayCollectedAnim()
    {
        Swing(Icon, Vector3.One * 1.35f, .14f);
        Swing(Text.Owner, Vector3.One * 1.2f, .14f);
        if (Icon.GetInChildren<ParticleGraphic>() is { } sparkles)
            sparkles.Emit(4);
    }

    static void Swing(SceneObject thing, Vector3 to, float seconds)
    {
        thing.CancelTweens();
        thing.Place.LocalScale = Vector3.One;
        thing.TweenScale(to, seconds).Ease(Ease.OutQuad).PingPong(2);
    }
}
