namespace Ostrel.Game.Scenes;

/// <summary>Whether a building or its building site is seen.</summary>
public enum ConstructionState
{
    Normal,
    Construction,
    FadeToNormal,
    FadeToConstruction,
}
