using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>Moves the basket on the creature's back. Its near side is a part of the figure; its far side lies behind the goods.</summary>
public sealed class ItemsBagAnimations : Component
{
    /// <summary>One that nothing else of the creature plays on.</summary>
    const int BasketTrack = 3;
    const int MostItemsShown = 3;

    /// <summary>Seconds in which it is set down or taken up.</summary>
    const float SetDownSeconds = .35f;

    int itemCount;

    public required SkeletonView Figure { get; init; }

    public required SceneObject FarSide { get; init; }

    protected override void OnCreated() => Hold.OnChanged.Add(ObeyHold);

    void ObeyHold(Control control, bool isHeld)
    {
        if (control == Control.Basket && FarSide.IsActive)
            PlayIdle(SetDownSeconds);
    }

    public void ShowBasket(int totalItems)
    {
        FarSide.SetActive(true);
        itemCount = Math.Min(totalItems, MostItemsShown);
        PlayIdle(Figure.Puppet.DefaultMix);
        if (totalItems == 0)
            Sparkle();
    }

    void PlayIdle(float mix) =>
        Figure.Puppet.Play(BasketTrack, Hold.Keeps(Control.Basket) ? "basketDown" : $"basketIdleItem{itemCount}", true)?.MixDuration = mix;

    public void PlayPickupAnimation(int itemIndex, Action? callback) =>
        StartRoutine(PickUp(Math.Clamp(itemIndex + 1, 1, MostItemsShown), callback));

    IEnumerator<Wait?> PickUp(int count, Action? callback)
    {
        Sparkle();
        itemCount = count;
        yield return Yielder.Wait(Figure.Puppet.Play(BasketTrack, $"basketPickupItem{count}")?.Length ?? 0);
        PlayIdle(Figure.Puppet.DefaultMix);
        callback?.Invoke();
    }

    void Sparkle() => Effects.Sparkle.PlayOnce(Owner, Place.Position + new Vector3(0, 2, 0));

    public void RemoveBasket()
    {
        FarSide.SetActive(false);
        Figure.Puppet.Clear(BasketTrack);
    }
}
