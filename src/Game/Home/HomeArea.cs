using Zindlewood.Engine;

namespace Zindle;

/// <summary>A part of the home island that knows whether the creature is there.</summary>
public sealed class HomeArea : Component
{
    public required HomeType Type { get; init; }
    public required ColliderEvents ColliderEvents { get; init; }

    /// <summary>Waits for the creature's first visit to this area; null in areas without a gift.</summary>
    public OneTimeGift? OneTimeGift { get => field.OrNull(); init; }

    public readonly Signal<HomeType> OnAreaEnter = new();
    public readonly Signal<HomeType> OnAreaExited = new();

    public void Initialize(Action<HomeType> onAreaEnter)
    {
        OnAreaEnter.Only(onAreaEnter);
        ColliderEvents.RegisterTriggerEvent(TriggerEvent.TriggerEnter, OnAreaEntered);
        ColliderEvents.RegisterTriggerEvent(TriggerEvent.TriggerExit, OnAreaLeft);
        OneTimeGift?.Initialize(Type);
    }

    /// <summary>Raises <see cref="OnAreaEnter"/> as if the creature had just come.</summary>
    public void ReenterAreaEnter() => OnAreaEnter.Raise(Type);

    void OnAreaEntered()
    {
        ReenterAreaEnter();
        OneTimeGift?.EnteredArea();
    }

    void OnAreaLeft()
    {
        OnAreaExited.Raise(Type);
        OneTimeGift?.ExitedArea();
    }

    [Asleep] public void EraseColliderEvents() => ColliderEvents.ClearEvents();
}
