namespace Ostrel.Game.Windows;

/// <summary>The parts of the guide's display, each named as its group in the layout.</summary>
[Flags]
public enum GuideHudParts
{
    None = 0,
    WoodAmount = 1 << 0,
    CoinAmount = 1 << 1,
    FishAmount = 1 << 2,
    GemsAmount = 1 << 3,
    StoneAmount = 1 << 4,
    IronAmount = 1 << 5,
    SailorsAmount = 1 << 6,
    Level = 1 << 7,
    Quest = 1 << 8,
    Ship = 1 << 9,
    Map = 1 << 10,
    Home = 1 << 11,
}
