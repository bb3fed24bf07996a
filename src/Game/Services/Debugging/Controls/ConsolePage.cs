using System.Numerics;
using Zindlewood.Engine;

namespace Lumoria.Utils.Debug;

/// <summary>The layout of a tab: a row of tools that stays, and below it a list that scrolls.</summary>
public sealed class ConsolePage : Component, ILateUpdate
{
    const float Margin = 12, Gap = 10;

    /// <summary>Design pixels. A list that is scrolled as close as this to its end follows new rows.</summary>
    const float EndZone = 40;

    public required SceneObject Tools { get; init; }
    public required SceneObject List { get; init; }
    public required ScrollView Scroll { get; init; }

    public bool IsAtEnd => Scroll.Range.Y - Scroll.Offset.Y <= EndZone;

    protected override void OnEnabled() => LateUpdate();

    public void LateUpdate()
    {
        var room = Owner.Rect.Size - new Vector2(2 * Margin);
        Tools.Need<Arrangement>().Fit(room.X);
        var used = Tools.Children.Count > 0 ? Tools.Rect.Size.Y + Gap : 0;
        Scroll.Owner.Rect.SizeDelta = room - new Vector2(0, used);
        List.Need<Arrangement>().Fit(room.X);
    }

    public void ShowEnd()
    {
        LateUpdate();
        Scroll.Stop();
        Scroll.Offset = Scroll.Range;
    }

    public static ConsolePage AddTo(SceneObject root)
    {
        root.Add(new Image { Tint = ConsoleControls.Curtain });
        var tools = root.AddRow("Tools");
        tools.Rect.Anchor = tools.Rect.Pivot = new(0, 1);
        tools.Rect.AnchoredPosition = new(Margin, -Margin);
        var window = root.AddChild("Window");
        window.Rect.Anchor = window.Rect.Pivot = Vector2.Zero;
        window.Rect.AnchoredPosition = new(Margin);
        // Without a picture, the list could be scrolled only on its rows, not between them.
        window.Add(new Image { Tint = Tint.Clear });
        window.Add<RectMask>();
        var list = window.AddColumn("List");
        return root.Add(new ConsolePage { Tools = tools, List = list, Scroll = window.Add(new ScrollView { Content = list }) });
    }
}

/// <summary>A tab of the testers' console. Each tab fills its page with tools and rows, and adds the component that works with them.</summary>
public abstract class ConsoleTab : Template
{
    public sealed override bool OnCanvas => true;

    /// <summary>The picture on the tab's button.</summary>
    public abstract string Picture { get; }

    public sealed override void Compose(SceneObject root) => Fill(root, ConsolePage.AddTo(root));

    protected abstract void Fill(SceneObject root, ConsolePage page);
}
