using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

public enum PortableItemTypes { Egg = 0, GiftBox = 1, Bomb = 2 }

/// <summary>Something in the world that fits into the creature's bag.</summary>
public abstract class PortableItem : Component, IPointerDown, IPointerUp, IPointerClick
{
    public abstract PortableItemTypes ItemType { get; }

    public virtual void OnPointerDown(PointerEvent finger) { }
    public virtual void OnPointerUp(PointerEvent finger) { }
    public virtual void OnPointerClick(PointerEvent finger) { }

    /// <summary>Puts the item in its place in a slot of the bag. There, taps go through it: they are meant for what is behind the creature.</summary>
    public virtual void InitializeInBag()
    {
        Get<Collider>()?.Enabled = false;
        (Place.LocalPosition, Place.LocalRotation, Place.LocalScale) = (Vector3.Zero, Quaternion.Identity, Vector3.One);
    }
}
