/*
 * Get hands out the object released last, or a new one from the factory when the stack is empty,
 * and Release puts it back. Objects in use are not tracked, so each must be released once: after a
 * second Release, two later Gets would return the same object.
 */
namespace Lumoria.Utils;

/// <summary>Keeps released objects for their next use.</summary>
public sealed class ObjectPool<T> where T : class
{
    const int SmallestCapacity = 4;

    readonly Stack<T> pool;
    readonly Func<T> objectFactory;
    readonly Action<T>? onGet, onRelease;
    readonly int maxCount;

    public ObjectPool(Func<T> _objectFactory, Action<T>? _onGet = null, Action<T>? _onRelease = null, int _initialCapacity = 0, int _maxCount = int.MaxValue)
    {
        ArgumentNullException.ThrowIfNull(_objectFactory);
        (objectFactory, onGet, onRelease, maxCount) = (_objectFactory, _onGet, _onRelease, _maxCount);
        pool = new(_initialCapacity > 0 ? _initialCapacity : SmallestCapacity);
        for (var i = 0; i < _initialCapacity; i++)
            pool.Push(objectFactory());
    }

    public int Count => pool.Count;

    public T Get()
    {
        var item = pool.TryPop(out var released) ? released : objectFactory();
        onGet?.Invoke(item);
        return item;
    }

    public void Release(T _item)
    {
        ArgumentNullException.ThrowIfNull(_item);
        onRelease?.Invoke(_item);
        // At maxCount the object is not kept, though onRelease has already run on it.
        if (pool.Count < maxCount)
            pool.Push(_item);
    }

    public void Clear() => pool.Clear();
}
