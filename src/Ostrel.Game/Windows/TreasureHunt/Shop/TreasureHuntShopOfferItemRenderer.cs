namespace Ostrel.Game.Windows;

/// <summary>One of the goods in a slot that holds several.</summary>
public sealed class TreasureHuntShopOfferItemRenderer : PlainRewardRow;
