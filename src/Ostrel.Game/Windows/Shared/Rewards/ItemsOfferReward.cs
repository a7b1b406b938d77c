namespace Ostrel.Game.Windows;

/// <summary>The card of a reward that was drawn for a level of the player, which is the list's context.</summary>
public sealed class ItemsOfferReward : RewardRow
{
    protected override void ShowFigures(ShipDefinition ship) =>
        new ShipStats(View) { InBrackets = true }.Show(ship, Context as int? ?? 0);
}
