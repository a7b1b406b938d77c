/*
 * Offers to end a building's running work for gems. Begin selects and follows the building and
 * sets up a repeated redraw; Draw refreshes the price and closes the bubble once it falls below 1.
 * A press leads through GemPurchase to ProductionRules.Speedup.
 */
namespace Ostrel.Game.Windows;

/// <summary>Under a busy building, in the place of its menu: the gems for which the work ends at once.</summary>
public abstract class SpeedUpBubble(string whileState) : BuildingBubble<BuildingModel>
{
    [Component] private Label? lblName;
    [Component] private IHaveText lblAmount = null!;
    [Component] private Button btnSpeedUp = null!;
    [Component] private IBaseControl grpMain = null!;

    private int Cost => Started ? ProductionRules.SpeedupCost(Data) : 0;

    protected override void Begin(BuildingModel building)
    {
        building.IsSelected = true;
        lblName?.Text = building.IsRuin ? building.NameLoc.Localized() : "SPLOG018".Localized(building.NameLoc.Localized(), building.Level);
        Follow(building, whileState);
        MapTrigger(Redraw, 1, repeat: true);
        MapButton(btnSpeedUp, SpeedUp);
        MapSignal(GameContext.CityScreen!.OnCameraUpdate, (_, _, _) => MainHUDControl.KeepBelowCounters(View, grpMain));
    }

    protected override void Draw(BuildingModel building)
    {
        if (Cost < 1)
            Close();
        else
            lblAmount.Text = Utils.FormatNumber(Cost);
        MainHUDControl.KeepBelowCounters(View, grpMain);
    }

    /// <summary>
    /// The selection made in Begin must not outlast the bubble; Data is touched only if there is
    /// some.
    /// </summary>
    protected override void OnClosing()
    {
        if (HasData)
            Data.IsSelected = false;
    }

    /// <summary>
    /// The price goes in as a function, because the work goes on while the player is asked; Speedup
    /// gets the gems that GemPurchase hands back.
    /// </summary>
    private void SpeedUp() =>
        GemPurchase.Ask(GemPurchase.NoMoreWaiting(Data.NameLoc), Id.ModelName, () => Cost, gems => ProductionRules.Speedup(Data, gems), sound: FxKey.SpeedUp);
}
