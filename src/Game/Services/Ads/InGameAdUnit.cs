using Zindlewood.Engine;

namespace Lumoria;

/// <summary>A surface in the scene, such as a board, on which a network may show an ad.</summary>
public sealed class InGameAdUnit : Component
{
    public enum State { Disabled, Enabled, ShowingAd }

    public bool deactivatePlaceholderRendererOnAwake = true;
    bool handleClick = true;

    public required InGameAds.InGameAdUnitConfig config { get; init; }

    /// <summary>Fills the surface while no ad is there.</summary>
    public SceneObject? Placeholder { get => field.OrNull(); set; }

    /// <summary>Whether taps on the surface raise <see cref="InteractEvent"/>.</summary>
    public bool InteractableUnit { get; set; } = true;

    public State CurrentState { get; private set; }

    /// <summary>The network whose ad is on the surface.</summary>
    public AdService? activeService { get; private set; }

    public InGameAds.RenderType AdRenderType => config.renderType;
    public float AspectRatio => config.aspectRatio.X / config.aspectRatio.Y;

    public readonly Signal<InGameAdUnit> InteractEvent = new();
    public readonly Signal<InGameAdUnit, bool> HandleClickStateChangedEvent = new();
    public readonly Signal<InGameAdUnit> OnAdDisplayed = new();

    public bool HandleClick
    {
        get => handleClick;
        set
        {
            if (handleClick == value)
                return;
            handleClick = value;
            HandleClickStateChangedEvent.Raise(this, value);
        }
    }

    protected override void OnCreated()
    {
        if (!deactivatePlaceholderRendererOnAwake || Placeholder is not { } placeholder)
            return;
        foreach (var component in placeholder.Components)
            if (component is Drawn or Graphic)
                component.Enabled = false;
    }

    protected override void OnEnabled()
    {
        AdServices.AddInGameAdUnit(this);
        CurrentState = State.Enabled;
        Show();
    }

    protected override void OnDisabled()
    {
        AdServices.RemoveInGameAdUnit(this);
        Reset();
    }

    /// <summary>Asks for an ad; false when there is none, or one is on the surface already.</summary>
    public bool Show() => CurrentState != State.ShowingAd && AdServices.ShowAd(AdLocation.KEYWORD_IN_GAME, null, new() { in_game_ad_unit = this });

    /// <summary>Called by the network once its ad is on the surface.</summary>
    public void SetShowing(AdService adService)
    {
        if (CurrentState == State.Enabled)
            (activeService, CurrentState) = (adService, State.ShowingAd);
    }

    public void InvokeAdDisplayed() => OnAdDisplayed.Raise(this);

    public void Interact()
    {
        if (InteractableUnit)
            InteractEvent.Raise(this);
    }

    public void Reset() => (activeService, CurrentState) = (null, State.Disabled);
}
