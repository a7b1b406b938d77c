namespace Ostrel.Game.Foundation;

/// <summary>Where the remote log is sent, and whether a record is the whole body or one form field among others.</summary>
public sealed record LogEndpoint(string? Url, bool SendAsRawPost);
