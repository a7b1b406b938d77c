namespace Ostrel.Game.Scenes;

/// <summary>Something to point at in a scene that has no model for it.</summary>
public interface IPointProvider
{
    /// <summary>In pixels of the stage; null while the thing is not there.</summary>
    GPoint? GetPoint();
}
