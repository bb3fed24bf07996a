using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>Marks the ground that creatures walk on and tells where a finger rests on it.</summary>
public sealed class Ground : Component, IPointerDown, IPointerUp, IUpdate
{
    static readonly PerGame<Clicks> Static = new(() => new());

    PointerEvent? finger;

    public static event Action<Vector3>? OnGroundClicked { add => Static.Value.Clicked += value; remove => Static.Value.Clicked -= value; }

    public void OnPointerDown(PointerEvent finger)
    {
        this.finger = finger;
        Static.Value.Clicked?.Invoke(finger.WorldPoint);
    }

    public void OnPointerUp(PointerEvent finger) => this.finger = null;

    public void Update()
    {
        if (finger?.Target.OrNull()?.Layer == ObjectLayers.Ground)
            Static.Value.Clicked?.Invoke(finger.WorldPoint);
    }

    sealed class Clicks
    {
        public Action<Vector3>? Clicked;
    }
}
