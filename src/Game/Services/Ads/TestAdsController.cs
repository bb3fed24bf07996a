using Zindlewood.Engine;

namespace Lumoria;

/// <summary>Puts the page of the practice ads on the screen and takes it away again.</summary>
public sealed class TestAdsController : Component
{
    static readonly LiveInstance<TestAdsController> Live = new();

    public static TestAdsController? instance => Live.Value;

    public required TestAdsPage test_ad_prefab { get; init; }

    /// <summary>A panel ad has been asked for; the practice ads have no picture for one.</summary>
    public bool showPanel { get; private set; }

    Action<bool>? close_callback;

    SceneObject? Page { get => field.OrNull(); set; }

    protected override void OnCreated()
    {
        if (!Live.Claim(this))
            Destroy();
    }

    /// <summary>The page has been watched to its end and waits to be closed.</summary>
    public bool HasEnded => Page?.Need<TestAdsReferences>().DoneButton.Owner.IsActive == true;

    /// <summary>Sets what is called when the page is closed: with true if it was watched to its end.</summary>
    public void SetCloseCallback(Action<bool> callback) => close_callback = callback;

    public void ShowPanelAd() => showPanel = true;

    public void HidePanelAd() => showPanel = false;

    public void ShowAd(string ad_type, string ad_location)
    {
        TakeDown();
        // As a child of this object, the page survives a change of scene.
        Page = App.World.Spawn(test_ad_prefab, Owner);
        Page.Need<TestAdsReferences>().Fill(ad_type, ad_location, CloseAd);
    }

    public void CloseAd(bool completed)
    {
        if (Page is null)
            return;
        TakeDown();
        close_callback?.Invoke(completed);
    }

    /// <summary>Removes the page without calling the close callback.</summary>
    public void TakeDown()
    {
        Page?.Destroy();
        Page = null;
    }
}
