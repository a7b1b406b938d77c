namespace Ostrel.Server;

/// <param name="Number">Sessions count up: a smaller number than the player's current one is a replaced session.</param>
internal sealed record PlayerSession(long Number, int PlayerId, string Id);
