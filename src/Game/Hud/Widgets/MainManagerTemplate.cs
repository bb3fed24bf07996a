/*
 * Builds the banner under a canvas of its own and puts the components that drive it on the root.
 * GlobalMessage switches only that canvas off and on, so the root stays out of it.
 */
using System.Numerics;
using Zindle;
using Zindlewood.Engine;

/// <summary>The message banner at the top of the screen.</summary>
public sealed class MainManagerTemplate : Template
{
    public override string Name => "MainManager";
    public override bool OnCanvas => true;

    public override void Compose(SceneObject root)
    {
        var canvas = root.AddChild("canvas");
        canvas.Add(new Canvas { SortingOrder = CanvasOrder.Messages, CatchesTaps = false });
        var banner = canvas.AddFrame("ui/panel-soft", new(560, 110), new(0, -110), new(.5f, 1));
        // GlobalMessage tweens the scale to 1 and back to 0 without setting a start, so the first
        // message grows out of nothing only because the banner begins at zero.
        banner.Place.LocalScale = Vector3.Zero;
        var text = banner.Owner.AddText("", 34, default, new(480, 80));
        var message = root.Add(new GlobalMessage { Text = text, Content = banner.Owner, ContentCanvas = canvas });
        root.Add(new NotificationInitializer());
        root.Add(new DressupOpenedCountTracker());
        root.Add(new MainManager { GlobalMessage = message });
        root.Add(new UnsavedNotice { Banner = message });
    }
}
