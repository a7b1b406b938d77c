namespace Ostrel.Game.Definitions;

/// <summary>A file of the game data is no JSON; the message names it.</summary>
public sealed class DefinitionsLoadException(string fileName, Exception cause)
    : Exception($"Definitions file \"{fileName}\" cannot be read: {cause.Message}", cause);
