using Zindlewood.Engine;

namespace Zindle;

/// <summary>A picture of the sea that sweeps over the screen. When it covers everything, it stops until <see cref="RevealLoadedScene"/>.</summary>
[Asleep]
public sealed class FadeTexture : Component, IUpdate
{
    /// <summary>Design pixels to the side of the screen's middle, where the sweep begins and ends.</summary>
    public const float initX = 8192;

    Tween? sweep;
    bool isOnItsWay;

    /// <summary>1 when the sea comes from the right, -1 when it comes from the left.</summary>
    int side;

    public required ParticleGraphic Bubbles { get; init; }

    Action? OnCenterReached { get; set; }
    Action? OnEndReached { get; set; }

    /// <param name="direction">Where the ship sails.</param>
    /// <param name="time">Seconds for the whole way.</param>
    /// <param name="centerReachCallback">Called when the sea stands still; <see cref="RevealLoadedScene"/> moves it on.</param>
    /// <param name="endReachCallback">Called when it is gone.</param>
    public void Move(ShipSwimDirection direction, float time, Action? centerReachCallback, Action? endReachCallback)
    {
        Owner.SetActive(true);
        (OnCenterReached, OnEndReached) = (centerReachCallback, endReachCallback);
        side = direction == ShipSwimDirection.Left ? 1 : -1;
        // The ship in the picture looks to the right, so the picture is mirrored when it sails to the left.
        Place.LocalScale = new(-side, 1, 1);
        Place.LocalPosition = Place.LocalPosition with { X = initX * side };
        Bubbles.Play();
        sweep?.Cancel();
        sweep = Owner.TweenMoveLocalX(-initX * side, time).OnComplete(EndAction);
        isOnItsWay = true;
    }

    public void Update()
    {
        if (!isOnItsWay || Place.LocalPosition.X * side > .01f)
            return;
        isOnItsWay = false;
        sweep?.Pause();
        Bubbles.Stop();
        OnCenterReached?.Invoke();
    }

    public void RevealLoadedScene()
    {
        Bubbles.Play();
        sweep?.Resume();
    }

    void EndAction()
    {
        OnEndReached?.Invoke();
        Owner.SetActive(false);
    }
}
