namespace Ostrel.Game.Foundation;

/// <summary>An error that the game server answered.</summary>
public sealed class ServerError(string? message, int serverCode) : GameError(message ?? "Generic server error.", serverCode);
