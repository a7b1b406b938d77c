namespace Ostrel.Game.Models;

/// <summary>A pack as its buyer gets it.</summary>
public interface ISpecialPackVO : IPurchaseable
{
    string? Picture { get; }

    string? NameLoc { get; }

    /// <summary>The level that its ship is made for.</summary>
    int PlayerLevel { get; }

    RewardDefinition? GetRewardShip();

    int GetRewardGems(bool isPortal);
}
