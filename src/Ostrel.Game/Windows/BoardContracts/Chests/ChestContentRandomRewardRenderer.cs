namespace Ostrel.Game.Windows;

/// <summary>Something that a chest may hold.</summary>
public sealed class ChestContentRandomRewardRenderer : PlainRewardRow;
