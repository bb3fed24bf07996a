using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>A counter on the HUD for the player's diamonds or keys. It moves when he wins or spends some, or has too few.</summary>
public abstract class CurrencyBar<T> : Singleton<T>, IPointerDown where T : CurrencyBar<T>
{
    const float ScaleSeconds = .25f;

    /// <summary>Distance from the camera to <see cref="WorldPosition"/> in scenes without the player's creature, in units.</summary>
    const float UsualDistance = 40;

    float initialScale;
    bool isStrictlyDisabled;

    public required Label Text { get; init; }
    public required SceneObject Icon { get; init; }
    public required CurrencyAddBtn ButtonComponent { get; init; }
    public bool IsHidden { get; private set; }

    /// <summary>The place of the counter's icon on the HUD's canvas: the target of things that fly here on a canvas.</summary>
    public Vector2 CanvasPosition => new(Icon.Place.Position.X, Icon.Place.Position.Y);

    /// <summary>The target of things that fly here through the world: the point behind the counter's icon that is as far from the camera as the creature.</summary>
    public Vector3 WorldPosition
    {
        get
        {
            if (UI.Instance?.Camera is not { } camera || Canvas.Of(Owner) is not { } canvas)
                return default;
            var distance = Player.Creature is { } creature ? camera.WorldToScreen(creature.Place.Position).Z : UsualDistance;
            return camera.ScreenToWorld(new(canvas.ToScreenPoint(CanvasPosition), distance));
        }
    }

    protected override void OnCreated()
    {
        initialScale = Place.LocalScale.X;
        base.OnCreated();
    }

    // A counter that is switched off doesn't hear of changes in the wallet, so its number may be out of date.
    protected sealed override void OnEnabled()
    {
        InitText();
        Listen();
    }

    /// <summary>Listens to what happens to the player's wallet.</summary>
    protected abstract void Listen();

    public void OnPointerDown(PointerEvent finger)
    {
        Hold.WhilePressed(this);
        FingerStars.Show(finger, Canvas.Of(Owner)!);
        ButtonComponent.Beckon();
    }

    /// <summary>Shows what the player owns.</summary>
    public abstract void InitText();

    /// <param name="tutorial">True when a lesson needs the counter: it then appears even after <see cref="HideStrictlyImmediate"/>.</param>
    public void Enable(bool tutorial = false)
    {
        if (isStrictlyDisabled && !tutorial)
            return;
        ButtonComponent.IsEnabled = true;
        if (!IsHidden)
            return;
        IsHidden = false;
        Owner.CancelTweens();
        Owner.SetActive(true);
        Owner.TweenScale(initialScale, ScaleSeconds).Ease(Ease.OutBack);
    }

    /// <param name="hide">When false, the counter stays in sight, and only its plus ignores taps.</param>
    public void Disable(bool hide)
    {
        ButtonComponent.IsEnabled = false;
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
        InitText();
        if (Owner.IsActive)
            PlayCollectedAnim();
    }

    protected void OnSpent()
    {
        InitText();
        Swing(Icon, Vector3.One * .7f, .12f);
    }

    protected void OnNotEnough()
    {
        const float Shakes = 14;
        CalmText();
        Text.Style = Text.Style with { Tint = Tint.Hex("e0443c") };
        Text.Owner.ShakeHead(Shakes).OnComplete(CalmText);
        ButtonComponent.Beckon();
    }

    public void PlayCollectedAnim()
    {
        Swing(Icon, Vector3.One * 1.35f, .14f);
        CalmText();
        Swing(Text.Owner, Vector3.One * 1.2f, .14f);
        if (Icon.GetInChildren<ParticleGraphic>() is { } sparkles)
            sparkles.Emit(4);
    }

    static void Swing(SceneObject thing, Vector3 to, float seconds)
    {
        Calm(thing);
        thing.TweenScale(to, seconds).Ease(Ease.OutQuad).PingPong(2);
    }

    void CalmText()
    {
        Calm(Text.Owner);
        Text.Style = Text.Style with { Tint = Pieces.OnCream };
    }

    /// <summary>Stops all movement of a part of the counter and puts it back upright, at its usual size.</summary>
    static void Calm(SceneObject thing)
    {
        thing.CancelTweens();
        (thing.Place.LocalScale, thing.Place.LocalAngle) = (Vector3.One, 0);
    }
}
