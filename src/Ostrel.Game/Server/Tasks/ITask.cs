namespace Ostrel.Game.Server;

/// <summary>One action of the player as the server hears of it.</summary>
public interface ITask
{
    string Action { get; }

    /// <summary>Server time in whole seconds at which the task was queued.</summary>
    double Timestamp { get; set; }

    /// <summary>The arguments as JSON without the braces around them; empty when there are none.</summary>
    string DataAsString();

    /// <summary>Whether a task queued right after this one may be folded into it.</summary>
    bool CanBeMerged(ITask next);

    void Merge(ITask next);
}
