using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>
/// The layer over every scene: the counters and the black fader. The first one stays when the scene changes.
/// <see cref="EnableUI"/> and <see cref="DisableUI"/> mean only the diamond counter; <see cref="UIButtonsController"/> puts it away together with the buttons.
/// </summary>
public sealed class UI : Singleton<UI>
{
    public UIDiamondBar? DiamondsBar { get => field.OrNull(); private set; }
    public UIKeysBar? KeysBar { get => field.OrNull(); private set; }
    public BlackFader? Fader { get => field.OrNull(); private set; }

    /// <summary>The camera that shows the world under the interface.</summary>
    public Camera? Camera { get => field.OrNull() ?? Camera.Main; private set; }

    /// <summary>Where collected keys fly to.</summary>
    public Vector3 FlyTargetPosition => KeysBar?.WorldPosition ?? default;

    /// <summary>The key counter, when the game has keys.</summary>
    UIKeysBar? KeysInUse => Config.NO_KEYS_TEST ? null : KeysBar;

    public static bool IsDisabled => Instance?.DiamondsBar?.IsHidden ?? true;

    protected override void OnCreated()
    {
        base.OnCreated();
        if (Owner.IsDuplicate)
            return;
        DiamondsBar = GetInChildren<UIDiamondBar>(includeInactive: true);
        KeysBar = GetInChildren<UIKeysBar>(includeInactive: true);
        Fader = GetInChildren<BlackFader>(includeInactive: true);
        Owner.Persist();
    }

    public static void EnableUI() => Instance?.DiamondBarSetActive(true);
    public static void DisableUI() => Instance?.DiamondBarSetActive(false);
    public static void DisableKeys() => Instance?.KeysBarSetActive(false, tutorial: false);
    public static void HideImmediately() => Instance?.HideDiamondBarImmediate();
    public static void HideStrictlyImmediately() => Instance?.HideDiamondBarStrictlyImmediate();
    public static void ShowStrictlyImmediately() => Instance?.ShowDiamondBarStrictlyImmediate();

    public void DiamondBarSetActive(bool val)
    {
        if (val)
            DiamondsBar?.Enable();
        else
            DiamondsBar?.Disable(hide: true);
    }

    public void KeysBarSetActive(bool val, bool tutorial)
    {
        if (val)
            KeysInUse?.Enable(tutorial);
        else
            KeysInUse?.Disable(hide: true);
    }

    public void SetCamera(Camera camera) => Camera = camera;

    public void HideDiamondBarImmediate() => DiamondsBar?.HideImmediate();
    public void HideDiamondBarStrictlyImmediate() => DiamondsBar?.HideStrictlyImmediate();
    public void ShowDiamondBarStrictlyImmediate() => DiamondsBar?.ShowStrictlyImmediate();
    [Asleep] public void HideKeyBarImmediate() => KeysInUse?.HideImmediate();
    [Asleep] public void HideKeyBarStrictlyImmediate() => KeysInUse?.HideStrictlyImmediate();
    [Asleep] public void ShowKeyBarStrictlyImmediate() => KeysInUse?.ShowStrictlyImmediate();
}
