using Zindlewood.Engine;

namespace Zindle;

/// <summary>Tells when the screen has changed its size.</summary>
public sealed class AspectChangeListener : Singleton<AspectChangeListener>
{
    public event Action? OnScreenAspectChanged;

    public float CurrentAspect => App.Screen.Aspect;

    protected override void OnEnabled() => App.Screen.Resized += Tell;

    protected override void OnDisabled() => App.Screen.Resized -= Tell;

    void Tell() => OnScreenAspectChanged?.Invoke();
}
