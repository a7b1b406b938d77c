using System.Diagnostics.CodeAnalysis;

namespace Ostrel.Game.Definitions;

/// <summary>
/// Records by id. Draws of captains, the choice of berths and other first matches go through the records in the order
/// of the slots, and the server counts on the same order: where a record lies and how the table grows is part of the rules.
/// </summary>
public sealed class DefinitionMap<T>
    where T : class
{
    private int[] _keys = [];
    private T[] _values = [];
    private bool[] _used = [];
    private int _limit;

    public int Count { get; private set; }

    /// <summary>All records in their order.</summary>
    public Enumerable Values => new(this);

    /// <summary>Adds in file order. A repeated id keeps its slot and takes the later record.</summary>
    public void Add(int id, T value)
    {
        if (Count >= _limit)
            Grow(Math.Max(4, _keys.Length * 2));
        var slot = FindSlot(_used, id, _keys);
        if (!_used[slot])
            Count++;
        (_used[slot], _keys[slot], _values[slot]) = (true, id, value);
    }

    public bool TryGetValue(int id, [MaybeNullWhen(false)] out T value)
    {
        value = null;
        if (Count == 0)
            return false;
        var slot = FindSlot(_used, id, _keys);
        if (!_used[slot])
            return false;
        value = _values[slot];
        return true;
    }

    /// <summary>The slot that holds the id, else the free one where it belongs. Without keys every used slot is passed by.</summary>
    private static int FindSlot(bool[] used, int id, int[]? keys)
    {
        var mask = used.Length - 1;
        var slot = id & mask;
        var step = (((id >> 3) ^ (id << 3)) | 1) & mask;
        while (used[slot] && (keys is null || keys[slot] != id))
            slot = (slot + step) & mask;
        return slot;
    }

    /// <summary>Moves the records in place: one that meets another not moved yet takes its slot and pushes it on.</summary>
    private void Grow(int capacity)
    {
        var waiting = _used;
        var used = new bool[capacity];
        Array.Resize(ref _keys, capacity);
        Array.Resize(ref _values, capacity);
        for (var start = 0; start < waiting.Length; start++)
        {
            var (moving, key, value) = (waiting[start], _keys[start], _values[start]);
            waiting[start] = false;
            while (moving)
            {
                var slot = FindSlot(used, key, null);
                used[slot] = true;
                moving = slot < waiting.Length && waiting[slot];
                if (moving)
                    waiting[slot] = false;
                (_keys[slot], key) = (key, _keys[slot]);
                (_values[slot], value) = (value, _values[slot]);
            }
        }
        _used = used;
        _limit = (int)(capacity * 0.7 + 0.5);
    }

    public readonly struct Enumerable(DefinitionMap<T> map) : IEnumerable<T>
    {
        public Enumerator GetEnumerator() => new(map);

        IEnumerator<T> IEnumerable<T>.GetEnumerator() => GetEnumerator();

        System.Collections.IEnumerator System.Collections.IEnumerable.GetEnumerator() => GetEnumerator();
    }

    public struct Enumerator(DefinitionMap<T> map) : IEnumerator<T>
    {
        private int _slot = -1;

        public readonly T Current => map._values[_slot];

        readonly object System.Collections.IEnumerator.Current => Current;

        public bool MoveNext()
        {
            while (++_slot < map._used.Length)
            {
                if (map._used[_slot])
                    return true;
            }
            return false;
        }

        public void Reset() => _slot = -1;

        public readonly void Dispose()
        {
        }
    }
}
