namespace Ostrel.Game.Windows;

/// <summary>What keeps a ship of the older flow in port.</summary>
public enum Shortage
{
    None,
    Goods,
    Sailors,
    Both,
}

/// <summary>The strip of the older windows: crew, goods and time of a voyage, with what is missing in red and on the button.</summary>
public sealed class VoyageCosts(IView view) : ViewPart(view)
{
    private const int Enough = 0x595966;

    [Component] private Label? lblCostAmount, lblCost2Amount, lblTime;
    [Component] private Image? imgCost2, imgMissing, imgMissing2;
    [Component] private Group? grpGoods;

    /// <summary>A load of sailors is short only when there is none at all; a part of it may sail.</summary>
    public static Shortage ShortageOf(Errand errand)
    {
        if (errand.Ship is null || errand.Stage != Stage.Open)
            return Shortage.None;
        var costs = errand.Costs;
        var sailors = costs.SailorsMissing > 0 && (costs.SailorsForCrewOnly || costs.Sailors < 1);
        return costs.MaterialMissing ? sailors ? Shortage.Both : Shortage.Goods : sailors ? Shortage.Sailors : Shortage.None;
    }

    /// <summary>Sailors alone are not marked: they can be bought.</summary>
    public static string MissingState(Shortage shortage) =>
        shortage switch { Shortage.Goods => "MISSING_ONE", Shortage.Both => "MISSING_TWO", _ => "N_MISSING" };

    /// <summary>The caller chooses the states that go with the answer.</summary>
    /// <param name="buySailors">Is told how many are missing, when only they are.</param>
    public Shortage Show(Errand errand, OpensBuySailors? buySailors = null)
    {
        var costs = errand.Costs;
        var shortage = ShortageOf(errand);
        var (loaded, goods) = (errand.Ship is not null, costs.MaterialId >= 1);
        lblTime?.Text = Utils.CreateTimeString(0, errand.TravelTime);
        lblCostAmount?.Text = costs.SailorsForCrewOnly ? Utils.FormatNumber(errand.Crew)
            : loaded ? Utils.FormatNumber(costs.Sailors + costs.SailorsBonus)
            : "";
        lblCostAmount?.TextColor = shortage is Shortage.Sailors or Shortage.Both ? Utils.MissingMaterialsRed : Enough;
        grpGoods?.Visible = loaded && goods;
        lblCost2Amount?.Text = loaded && goods ? Utils.FormatNumber(costs.MaterialAmount + costs.MaterialBonus) : "";
        lblCost2Amount?.TextColor = shortage is Shortage.Goods or Shortage.Both ? Utils.MissingMaterialsRed : Enough;
        imgCost2?.Picture.ShowReward(goods ? ObjectType.Material : null, costs.MaterialId);
        imgMissing?.Picture.ShowReward(
            shortage switch { Shortage.None => null, Shortage.Goods => ObjectType.Material, _ => ObjectType.Sailor }, costs.MaterialId);
        imgMissing2?.Picture.ShowReward(shortage == Shortage.Both ? ObjectType.Material : null, costs.MaterialId);
        if (shortage == Shortage.Sailors)
            buySailors?.Report(costs.SailorsMissing);
        return shortage;
    }

    /// <summary>The goods of a voyage whose ship is not chosen yet.</summary>
    public void ShowUnknownAmount()
    {
        grpGoods?.Visible = true;
        lblCost2Amount?.Text = "?";
    }
}
