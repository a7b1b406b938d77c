namespace Ostrel.Game.Definitions;

/// <summary>Something in a scene that the player can tap.</summary>
public interface IInteractable
{
    ObjectType ObjectType { get; }

    /// <summary>Where it is now, in the world of its scene.</summary>
    GRectangle Bounds { get; }
}
