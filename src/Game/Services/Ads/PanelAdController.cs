using Lumoria;
using Lumoria.Utils.Debug;
using Zindlewood.Engine;

/// <summary>Keeps a small panel with an ad on the screen while its scene is open, as soon as there is one.</summary>
public sealed class PanelAdController : Component, IUpdate
{
    public const int STATE_DISABLED = 0;
    public const int STATE_WAITING = 1;
    public const int STATE_SHOWING = 2;

    public bool animationOnClose;
    public bool autoShow = true;
    public bool autoClose = true;
    bool printLogs;

    public int state { get; private set; }

    protected override void OnStarted()
    {
        if (autoShow && state == STATE_DISABLED)
            Show();
        printLogs = SDKDebug.IsServiceInTestMode(SDKDebug.ServiceName.LumoAds);
    }

    /// <summary>Shows the panel, or goes on asking until there is one.</summary>
    public void Show()
    {
        Print("PanelAdController.Show");
        if (state == STATE_SHOWING)
            return;
        state = AdServices.CanShowAd(AdLocation.KEYWORD_START_PANEL) ? STATE_SHOWING : STATE_WAITING;
        // Networks don't report the end of a panel ad; it stays until it is hidden.
        if (state == STATE_SHOWING)
            AdServices.ShowAd(AdLocation.KEYWORD_START_PANEL);
    }

    public void Update()
    {
        if (state == STATE_WAITING)
            Show();
    }

    public void Hide()
    {
        Print("PanelAdController.Hide");
        AdServices.HidePanelAd(animationOnClose);
        state = STATE_DISABLED;
    }

    protected override void OnDestroyed()
    {
        if (autoClose)
            Hide();
    }

    void Print(string message)
    {
        if (printLogs)
            Log.Info(message);
    }
}
