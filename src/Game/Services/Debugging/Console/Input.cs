using Zindlewood.Engine;

namespace Lumoria.Utils.Debug;

/// <summary>The bar with the console's command line.</summary>
public sealed class Input : Component
{
    public required InputField Line { get; init; }

    public void SetActive(bool state)
    {
        Owner.SetActive(state);
        // The tester can type at once, without a tap on the field.
        Line.IsFocused = state;
    }
}
