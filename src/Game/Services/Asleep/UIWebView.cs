using System.Numerics;
using Lumoria.Logging;
using Zindlewood.Engine;

namespace Lumoria.IABrowser;

/// <summary>Keeps a web page over the place of its object on the screen. There is only one such page at a time.</summary>
[Asleep]
public sealed class UIWebView : Graphic
{
    static readonly PerGame<UIWebView?> Current = new(() => null);

    public readonly Signal<string> OnJsValueReceived = new();

    (int Top, int Bottom, int Left, int Right) margins;

    static UIWebView? currentInstance { get => Current.Value.OrNull(); set => Current.Value = value; }

    static LumoInAppBrowser Browser => LumoInAppBrowser.instance;

    public void SetLink(string _url) => Browser.OpenSubviewUrl(_url);

    public void SetHtml(string _html) => Browser.OpenSubviewHtml(_html);

    protected override void OnEnabled()
    {
        if (currentInstance is not null)
        {
            LumoLogger.LogWarning("Only one instance can be active at the time. Disabling latest...");
            Owner.SetActive(false);
            return;
        }
        currentInstance = this;
        margins = Margins();
        Browser.Show(margins.Top, margins.Bottom, margins.Left, margins.Right);
        Browser.BrowserJSCallbackEvent.Add(value => OnJsValueReceived.Raise(value));
    }

    protected override void OnDisabled()
    {
        if (currentInstance != this)
            return;
        Browser.Hide();
        currentInstance = null;
    }

    /// <summary>Paints nothing; moves the web page here, because the object's place on the screen is known only now.</summary>
    public override void Paint(DrawList list, float alpha)
    {
        var now = Margins();
        if (currentInstance != this || margins == now)
            return;
        margins = now;
        Browser.Resize(now.Top, now.Bottom, now.Left, now.Right);
    }

    /// <summary>Pixels between the edges of the screen and the smallest upright box around the rectangle.</summary>
    (int Top, int Bottom, int Left, int Right) Margins()
    {
        var canvas = Canvas.Of(Owner)!;
        var (min, size, screen) = (Rect.Min, Rect.Size, App.Screen.Size);
        var (low, high) = (screen, Vector2.Zero);
        foreach (var corner in (ReadOnlySpan<Vector2>)[min, min + size, new(min.X + size.X, min.Y), new(min.X, min.Y + size.Y)])
        {
            var world = Rect.ToWorld(new(corner, 0));
            var point = canvas.ToScreenPoint(new(world.X, world.Y));
            (low, high) = (Vector2.Min(low, point), Vector2.Max(high, point));
        }
        return ((int)(screen.Y - high.Y), (int)low.Y, (int)low.X, (int)(screen.X - high.X));
    }
}
