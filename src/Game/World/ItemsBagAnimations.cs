/*
 * Shows the basket with a clip numbered by its items, idle-0 to idle-3, and lets a pickup clip run
 * out before the idle clip of the same number follows.
 */
using Zindlewood.Engine;

namespace Zindle;

/// <summary>Moves the basket on the creature's back.</summary>
public sealed class ItemsBagAnimations : Component
{
    const int MostItemsShown = 3;

    public required SkeletonView Basket { get; init; }
    public Template? AppearParticles { get; init; }
    public Template? InsertItemParticles { get; init; }

    public void ShowBasket(int totalItems)
    {
        Basket.Owner.SetActive(true);
        Basket.Puppet.Play(0, $"idle-{Math.Min(totalItems, MostItemsShown)}");
        if (totalItems == 0)
            PlayParticles(AppearParticles);
    }

    /// <summary>
    /// The index counts from 0 but the clips from 1: index 0 plays pickup-1, index 2 and above
    /// pickup-3.
    /// </summary>
    public void PlayPickupAnimation(int itemIndex, Action? callback) =>
        StartRoutine(PickUp(Math.Clamp(itemIndex + 1, 1, MostItemsShown), callback));

    IEnumerator<Wait?> PickUp(int count, Action? callback)
    {
        Basket.Owner.SetActive(true);
        PlayParticles(InsertItemParticles);
        // If Play returns null the wait is 0, so the callback is still reached.
        yield return Yielder.Wait(Basket.Puppet.Play(0, $"pickup-{count}")?.Length ?? 0);
        Basket.Puppet.Play(0, $"idle-{count}", true);
        callback?.Invoke();
    }

    void PlayParticles(Template? template)
    {
        if (template is not null)
            App.World.Spawn(template).Place.Position = Place.Position;
    }

    public void RemoveBasket() => Basket.Owner.SetActive(false);
}
