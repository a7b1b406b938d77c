namespace Ostrel.Game.Definitions;

/// <summary>What the entries of a list of rewards may say beside kind, id and amount.</summary>
[Flags]
internal enum RewardKeys
{
    None = 0,
    DefId = 1,
    Formula = 2,
    Round = 4,
    Levels = 8,
    BonusAndXp = 16,
    PortalBonus = 32,
}
