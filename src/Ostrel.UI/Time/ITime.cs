namespace Ostrel.UI;

public interface ITime
{
    int GetElapsedTimeInMs();

    /// <summary>Milliseconds since the Unix epoch, UTC.</summary>
    double GetTimestamp();
}
