namespace Ostrel.Game.Models;

/// <summary>Something that earns points. It reads like the task of a quest.</summary>
/// <param name="RequiredProgress">The points that it earns each time.</param>
public sealed record ChallengeActionData(string ProgressType, int ObjectId, int RequiredProgress) : IQuestTask;
