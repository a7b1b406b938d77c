namespace Ostrel.Game.Windows;

/// <summary>Crew, hold and berths of a ship, now and at its last level, in those of the controls that the layout has.</summary>
public sealed class ShipStats(IView view) : ViewPart(view)
{
    private const int FullBar = 100;

    [Component] private IHaveText? lblTax, lblTaxMax, lblCapacity, lblCapacityMax, lblSlotUsage;
    [Component] private ProgressBar? pbarTax, pbarCapacity;

    /// <summary>The highest figures stand in brackets instead of filling the layout's own text, "max 14".</summary>
    public bool InBrackets { get; init; }

    /// <summary>A ship as it is bought or won. Level 0 stands for the player's own.</summary>
    public void Show(ShipDefinition ship, int playerLevel = 0)
    {
        var player = GameContext.PlayerFigures;
        Show(
            ship.GetSailors(ship.StartLevel, playerLevel, player),
            ship.GetSailors(ship.TotalLevels, playerLevel, player),
            ship.GetCapacity(ship.StartLevel, playerLevel, player),
            ship.GetCapacity(ship.TotalLevels, playerLevel, player),
            ship.SlotUsage);
    }

    public void Show(int tax, int taxMax, int capacity, int capacityMax, int slotUsage)
    {
        Show(lblTax, lblTaxMax, pbarTax, tax, taxMax);
        Show(lblCapacity, lblCapacityMax, pbarCapacity, capacity, capacityMax);
        lblSlotUsage?.Text = UIText.Of(slotUsage);
    }

    private void Show(IHaveText? label, IHaveText? maxLabel, ProgressBar? bar, int value, int max)
    {
        label?.Text = Utils.FormatNumber(value);
        if (InBrackets)
            maxLabel?.Text = $"({Utils.FormatNumber(max)})";
        else
            View.Fill(maxLabel, max);
        if (bar is not null)
            (bar.Min, bar.Max, bar.Value) = (0, FullBar, max > 0 ? NumberUtils.Round(FullBar * (double)value / max) : 0);
    }
}
