using Zindlewood.Engine;

namespace Lumoria.Utils.Debug;

/// <summary>A hidden place on the screen that counts how often it was pressed in a row. The game below gets every press as well.</summary>
public sealed class ActionButton : Component, IUpdate
{
    static readonly PerGame<int> Current = new(static () => 0);

    public static int ActionCounted { get => Current.Value; set => Current.Value = value; }

    public static void Reset() => ActionCounted = 0;

    protected override void OnStarted() => Reset();

    public void Update()
    {
        if (App.Pointer.WentDown)
            ActionCounted = Owner.Rect.Contains(App.Canvases.ToCanvas(Owner, App.Pointer.Position)) ? ActionCounted + 1 : 0;
    }
}
