/*
 * Checks the picture's visibility on each update and raises an event only when it differs from the
 * last known state.
 */
using Zindlewood.Engine;

/// <summary>Tells when its object's picture comes into sight and goes out of it.</summary>
public sealed class CameraViewEvents : Component, IUpdate
{
    Drawn? rendererComponent;

    public bool IsVisible { get; private set; }

    public event Action<CameraViewEvents>? BecameVisible;
    public event Action<CameraViewEvents>? BecameInvisible;

    protected override void OnStarted() => rendererComponent = Get<Drawn>();

    public void Update()
    {
        // Looks again while there is none, so a picture added later is found.
        if (rendererComponent.OrNull() is null)
            rendererComponent = Get<Drawn>();
        var isVisible = rendererComponent?.IsVisible ?? false;
        if (isVisible == IsVisible)
            return;
        // Set before the event, so handlers already read the new state.
        IsVisible = isVisible;
        (isVisible ? BecameVisible : BecameInvisible)?.Invoke(this);
    }
}
