/*
 * Stores each entry in a slot, the same index across the parallel arrays for hash, key, value and
 * link. A bucket holds the first slot of its chain, and next leads on to the others. Lookups walk
 * such a chain, while enumeration walks the slots themselves in order. Removed slots form a free
 * list that Insert uses up before it takes new ones or grows the arrays. Each change raises the
 * version, which makes enumerators already under way throw.
 */
using System.Collections;
using System.Diagnostics.CodeAnalysis;

/// <summary>
/// A hash map in plain arrays. Entries come out in the order they went in, until one is removed: the next new entry takes
/// its place.
/// </summary>
public class SerializableDictionary<TKey, TValue> : IDictionary<TKey, TValue>, IReadOnlyDictionary<TKey, TValue> where TKey : notnull
{
    /// <summary>
    /// Marks a removed slot in hashCodes. Stored hashes have their sign bit cleared, so a negative
    /// one can't belong to an entry.
    /// </summary>
    const int FreeSlot = -1;
    const int SignBitOff = 0x7FFFFFFF;

    readonly IEqualityComparer<TKey> comparer;
    /// <summary>
    /// The first slot of each chain, or -1 for an empty one.
    /// </summary>
    int[] buckets = [];
    int[] hashCodes = [];
    /// <summary>
    /// The following slot in the same chain or, for a removed slot, in the free list; -1 ends both.
    /// </summary>
    int[] next = [];
    TKey[] keys = [];
    TValue[] values = [];

    // Slots ever taken from the end of the arrays, removed ones included.
    int taken;
    int version;
    int freeList = -1;
    int freeCount;

    public SerializableDictionary() : this(0) { }

    public SerializableDictionary(IEqualityComparer<TKey>? comparer) : this(0, comparer) { }

    public SerializableDictionary(int capacity, IEqualityComparer<TKey>? comparer = null)
    {
        ArgumentOutOfRangeException.ThrowIfNegative(capacity);
        this.comparer = comparer ?? EqualityComparer<TKey>.Default;
        Resize(PrimeHelper.GetPrime(capacity));
    }

    /// <summary>
    /// The null check sits in the constructor call because Count is read there, before the body
    /// runs. Keys that the given comparer holds equal make Add throw.
    /// </summary>
    public SerializableDictionary(IDictionary<TKey, TValue> dictionary, IEqualityComparer<TKey>? comparer = null)
        : this(dictionary?.Count ?? throw new ArgumentNullException(nameof(dictionary)), comparer)
    {
        foreach (var (key, value) in dictionary)
            Add(key, value);
    }

    public int Count => taken - freeCount;
    public int Capacity => buckets.Length;
    public bool IsReadOnly => false;

    /// <summary>A copy of the keys as they are now.</summary>
    public ICollection<TKey> Keys => this.Select(pair => pair.Key).ToArray();

    /// <summary>A copy of the values as they are now.</summary>
    public ICollection<TValue> Values => this.Select(pair => pair.Value).ToArray();
    IEnumerable<TKey> IReadOnlyDictionary<TKey, TValue>.Keys => Keys;
    IEnumerable<TValue> IReadOnlyDictionary<TKey, TValue>.Values => Values;

    /// <summary>
    /// Built anew on each read, so changes to the result don't come back here.
    /// </summary>
    public Dictionary<TKey, TValue> AsDictionary => new(this);

    public TValue this[TKey key]
    {
        get => FindIndex(key) is >= 0 and var slot ? values[slot] : throw new KeyNotFoundException(key.ToString());
        set => Insert(key, value, false);
    }

    /// <summary>
    /// Only reads: a missing key gives the default without being added.
    /// </summary>
    public TValue this[TKey key, TValue defaultValue] => FindIndex(key) is >= 0 and var slot ? values[slot] : defaultValue;

    public void Add(TKey key, TValue value) => Insert(key, value, true);

    public void Add(KeyValuePair<TKey, TValue> pair) => Insert(pair.Key, pair.Value, true);

    public bool ContainsKey(TKey key) => FindIndex(key) >= 0;

    public bool ContainsValue(TValue value) => this.Any(pair => EqualityComparer<TValue>.Default.Equals(pair.Value, value));

    public bool Contains(KeyValuePair<TKey, TValue> pair) =>
        TryGetValue(pair.Key, out var value) && EqualityComparer<TValue>.Default.Equals(value, pair.Value);

    public bool TryGetValue(TKey key, [MaybeNullWhen(false)] out TValue value)
    {
        var slot = FindIndex(key);
        value = slot >= 0 ? values[slot] : default;
        return slot >= 0;
    }

    public bool Remove(TKey key)
    {
        var hash = comparer.GetHashCode(key) & SignBitOff;
        // The link is a reference to the array element that leads to the current slot, be it the
        // bucket or the previous entry's next. Writing to it takes the slot out of the chain
        // without a search for its predecessor.
        ref var link = ref buckets[hash % buckets.Length];
        while (link >= 0)
        {
            var slot = link;
            if (hashCodes[slot] == hash && comparer.Equals(keys[slot], key))
            {
                // The chain has to be closed before next[slot] is reused for the free list, or the
                // rest of the chain would be lost.
                link = next[slot];
                hashCodes[slot] = FreeSlot;
                next[slot] = freeList;
                (keys[slot], values[slot]) = (default!, default!);
                freeList = slot;
                freeCount++;
                version++;
                return true;
            }
            link = ref next[slot];
        }
        return false;
    }

    public bool Remove(KeyValuePair<TKey, TValue> pair) => Remove(pair.Key);

    public void Clear()
    {
        if (taken == 0)
            return;
        // Filled with -1, not zeros, since 0 is a valid slot. The arrays keep their size.
        Array.Fill(buckets, -1);
        Array.Clear(hashCodes, 0, taken);
        Array.Clear(next, 0, taken);
        Array.Clear(keys, 0, taken);
        Array.Clear(values, 0, taken);
        (freeList, freeCount, taken) = (-1, 0, 0);
        version++;
    }

    public void CopyTo(KeyValuePair<TKey, TValue>[] array, int index)
    {
        ArgumentNullException.ThrowIfNull(array);
        if (index < 0 || index > array.Length)
            throw new ArgumentOutOfRangeException(nameof(index), $"index = {index} array.Length = {array.Length}");
        if (array.Length - index < Count)
            throw new ArgumentException($"The number of elements in the dictionary ({Count}) is greater than the available space from index to the end of the destination array {array.Length}.");
        foreach (var pair in this)
            array[index++] = pair;
    }

    public Enumerator GetEnumerator() => new(this);

    IEnumerator<KeyValuePair<TKey, TValue>> IEnumerable<KeyValuePair<TKey, TValue>>.GetEnumerator() => GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    int FindIndex(TKey key)
    {
        var hash = comparer.GetHashCode(key) & SignBitOff;
        for (var slot = buckets[hash % buckets.Length]; slot >= 0; slot = next[slot])
            if (hashCodes[slot] == hash && comparer.Equals(keys[slot], key))
                return slot;
        return -1;
    }

    void Insert(TKey key, TValue value, bool add)
    {
        if (FindIndex(key) is >= 0 and var present)
        {
            if (add)
                throw new ArgumentException($"Key already exists: {key}");
            // Replacing a value counts as a change too, so doing it inside a foreach over this map
            // makes the next step throw.
            values[present] = value;
            version++;
            return;
        }
        int slot;
        if (freeCount > 0)
        {
            // The slot removed last is reused first. With A, B and C in slots 0 to 2, removing B
            // and adding D puts D in slot 1, and enumeration gives A, D, C.
            slot = freeList;
            freeList = next[slot];
            freeCount--;
        }
        else
        {
            if (taken == buckets.Length)
                Resize(PrimeHelper.ExpandPrime(taken));
            slot = taken++;
        }
        (keys[slot], values[slot]) = (key, value);
        // Set after any resize and before Link, which picks the bucket from this hash and the
        // present number of buckets.
        hashCodes[slot] = comparer.GetHashCode(key) & SignBitOff;
        Link(slot);
        version++;
    }

    void Link(int slot)
    {
        // New entries go to the head of their chain. With 7 buckets, hashes 3 and 10 share bucket
        // 3, and the later one is found first.
        ref var head = ref buckets[hashCodes[slot] % buckets.Length];
        next[slot] = head;
        head = slot;
    }

    // Only reached with every slot in use, so all of them are linked again.
    void Resize(int size)
    {
        buckets = new int[size];
        Array.Fill(buckets, -1);
        Array.Resize(ref hashCodes, size);
        Array.Resize(ref next, size);
        Array.Resize(ref keys, size);
        Array.Resize(ref values, size);
        for (var slot = 0; slot < taken; slot++)
            Link(slot);
    }

    public struct Enumerator(SerializableDictionary<TKey, TValue> dictionary) : IEnumerator<KeyValuePair<TKey, TValue>>
    {
        /// <summary>
        /// Taken when the enumerator is made; MoveNext and Reset compare it with the map's version.
        /// </summary>
        readonly int version = dictionary.version;
        int index;

        public KeyValuePair<TKey, TValue> Current { get; private set; }
        readonly object IEnumerator.Current => Current;

        public bool MoveNext()
        {
            CheckVersion();
            while (index < dictionary.taken)
            {
                var slot = index++;
                // Skips removed slots, which stay below taken until they are reused.
                if (dictionary.hashCodes[slot] < 0)
                    continue;
                Current = new(dictionary.keys[slot], dictionary.values[slot]);
                return true;
            }
            Current = default;
            return false;
        }

        public void Reset()
        {
            CheckVersion();
            index = 0;
            Current = default;
        }

        public readonly void Dispose() { }

        readonly void CheckVersion()
        {
            if (version != dictionary.version)
                throw new InvalidOperationException($"Enumerator version {version} != Dictionary version {dictionary.version}");
        }
    }
}
