namespace Devari2D;

/// <summary>Values over time, each with the way to the next one.</summary>
internal sealed class KeyFrames<T>(double[] times, T[] values, KeyCurve[] curves)
{
    public double End => times[^1];

    public int Count => times.Length;

    public double TimeOf(int index) => times[index];

    public T this[int index] => values[index];

    /// <summary>The last key at or before the time, -1 before the first.</summary>
    public int IndexAt(double time)
    {
        var low = 0;
        var high = times.Length;
        while (low < high)
        {
            var middle = (low + high) / 2;
            if (times[middle] <= time)
                low = middle + 1;
            else
                high = middle;
        }
        return low - 1;
    }

    /// <summary>How far the value is on its way from this key to the next one.</summary>
    public double ProgressAt(int index, double time)
    {
        if (index + 1 >= times.Length)
            return 0;
        var length = times[index + 1] - times[index];
        return length <= 0 ? 1 : curves[index].At((time - times[index]) / length);
    }
}
