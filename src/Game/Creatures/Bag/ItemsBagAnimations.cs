using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>Moves the basket on the creature's back. Its near side is a part of the figure; its far side lies behind the goods.</summary>
public sealed class ItemsBagAnimations : Component
{
    /// <summary>A track on which nothing else of the creature plays.</summary>
    const int BasketTrack = 3;
    const int MostItemsShown = 3;

    /// <summary>Seconds in which the basket is set down or taken up.</summary>
    const float SetDownSeconds = .35f;

    /// <summary>Where the basket twinkles: around it, and in front of the creature, which hides its middle.</summary>
    static readonly Vector3 Rim = new(0, 3.4f, -.5f);

    static readonly ParticleStyle Twinkling = Effects.Sparkle with
    {
        Burst = 12,
        Rate = 20,
        Duration = .8f,
        Area = new(2.4f, 1.5f, .1f),
        Size = (.6f, 1.3f),
        Tints = [Tint.White, Tint.Hex("ffe05c")],
    };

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
        itemCount = Math.Min(totalItems, MostItemsShown);
        if (totalItems == 0)
            Sparkle();
        if (totalItems == 0 && !Hold.Keeps(Control.Basket))
            Grow();
        else
            PlayIdle(Figure.Puppet.DefaultMix);
        // The far side takes its size from the near one, which has to be up to date.
        Figure.Puppet.Apply();
        FarSide.SetActive(true);
    }

    void Grow()
    {
        Figure.Puppet.Play(BasketTrack, "basketAppear")?.MixDuration = 0;
        Figure.Puppet.Queue(BasketTrack, "basketIdleItem0", true);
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

    void Sparkle() => Twinkling.PlayOnce(Owner, Place.Position + Rim);

    public void RemoveBasket()
    {
        FarSide.SetActive(false);
        Figure.Puppet.Clear(BasketTrack);
    }
}
