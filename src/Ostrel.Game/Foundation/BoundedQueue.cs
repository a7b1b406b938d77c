namespace Ostrel.Game.Foundation;

/// <summary>A queue of a fixed length, which takes nothing while it is full.</summary>
public sealed class BoundedQueue<T>(int capacity)
    where T : class
{
    private readonly Queue<T> _items = new(capacity);

    public bool IsFull => _items.Count == capacity;

    public bool IsEmpty => _items.Count == 0;

    public void Enqueue(T value)
    {
        if (!IsFull)
            _items.Enqueue(value);
    }

    public T? Dequeue() => IsEmpty ? null : _items.Dequeue();

    public T? Peek() => IsEmpty ? null : _items.Peek();
}
