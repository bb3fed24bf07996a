namespace Lumoria.Utils;

/// <summary>A value that tells when it changes; a listener that fails stops nobody.</summary>
public sealed class Observable<T>(T initialValue)
{
    T privateValue = initialValue;

    public event Action<T>? OnValueChanged;

    public T Value
    {
        get => privateValue;
        set
        {
            if (EqualityComparer<T>.Default.Equals(privateValue, value))
                return;
            privateValue = value;
            Listeners.Call(OnValueChanged, value);
        }
    }

    public static implicit operator Observable<T>(T value) => new(value);
}
