using Zindlewood.Engine;

namespace Zindle;

/// <summary>Tells when the screen has changed its size.</summary>
public sealed class AspectChangeListener : Singleton<AspectChangeListener>
{
    public readonly Signal OnScreenAspectChanged = new();

    public float CurrentAspect => App.Screen.Aspect;

    protected override void OnEnabled() => App.Screen.Resized.Add(Tell);

    void Tell() => OnScreenAspectChanged.Raise();
}
