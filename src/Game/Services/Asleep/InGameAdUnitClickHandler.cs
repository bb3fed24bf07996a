/*
 * Finds the ad unit among its parents, follows that unit's clickable state by switching itself and
 * its collider on and off, and turns a tap into the unit's Interact.
 */
using Zindlewood.Engine;

namespace Lumoria;

/// <summary>Passes taps on a surface in the scene on to the ad unit that it belongs to.</summary>
[Asleep]
public sealed class InGameAdUnitClickHandler : Component, IPointerClick
{
    InGameAdUnit? ad_unit { get => field.OrNull(); set; }
    Collider? coll { get => field.OrNull(); set; }

    protected override void OnCreated()
    {
        (ad_unit, coll) = (GetInParents<InGameAdUnit>(), Get<Collider>());
        if (ad_unit is null)
        {
            Enabled = false;
            return;
        }
        // Applies the unit's present state by hand, so that the handler is right before the first
        // event arrives.
        SetClickable(ad_unit, ad_unit.HandleClick);
        ad_unit.HandleClickStateChangedEvent.Add(SetClickable);
    }

    void SetClickable(InGameAdUnit unit, bool clickable)
    {
        Enabled = clickable;
        if (coll is { } surface)
            surface.Enabled = clickable;
    }

    public void OnPointerClick(PointerEvent finger) => OnClick();

    public void OnClick()
    {
        // OnClick is public and can be called without a tap, so it checks for itself that the
        // handler is running.
        if (IsRunning)
            ad_unit?.Interact();
    }
}
