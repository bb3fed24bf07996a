using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>The camera of a game: it trembles when something goes wrong, and comes nearer at the end.</summary>
public sealed class ScreenShake : Component, IUpdate
{
    const float ZoomOutTime = .8f;

    float shakeMagnitude, shakeDuration;
    Vector3 initPos;

    static readonly Signal<float, float> OnScreenShaking = new(isStatic: true);
    static readonly Signal<float> OnScreenZoom = new(isStatic: true);

    public static void ShakeScreen(float duration, float shakeStrength) => OnScreenShaking.Raise(duration, shakeStrength);

    /// <param name="targetOrthSize">Half the height that the camera shows in the end, in units.</param>
    public static void ZoomTo(float targetOrthSize) => OnScreenZoom.Raise(targetOrthSize);

    protected override void OnEnabled()
    {
        initPos = Place.LocalPosition;
        UI.Instance?.SetCamera(Owner.Need<Camera>());
        OnScreenShaking.Add(SetShakeValues);
        OnScreenZoom.Add(ZoomToSize);
    }

    void SetShakeValues(float duration, float shakeStrength) => (shakeDuration, shakeMagnitude) = (duration, shakeStrength);

    void ZoomToSize(float size)
    {
        var camera = Owner.Need<Camera>();
        var (height, width) = (camera.OrthographicSize, camera.LeastWidth);
        // On a narrow screen, the least width decides how much is seen, so it changes in proportion.
        Owner.TweenValue(height, size, ZoomOutTime, value => (camera.OrthographicSize, camera.LeastWidth) = (value, width * value / height)).Ease(Ease.OutBack);
    }

    public void Update()
    {
        if (shakeDuration <= 0)
            return;
        shakeDuration -= Time.Delta;
        Place.LocalPosition = shakeDuration <= 0 ? initPos : initPos + new Vector3(Tremble(), Tremble(), 0) * shakeMagnitude;
    }

    float Tremble() => App.Random.Range(-1f, 1f);
}
