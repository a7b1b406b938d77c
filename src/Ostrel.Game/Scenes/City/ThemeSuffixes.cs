namespace Ostrel.Game.Scenes;

/// <summary>What the names of a theme's files end with; an event may dress only one of the two scenes.</summary>
public sealed record ThemeSuffixes(string City, string Map);
