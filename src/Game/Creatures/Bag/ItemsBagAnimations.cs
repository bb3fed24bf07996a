using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>Moves the basket on the creature's back. Its near side is a part of the figure; its far side lies behind the goods.</summary>
public sealed class ItemsBagAnimations : Component
{
    const int BasketTrack = 2, MostItemsShown = 3;

    public required SkeletonView Figure { get; init; }

    public required SceneObject FarSide { get; init; }

    public void ShowBasket(int totalItems)
    {
        FarSide.SetActive(true);
        Figure.Puppet.Play(BasketTrack, $"basketIdleItem{Math.Min(totalItems, MostItemsShown)}", true);
        if (totalItems == 0)
            Sparkle();
    }

    public void PlayPickupAnimation(int itemIndex, Action? callback) =>
        StartRoutine(PickUp(Math.Clamp(itemIndex + 1, 1, MostItemsShown), callback));

    IEnumerator<Wait?> PickUp(int count, Action? callback)
    {
        Sparkle();
        yield return Yielder.Wait(Figure.Puppet.Play(BasketTrack, $"basketPickupItem{count}")?.Length ?? 0);
        Figure.Puppet.Play(BasketTrack, $"basketIdleItem{count}", true);
        callback?.Invoke();
    }

    void Sparkle() => Effects.Sparkle.PlayOnce(Owner, Place.Position + new Vector3(0, 2, 0));

    public void RemoveBasket()
    {
        FarSide.SetActive(false);
        Figure.Puppet.Clear(BasketTrack);
    }
}
