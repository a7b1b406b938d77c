namespace Ostrel.Game.Windows;

/// <summary>One amount at the top of the display: it counts to each new value, and its icon bumps.</summary>
internal sealed class HudCounter(Label label, Image icon) : IDisposable
{
    /// <summary>More has no room: it is written short, and whole in the tooltip.</summary>
    private const double LargestWhole = 99999;
    private const double BumpScale = 1.3;
    private const double BumpSeconds = 0.15;

    private readonly CountingLabel _count = new(label);
    private GTweenStep? _bump;

    /// <summary>The value that is shown or counted to; null before the first.</summary>
    public double? Amount => _count.Amount;

    public void Update(double amount, bool bump, bool count = true)
    {
        if (amount == _count.Amount)
            return;
        if (amount > LargestWhole)
            _count.Set(amount, Utils.FormatNumberKMBT(Math.Floor(amount)));
        else if (count)
            _count.CountTo(amount);
        else
            _count.Set(amount);
        if (!bump)
            return;
        GTween.Abort(_bump);
        _bump = Scale(Scale(GTween.Create(icon.AnimationData), BumpScale, null).Then(), 1, GBack.EaseOut);
    }

    public void Dispose()
    {
        _count.Dispose();
        GTween.Abort(_bump);
    }

    private static GTweenStep Scale(GTweenStep step, double to, Ease? ease) => step.Prop<UIAnimationData>(
        static data => data.ScaleX, static (data, value) => data.ScaleX = data.ScaleY = value, to, BumpSeconds, ease: ease);
}
