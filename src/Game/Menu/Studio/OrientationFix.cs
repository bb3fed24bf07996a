using Zindlewood.Engine;

/// <summary>Makes the logo fit on screens that are higher than wide.</summary>
public sealed class OrientationFix : Component
{
    const float PortraitScale = .3f;

    public required SceneObject Owl { get; init; }
    public required SceneObject Lumo { get; init; }

    protected override void OnStarted()
    {
        if (App.Screen.Aspect >= 1)
            return;
        foreach (var part in new[] { Owl, Lumo })
        {
            part.Place.LocalScale = new(PortraitScale, PortraitScale, 1);
            part.Rect.AnchoredPosition *= PortraitScale;
        }
    }
}
