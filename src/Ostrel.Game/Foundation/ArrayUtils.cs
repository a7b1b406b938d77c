namespace Ostrel.Game.Foundation;

public static class ArrayUtils
{
    /// <summary>
    /// Sorts in place and keeps the order of equals. The difference is cut to a whole number, so less than 1 counts as
    /// equal. A comparer that contradicts itself gives some order, never an error.
    /// </summary>
    public static void Sort<T>(IList<T> list, Func<T, T, double> compare)
    {
        var from = list.ToArray();
        var to = new T[from.Length];
        for (var width = 1; width < from.Length; width *= 2)
        {
            for (var start = 0; start < from.Length; start += 2 * width)
                Merge(from, to, start, Math.Min(start + width, from.Length), Math.Min(start + 2 * width, from.Length), compare);
            (from, to) = (to, from);
        }
        for (var i = 0; i < from.Length; i++)
            list[i] = from[i];
    }

    /// <summary>Any of the items, on which nobody else has to agree.</summary>
    public static T GetRandomItem<T>(IReadOnlyList<T> items) => items[Random.Shared.Next(items.Count)];

    private static void Merge<T>(T[] from, T[] to, int start, int middle, int end, Func<T, T, double> compare)
    {
        var (left, right) = (start, middle);
        for (var i = start; i < end; i++)
        {
            var takeLeft = left < middle && (right >= end || (int)compare(from[left], from[right]) <= 0);
            to[i] = takeLeft ? from[left++] : from[right++];
        }
    }
}
