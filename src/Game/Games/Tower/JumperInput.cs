using Zindlewood.Engine;

namespace Zindle;

/// <summary>Half of the screen: a press there asks for a jump to that side.</summary>
public sealed class JumperInput : Component, IPointerDown
{
    public required ScreenPosition XAxisDirection { get; init; }

    public static readonly Signal<ScreenPosition> OnInputReceived = new(isStatic: true);

    public void OnPointerDown(PointerEvent finger) => OnInputReceived.Raise(XAxisDirection);
}

/// <summary>A tap that waits for its jump.</summary>
public sealed record JumperClick(ScreenPosition Direction);
