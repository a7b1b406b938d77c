namespace Ostrel.Game.PreGame;

/// <summary>What an error window says; its button starts the game anew or closes the window.</summary>
public sealed record ErrorScreenData(string Title, string Text, bool ReloadApp = true);
