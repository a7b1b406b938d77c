namespace Ostrel.Game.Foundation;

/// <summary>Shows how far the start has come.</summary>
public interface IShowSequence
{
    void MaxValue(int total);

    void SetValue(int value);

    void Stop();
}
