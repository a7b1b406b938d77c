/*
 * Draws an upgradeable source in the newer flow, with stock, level progress and reward. Begin
 * creates the two parts and sets what stays the same for the place; Draw then takes the load once
 * and hands it to the stock and to ShowLevel, so that both show the same trip. Once a reward video
 * has started, Draw leaves the window alone until BeginAnew drops the offer.
 */
namespace Ostrel.Game.Windows;

/// <summary>A source that rises in level, in the newer flow.</summary>
public sealed class UpgradeableSendShip2 : BaseSourceSendShip2<UpgradeableModel, UpgradeableErrand>
{
    private StockView _stock = null!;
    private SourceLevelReward _reward = null!;

    [Component] private Label lblLevelValue = null!, lblToLevelValue = null!, lblBonus = null!, lblProfit = null!;
    [Component] private Label? lblLevelProgress, lblLevelXp;
    [Component] private ProgressBar? pbLevel, pbLevelShip;
    [Component] private Image imgMaterial = null!, imgMaterialBig = null!;

    protected override UpgradeableErrand CreateErrand(UpgradeableModel place) => new(place, olderFlow: false);

    protected override void Begin(UpgradeableErrand errand)
    {
        base.Begin(errand);
        _stock = new StockView(this);
        _reward = Own(new SourceLevelReward(View, () => Errand));
        imgMaterial.Picture.ShowMaterial(Data.MaterialId);
        imgMaterialBig.Picture.ShowMaterial(Data.MaterialId);
        View.CurrentState = Data.GivesCommodity ? "IS_COMMODITY" : "NOT_COMMODITY";
    }

    protected override void BeginAnew()
    {
        // Forgetting the video makes HoldsTheWindow false again. Without it, Draw would go on
        // returning early for the next errand once a video had been started.
        _reward.Forget();
        base.BeginAnew();
    }

    protected override void Draw(UpgradeableErrand errand)
    {
        if (_reward.HoldsTheWindow)
            return;
        base.Draw(errand);
        var load = errand.Load;
        // A place below its last level is LIMITED; at the last level it depends on Depletable
        // whether it is used up or goes on without end.
        View.CurrentState = !Data.IsLastLevel() ? "LIMITED" : Data.Depletable ? "DEPLETED" : "UNLIMITED";
        _stock.Show(Data.MaterialId, errand.OnTheWay, errand.Storage, load);
        ShowLevel(errand, load);
        View.Fill(lblProfit, Utils.FormatNumber(load.Total));
        View.Fill(lblBonus, Data.MaterialKoef, Utils.CreateTimeString(0, errand.TravelTime));
        _reward.ShowNextLevel();
        if (errand.Stage == Stage.ToClaim)
            _reward.Show();
    }

    /// <summary>
    /// An unlimited errand has no goal to measure against, so only the two level labels are written
    /// and the progress controls stay untouched.
    /// </summary>
    private void ShowLevel(UpgradeableErrand errand, Load load)
    {
        lblLevelValue.Text = UIText.Of(Data.Level);
        lblToLevelValue.Text = errand.IsUnlimited ? "DST037".Localized() : Utils.FormatNumber(errand.Remaining);
        if (errand.IsUnlimited)
            return;
        // At least 1, since it is the divisor for both bars below.
        var goal = Math.Max(1, Data.GoalProgress);
        // Progress beyond the goal counts as the goal, so pbLevel ends at its Max.
        var covered = Math.Min(goal, Data.CurrentProgress());
        View.Fill(lblLevelProgress, Utils.FormatNumber(covered), Utils.FormatNumber(goal));
        View.Fill(lblLevelXp, Utils.FormatNumber(errand.XpReward));
        pbLevel?.Value = covered / goal * pbLevel.Max;
        // Where the level would stand after this trip: with 50 of 200 covered and a load of 100 it
        // is (50 + 100) / 200, or 0.75 of Max. Without a load the bar is empty.
        pbLevelShip?.Value = load.Total < 1 ? 0 : (covered + load.Total) / goal * pbLevelShip.Max;
    }
}
