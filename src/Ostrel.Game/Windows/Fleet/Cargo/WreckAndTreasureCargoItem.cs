namespace Ostrel.Game.Windows;

/// <summary>One find of a chest.</summary>
public sealed class WreckAndTreasureCargoItem : PlainRewardRow;
