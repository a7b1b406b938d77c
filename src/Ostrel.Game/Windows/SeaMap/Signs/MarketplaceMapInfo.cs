namespace Ostrel.Game.Windows;

/// <summary>The market is always there and always open.</summary>
public sealed class MarketplaceMapInfo : MapLocationInfo<MarketplaceModel>;
