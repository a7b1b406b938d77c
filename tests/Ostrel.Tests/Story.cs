namespace Ostrel.Tests;

/// <summary>Tests that play the whole game. A process has room for one game, so they run one after the other.</summary>
[Collection(nameof(Story))]
public abstract class Story
{
    protected static GamePlayer Play(City city) => GamePlayer.Play(city);
}

[CollectionDefinition(nameof(Story), DisableParallelization = true)]
public sealed class StoryCollection;
