/*
 * Opens the quest progress window with the hunt's name, map and end time, which is 0 when there is
 * no time window.
 */
namespace Ostrel.Game.Commands;

public sealed class TreasureHuntOpenQuests : TreasureHuntCommand
{
    protected override void Act() => UI.Show(
        UIView.TreasureHuntProgress, UILayerType.Popup, new TreasureHuntProgressData(Hunt.NameLoc, Hunt.TimeWindow?.EndTime ?? 0, Hunt.CurrentMapDefId));
}

public sealed record TreasureHuntProgressData(string? NameLoc, int EndTime, int MapDefId);
