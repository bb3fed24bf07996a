using Zindlewood.Engine;

/// <summary>Tells when its object's picture comes into sight and goes out of it.</summary>
[Asleep]
public sealed class CameraViewEvents : Component, IUpdate
{
    public bool IsVisible { get; private set; }

    public readonly Signal<CameraViewEvents> BecameVisible = new();
    public readonly Signal<CameraViewEvents> BecameInvisible = new();

    public void Update()
    {
        var isVisible = Get<Drawn>()?.IsVisible ?? false;
        if (isVisible == IsVisible)
            return;
        IsVisible = isVisible;
        (isVisible ? BecameVisible : BecameInvisible).Raise(this);
    }
}
