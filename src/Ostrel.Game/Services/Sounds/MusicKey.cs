namespace Ostrel.Game.Services;

/// <summary>The themes of the scenes, by their definitions.</summary>
public static class MusicKey
{
    public const int City = 1;
    public const int Map = 2;
}
