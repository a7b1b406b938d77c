namespace Ostrel.Game.Scenes;

/// <summary>The sea with its islands and the ships under way.</summary>
public sealed class MapScreen : BaseScreen;
