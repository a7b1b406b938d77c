namespace Ostrel.Game.Scenes;

/// <summary>How far the scene of the treasure hunt is with its map; whether it is shown is another matter.</summary>
public enum TreasureHuntState
{
    None,
    Loading,
    Initializing,
    Failed,
    Playing,
}
