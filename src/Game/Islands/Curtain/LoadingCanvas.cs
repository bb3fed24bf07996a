using System.Numerics;
using Lumoria;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>
/// Covers the screen with a picture of where the player is going, like a curtain with a round hole that closes, and opens
/// again once the next scene is ready.
/// </summary>
public sealed class LoadingCanvas : Singleton<LoadingCanvas>, IUpdate
{
    const float DisableOverlayTime = 1.5f;

    /// <summary>Width of the hole in an open curtain, in design pixels: more than any screen has from corner to corner.</summary>
    const float OpenWidth = 4000;

    Routine? cachedRoutine;
    Sprite? wayHome;
    Scene? wayFrom;

    public required HoleImage Curtain { get; init; }
    public required CanvasGroup Raycaster { get; init; }
    public required SceneObject Egg { get; init; }
    public required Label Text { get; init; }
    public required TextEffect TextEffect { get; init; }

    public bool IsOverlayPresent { get; private set; }

    /// <summary>Raised once when the curtain covers the whole old scene. If the curtain opens before that, its listeners are dropped.</summary>
    public readonly Signal OnOverlayEnabled = new(once: true);

    /// <summary>True when the curtain has opened, and nothing of it is in sight.</summary>
    public static bool IsOpen => Instance is not { Curtain.Owner.IsActive: true };

    /// <summary>Calls <paramref name="show"/> as soon as the player can see the scene: at once, or when the curtain has opened.</summary>
    public static Routine WhenOpen(Component host, Action show) => host.StartRoutine(ShowWhenOpen(show));

    static IEnumerator<Wait?> ShowWhenOpen(Action show)
    {
        if (!IsOpen)
            yield return Wait.Until(static () => IsOpen);
        show();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        if (Owner.IsDuplicate)
            return;
        Owner.Persist();
        Curtain.HoleWidth = OpenWidth;
        Show(false);
    }

    // Keeps the picture for the way home ready: that is the most frequent way, and the curtain closes at once when it is called.
    public void Update()
    {
        if (IsOverlayPresent)
            return;
        if (wayHome is null || wayFrom != App.Scenes.Active)
            (wayHome, wayFrom) = (App.Resources.Sprite(PictureOf(Island.Home)), App.Scenes.Active);
        App.Pages.Ask(wayHome.Page);
        Egg.Need<SkeletonGraphic>().GetReady();
    }

    /// <param name="targetIsland">Whose picture is shown.</param>
    /// <param name="onOverlaySet">Called once when nothing of the old scene is in sight.</param>
    /// <param name="delay">Seconds until the curtain begins to close.</param>
    /// <returns>False when there is no overlay, or it is up already.</returns>
    public static bool EnableOverlay(Island targetIsland, Action onOverlaySet, float delay) =>
        Instance?.TryEnableOverlay(targetIsland, onOverlaySet, delay) ?? false;

    /// <summary>
    /// Changes the scene once the curtain has closed, or at once where there is none. While the curtain is already closed or
    /// closing for another change, this one is ignored.
    /// </summary>
    public static void ChangeBehind(Island targetIsland, Action change)
    {
        if (Instance is null)
            change();
        else
            EnableOverlay(targetIsland, change, 0);
    }

    public static bool DisableOverlay() => Instance?.TryDisableOverlay() ?? false;

    void Show(bool isShown)
    {
        Raycaster.CatchesTaps = isShown;
        Curtain.Owner.SetActive(isShown);
        Egg.SetActive(isShown);
        TextEffect.CanUpdate = isShown;
        if (!isShown)
            Egg.Place.LocalScale = Text.Place.LocalScale = Vector3.Zero;
    }

    bool TryEnableOverlay(Island targetIsland, Action onOverlaySet, float delay)
    {
        if (IsOverlayPresent)
            return false;
        IsOverlayPresent = true;
        // A signal drops the handlers of a component that is destroyed. This lambda belongs to no component, so the scene changes even if the caller is gone by then.
        OnOverlayEnabled.Add(() => onOverlaySet());
        Stop();
        Show(true);
        Curtain.Sprite = App.Resources.Sprite(PictureOf(targetIsland));
        if (Islands.All.TryGetValue(targetIsland, out var island))
            SoundInterface.GetReady(island.Music);
        cachedRoutine = StartRoutine(Close(delay));
        return true;
    }

    /// <summary>The way home shows the island that the player leaves, the way to the sea map always the home island.</summary>
    string PictureOf(Island target)
    {
        if (target == Island.Home && EnumExtensions.TryParseName(App.Scenes.Active?.Name, out Scenes scene))
            target = EntrancesConfig.GetIslandByScene(scene);
        return (Islands.All.GetValueOrDefault(target) ?? Islands.All[Island.Home]).Curtain;
    }

    void Stop()
    {
        foreach (var thing in new[] { Curtain.Owner, Egg, Text.Owner })
            thing.CancelTweens();
        StopRoutine(cachedRoutine);
    }

    void TweenHole(float width, Ease ease) =>
        Curtain.Owner.TweenValue(Math.Min(Curtain.HoleWidth, Canvas.Of(Owner)!.Owner.Rect.Size.Length()), width, DisableOverlayTime, hole => Curtain.HoleWidth = hole).Ease(ease);

    IEnumerator<Wait?> Close(float delay)
    {
        if (delay > 0)
            yield return Yielder.Wait(delay);
        TweenHole(0, Ease.OutCubic);
        yield return Yielder.Wait(DisableOverlayTime / 2);
        Egg.TweenScale(1, 1).Ease(Ease.OutBack);
        Text.Owner.TweenScale(1, .5f).Ease(Ease.OutBack);
        yield return Yielder.Wait(DisableOverlayTime / 2);
        cachedRoutine = null;
        OnOverlayEnabled.Raise();
    }

    bool TryDisableOverlay()
    {
        // The home island measures its frame rate itself, with what is built there.
        if (App.Scenes.Active?.Name != nameof(Scenes.Home))
            SceneFPSTracker.instance?.StartMeasuring(3);
        if (!IsOverlayPresent)
            return false;
        IsOverlayPresent = false;
        OnOverlayEnabled.Only(null);
        Stop();
        cachedRoutine = StartRoutine(Open());
        return true;
    }

    IEnumerator<Wait?> Open()
    {
        yield return App.Pages.Ready;
        // Until here the player sees only the curtain, and his taps aren't meant for what is behind it.
        Raycaster.CatchesTaps = false;
        Text.Owner.TweenScale(0, .1f).Ease(Ease.OutQuad);
        Egg.TweenScale(0, .5f).Ease(Ease.OutQuad);
        TweenHole(Canvas.Of(Owner)!.Owner.Rect.Size.Length() + 10, Ease.OutQuad);
        yield return Yielder.Wait(DisableOverlayTime);
        Show(false);
        cachedRoutine = null;
    }
}
