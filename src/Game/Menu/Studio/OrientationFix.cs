using Zindlewood.Engine;

/// <summary>Makes the logo fit on screens that are higher than wide.</summary>
public sealed class OrientationFix : Component, IUpdate
{
    const float PortraitScale = .3f;

    bool isHigh;

    public required SceneObject Owl { get; init; }
    public required SceneObject Lumo { get; init; }

    protected override void OnStarted() => Update();

    // A window may get its shape after the owl has begun.
    public void Update()
    {
        if (App.Screen.Aspect < 1 == isHigh)
            return;
        isHigh = !isHigh;
        var change = isHigh ? PortraitScale : 1 / PortraitScale;
        foreach (var part in new[] { Owl, Lumo })
        {
            part.Place.LocalScale *= change;
            part.Rect.AnchoredPosition *= change;
        }
    }
}
