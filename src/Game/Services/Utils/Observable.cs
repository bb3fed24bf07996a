/*
 * Holds one value and raises a signal on each assignment that differs from it under the type's
 * default equality.
 */
using Zindlewood.Engine;

namespace Lumoria.Utils;

/// <summary>A value that tells when it changes.</summary>
public sealed class Observable<T>(T initialValue)
{
    T privateValue = initialValue;

    public readonly Signal<T> OnValueChanged = new();

    public T Value
    {
        get => privateValue;
        set
        {
            if (EqualityComparer<T>.Default.Equals(privateValue, value))
                return;
            privateValue = value;
            // Raised after the store, so listeners reading Value get the new one.
            OnValueChanged.Raise(value);
        }
    }

    public static implicit operator Observable<T>(T value) => new(value);
}
