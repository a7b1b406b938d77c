namespace Ostrel.Tests;

/// <summary>The game did something wrong, or the player could not do what the story tells.</summary>
public sealed class StoryFailure(string fault, IEnumerable<string> lastActions, Exception? cause = null)
    : Exception($"{fault}\nThe last actions:\n  {string.Join("\n  ", lastActions)}", cause)
{
    public string Fault { get; } = fault;
}
