namespace Ostrel.Game.Models;

/// <summary>Something to do, as far as its text and its picture depend on it.</summary>
public interface IQuestTask
{
    string ProgressType { get; }

    int RequiredProgress { get; }

    /// <summary>The building, ship, material or place that it is about; 0 for any.</summary>
    int ObjectId { get; }
}
