namespace Ostrel.Game.Windows;

/// <summary>A lesson cannot go on. It ends, so that the player is not left under its overlay.</summary>
public sealed class GuideStuckException(string message) : Exception(message);
