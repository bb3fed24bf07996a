using Zindlewood.Engine;

namespace Lumoria;

/// <summary>Holds the one live component of its kind, for as long as it lives.</summary>
sealed class LiveInstance<T> where T : Component
{
    readonly PerGame<T?> live = new(() => null);

    public T? Value => App.Running is null ? null : live.Value.OrNull();

    /// <summary>False when another one lives already.</summary>
    public bool Claim(T component)
    {
        if (Value is not null)
            return false;
        live.Value = component;
        return true;
    }
}
