namespace Ostrel.Game.Windows;

/// <summary>An amount that counts up or down to each new value instead of jumping. It begins at 0.</summary>
public sealed class CountingLabel(IHaveText label) : IDisposable
{
    private GTweenStep? _tween;
    private double _shown;
    private double? _written;

    /// <summary>Where the count ends; null before the first.</summary>
    public double? Amount { get; private set; }

    /// <summary>Where the count stands now.</summary>
    public double Shown => _shown;

    /// <param name="text">In the place of the whole number.</param>
    public void Set(double amount, string? text = null)
    {
        GTween.Abort(_tween);
        (Amount, _shown, _written) = (amount, amount, null);
        if (text is null)
            Write(amount);
        else
            label.Text = text;
    }

    public void CountTo(double amount, double seconds = 1)
    {
        if (amount == Amount)
            return;
        GTween.Abort(_tween);
        Amount = amount;
        Write(_shown);
        _tween = GTween.Create(this).Prop<CountingLabel>(static count => count._shown, static (count, value) => count.Write(value), amount, seconds);
    }

    public void Dispose() => GTween.Abort(_tween);

    private void Write(double value)
    {
        _shown = value;
        var whole = Math.Floor(value);
        if (whole == _written)
            return;
        _written = whole;
        label.Text = Utils.FormatNumber(whole);
    }
}
