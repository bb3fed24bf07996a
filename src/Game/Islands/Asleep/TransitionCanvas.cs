using Zindlewood.Engine;

namespace Zindle;

/// <summary>Changes the scene under a sea that sweeps over the screen. While nothing else is in sight, an ad may come.</summary>
[Asleep]
public sealed class TransitionCanvas : Singleton<TransitionCanvas>
{
    Action? onOverlaySet;

    public required FadeTexture FadeTexture { get; init; }

    protected override void OnCreated()
    {
        base.OnCreated();
        if (Owner.IsDuplicate)
            return;
        Owner.Persist();
        FadeTexture.Owner.SetActive(false);
    }

    /// <param name="direction">Where the ship sails.</param>
    /// <param name="fadeTime">Seconds for the whole way.</param>
    /// <param name="onOverlaySet">Called once when the next scene may come.</param>
    public void TransitBySailing(ShipSwimDirection direction, float fadeTime, Action onOverlaySet)
    {
        this.onOverlaySet += onOverlaySet;
        FadeTexture.Move(direction, fadeTime, TryCompleteOverlay, null);
    }

    /// <param name="transitionSpeed">How fast the bubbles rise, as a multiple of their usual speed.</param>
    public void SetTextureSpeed(float transitionSpeed) => FadeTexture.Bubbles.Cloud.Speed = transitionSpeed;

    void TryCompleteOverlay() => AdBetweenScenes.Show($"FromScene_{App.Scenes.Active?.Name}", Complete);

    void Complete()
    {
        FadeTexture.RevealLoadedScene();
        var set = onOverlaySet;
        onOverlaySet = null;
        set?.Invoke();
    }
}
