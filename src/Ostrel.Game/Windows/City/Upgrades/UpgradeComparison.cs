/*
 * Picks a layout in the nested block for the kind of offer and writes its figures into labels
 * found by id. Show branches on the offer's type, with the larger cases in methods of their own,
 * and ends with the experience. Compare writes a figure and its change, CompareTimes does so for
 * durations, and both rest on Write, which passes over a label the layout lacks. Show may run
 * again on the same block, so lists that have been filled are left alone. ShowTimeChange and
 * Increase are static and need no block.
 */
namespace Ostrel.Game.Windows;

/// <summary>The figures of a building beside what its next level adds to them. Each kind of building has a layout of its own.</summary>
public sealed class UpgradeComparison(NestedView block)
{
    private const int ShownInputs = 2;

    /// <summary>
    /// Text colours for a change of time: Gain when it becomes shorter, Plain otherwise.
    /// </summary>
    private const int Gain = 0x357A0F;
    private const int Plain = 0x7A5636;

    public void Show(UpgradeBuildingDTO? offer)
    {
        switch (offer)
        {
            case null:
                block.ModelName = null;
                return;
            case UpgradeStorageDTO storage:
                block.ModelName = "upgradeStorage";
                Compare("lblCapacity", storage.LblCapacityNumber, storage.LblCapacityLevelNumber);
                break;
            case UpgradeTownHallDTO townHall:
                ShowTownHall(townHall);
                break;
            case UpgradeHouseDTO house:
                block.ModelName = "upgradeHouse";
                // A negative increment is raised to 0, which hides its label, so a house never
                // shows a loss here.
                Compare("lblRegeneration", house.CurrentRegeneration, Math.Max(0, house.RegenerationIncrement));
                Compare("lblLimit", house.CurrentRegenerationLimit, Math.Max(0, house.RegenerationLimitIncrement));
                break;
            case UpgradeBigWorkshopDTO shipyard:
                block.ModelName = "upgradeBigWorkshop";
                Compare("lblNumberOfShips", shipyard.CurrentMaxCount, shipyard.NewMaxCount);
                break;
            case UpgradeSmallWorkshopDTO pier:
                block.ModelName = "upgradeSmallWorkshop";
                Compare("lblNumberOfBoats", pier.CurrentMaxCount, pier.NewMaxCount);
                Compare("lblFishingProfit", pier.CurrentProfit, Math.Max(0, pier.NewProfit - pier.CurrentProfit));
                CompareTimes("lblFishingTimeNumber", pier.CurrentTime, pier.NewTime);
                break;
            case UpgradeLighthouseDTO lighthouse:
                block.ModelName = "upgradeLighthouse";
                Write("lblNumberOfContractsNumber", UIText.Of(lighthouse.LblNumberOfContractsNumber));
                WriteChange("lblNumberOfContractsUpgradeNumber", lighthouse.LblNumberOfContractsUpgradeNumber);
                break;
            case UpgradeMuseumDTO museum:
                block.ModelName = "upgradeMuseum";
                // These differences are not held at 0, so a profit that drops from 100 to 90 reads
                // -10.
                Compare("lblLimit", museum.CurrentSlots, museum.NewSlots - museum.CurrentSlots);
                Compare("lblProfit", museum.CurrentProfit, museum.NewProfit - museum.CurrentProfit);
                CompareTimes("lblProfitDurationNumber", museum.CurrentTime, museum.NewTime);
                break;
            case UpgradeRecipeFactoryDTO factory:
                block.ModelName = "upgradeRecipeFactory";
                Compare("lblPlaces", factory.CurrentPlaces, factory.NewPlaces);
                break;
            // Refinery offers have no type of their own in this switch and are told by DefId;
            // without this case they would be drawn as a factory.
            case { Building.DefId: Refinery.DefId }:
                ShowMachinery(offer.Building);
                break;
            default:
                ShowFactory(offer.Building);
                break;
        }
        Write("lblXp", Increase(offer.Xp));
    }

    /// <summary>Writes the sign and the length of a change of time, green when it becomes shorter; without a change the label goes.</summary>
    public static void ShowTimeChange(IView view, Label label, int change)
    {
        label.Visible = change != 0;
        label.TextColor = change < 0 ? Gain : Plain;
        // Zero is hidden above, so a visible minus means a shorter time: a change of -90 gives a
        // minus and the time text for 90.
        view.Fill(label, change < 1 ? "-" : "+", Utils.CreateTimeString(0, Math.Abs(change)));
    }

    /// <summary>A loss has its own sign.</summary>
    public static string Increase(double change) => change < 0 ? $"-{Utils.FormatNumber(-change)}" : $"+ {Utils.FormatNumber(change)}";

    private void ShowTownHall(UpgradeTownHallDTO townHall)
    {
        block.ModelName = "upgradeTownHall";
        block.CurrentState = townHall.Items.Count > 0 ? "default" : "NO_UNLOCKS";
        Compare("lblRegeneration", townHall.CurrentRegeneration, Math.Max(0, townHall.RegenerationIncrement));
        Compare("lblLimit", townHall.CurrentRegenerationLimit, Math.Max(0, townHall.RegenerationLimitIncrement));

        // What is unlocked does not depend on the stock, so the list keeps its page while the window is drawn anew.
        if (block.Find<ListControl>("lstUpgradeItems") is { ControlClass: null } list)
            list.Show<UpgradeTownHallRenderer>(townHall.Items);
    }

    private void ShowMachinery(BuildingModel refinery)
    {
        block.ModelName = "upgradeMachinery";
        // A list with a ControlClass has been filled already and is left as it is, so drawing the
        // window anew does not reset it.
        if (block.Find<ListControl>("lstProducts") is not { ControlClass: null } list)
            return;
        // The context goes in before Show, so that it is there when the rows are drawn.
        list.RendererContext = new RefineryContext(RefineryState.Upgrade, refinery.Level);
        list.Show<RefineryRenderer>(RefineryProductData.GetListData(refinery));
    }

    private void ShowFactory(BuildingModel factory)
    {
        block.ModelName = "upgradeFactory";
        // Without production at the present level only the layout is chosen. The return leaves
        // just this method; Show still writes the experience.
        if (factory.LevelDefinition?.Production is not [var current, ..])
            return;
        var nextLevel = factory.Definition.GetLevelDefinition(GameContext.SynchronizedTime.Timestamp, factory.Level + 1);
        // If the next level has no definition or no production, the present one stands in for it,
        // so that each change is 0 and its label is hidden.
        var next = nextLevel?.Production is [var first, ..] ? first : current;
        block.Find<Image>("imgProduction")!.Picture.ShowMaterial(next.MaterialDefId);
        Compare("lblProduction", current.Amount, next.Amount - current.Amount);
        // Going from 20 to 25 has written a change of 5 above, and fills the first bar to 80 here.
        ShowShare("pbarProduction", "pbarProduction2", current.Amount, next.Amount);
        CompareTimes("lblTime", current.Time, next.Time);
        SetProductionInput(current.Inputs, next.Inputs);
    }

    private void SetProductionInput(IReadOnlyList<BuildingProductionInput> current, IReadOnlyList<BuildingProductionInput> next)
    {
        // The shorter of the two lists sets the count, so that both can be read by the same index;
        // inputs past ShownInputs are left out.
        var count = Math.Min(current.Count, next.Count);
        block.CurrentState = count == 1 ? "default" : "TWO_INPUTS";
        for (var index = 0; index < Math.Min(count, ShownInputs); index++)
        {
            // The ids of the first row have no suffix and those of the second end in 2, as in
            // imgCost and imgCost2.
            var (row, amount) = (index == 0 ? "" : "2", current[index].Amount);
            block.Find<Image>("imgCost" + row)!.Picture.ShowMaterial(current[index].DefId);
            Write("lblCostNumber" + row, Utils.FormatNumber(amount));
            WriteChange("lblCostLevelNumber" + row, next[index].Amount - amount);
            ShowShare("pbarCost" + row, "pbarCostNew" + row, amount, next[index].Amount);
        }
    }

    /// <summary>
    /// The figure is the stem of two label ids: lblLimit leads to lblLimitNumber and
    /// lblLimitLevelNumber.
    /// </summary>
    private void Compare(string figure, double now, double change)
    {
        Write(figure + "Number", Utils.FormatNumber(now));
        WriteChange(figure + "LevelNumber", change);
    }

    /// <summary>What stays as it is needs no words.</summary>
    private void WriteChange(string id, double change) => Write(id, Increase(change))?.Visible = change != 0;

    private void CompareTimes(string id, int now, int next)
    {
        Write(id, Utils.CreateTimeString(0, now));
        // The difference is next minus now: from 300 to 240 it is -60, shown in green.
        ShowTimeChange(block, block.Find<Label>(id + "Add")!, next - now);
    }

    /// <summary>The present amount as a part of the next one, in a layout that has bars for it.</summary>
    private void ShowShare(string nowId, string nextId, double now, double next)
    {
        if (block.Find<ProgressBar>(nowId) is not { } part)
            return;
        (part.Min, part.Max, part.Value) = (0, 100, next > 0 ? NumberUtils.Round(now / next * 100) : 0);
        if (block.Find<ProgressBar>(nextId) is { } whole)
            (whole.Min, whole.Max, whole.Value) = (0, 100, 100);
    }

    /// <summary>
    /// Returns null when the layout has no such label, so a caller must use the result with a null
    /// check.
    /// </summary>
    private Label? Write(string id, string text)
    {
        var label = block.Find<Label>(id);
        label?.Text = text;
        return label;
    }
}
