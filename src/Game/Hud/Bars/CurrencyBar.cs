using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>Counts something that the player owns, and shows what happens to it.</summary>
public abstract class CurrencyBar<T> : Singleton<T>, IPointerDown where T : CurrencyBar<T>
{
    const float ScaleSeconds = .25f;

    /// <summary>From the camera to where things fly that have no creature to go by, in units.</summary>
    const float UsualDistance = 40;

    float initialScale;
    bool isStrictlyDisabled;

    public required Label Text { get; init; }
    public required SceneObject Icon { get; init; }
    public required CurrencyAddBtn ButtonComponent { get; init; }
    public bool IsHidden { get; private set; }

    /// <summary>Where things fly to that come here over the interface.</summary>
    public Vector2 CanvasPosition => new(Icon.Place.Position.X, Icon.Place.Position.Y);

    /// <summary>Where things fly to that come here through the world: where the counter is seen, as far away as the creature.</summary>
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

    // A counter hears nothing while it is away, so it begins with what is in the wallet now.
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

    /// <param name="tutorial">A lesson is about it: it comes however it was hidden.</param>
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

    /// <param name="hide">False leaves it in sight without its button.</param>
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

    /// <summary>Ends whatever moves a part of the counter and leaves nothing of it.</summary>
    static void Calm(SceneObject thing)
    {
        thing.CancelTweens();
        (thing.Place.LocalScale, thing.Place.LocalAngle) = (Vector3.One, 0);
    }
}
