namespace Ostrel.Game.Definitions;

/// <summary>Definition ids of the factories that have windows and pictures of their own.</summary>
public static class FactoryType
{
    public const int Saw = 3;
    public const int SteelFactory = 4;
    public const int Stone = 5;
    public const int Machinery = 11;
    public const int BigSaw = 13;
    public const int BigStone = 14;
    public const int BigSteel = 15;
}
