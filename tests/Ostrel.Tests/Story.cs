namespace Ostrel.Tests;

/// <summary>Tests that play the whole game. A process has room for one game, so they run one after the other.</summary>
[Collection(nameof(Story))]
public abstract class Story
{
    /// <summary>Without the club's ship, which lies at the quay on show from level 8.</summary>
    protected static List<ShipModel> OwnShips => GameContext.VesselsModel.GetShips().FindAll(static ship => !ship.IsSubscription);

    protected static List<ShipModel> ShipsInService => OwnShips.FindAll(static ship => ship.IsActive);

    protected static GamePlayer Play(City city) => GamePlayer.Play(city);
}

[CollectionDefinition(nameof(Story), DisableParallelization = true)]
public sealed class StoryCollection;
