namespace Ostrel.Game.Scenes;

/// <summary>The clouds close over all that has been uncovered, or open again.</summary>
public sealed class FogAnimation
{
    /// <summary>Seconds.</summary>
    public const double Duration = 1;

    private double _elapsed = Duration;
    private bool _showingLand = true;

    public bool Active => _elapsed < Duration;

    /// <summary>Of the clouds over uncovered tiles.</summary>
    public double Alpha => _showingLand ? 1 - _elapsed / Duration : _elapsed / Duration;

    public void SetIsShowingLand(bool value) => (_showingLand, _elapsed) = (value, 0);

    public void MoveForward(double delta) => _elapsed = Math.Min(_elapsed + delta, Duration);

    public void Finish() => _elapsed = Duration;
}
