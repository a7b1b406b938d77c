/*
 * Fills one window with a building's figures, choosing the nested panel by building type. Begin
 * sets what stays the same while the window is open and wires the button; Draw picks the panel,
 * then puts texts into it through Write. For a factory, ViewInfoFactory shows output and inputs,
 * and ShowProduceButton enables the button from Startable, which OnBtnProduce asks again before it
 * starts the work. A refused press goes to ExplainInputs instead.
 */
namespace Ostrel.Game.Windows;

/// <summary>What a building does at its level. A factory can be set to work from here.</summary>
public sealed class BuildingInfo : Window<BuildingModel>
{
    /// <summary>
    /// DescriptionOf sets the factories with these three DefIds apart from others with the same
    /// output.
    /// </summary>
    private const int GrandSawmill = 13;
    private const int GrandQuarry = 14;
    private const int GrandSteelworks = 15;

    [Component] private Image imgBuilding = null!;
    [Component] private Image? imgClock;
    [Component] private Label lblTitle = null!;
    [Component] private Label? lblProduce, lblStorageFull, lblTime;
    [Component] private Button? btnProduce;
    [Component] private NestedView info = null!;

    public BuildingInfo() => AddTrait(KeyboardTrait.CloseStatic());

    public Button? BtnProduce => btnProduce;

    /// <summary>What the panel shows: the product that was made last, or else the first.</summary>
    private BuildingProductionDefinition? Startable =>
        Data.LevelDefinition?.GetProductionById(Data.ProductionId) is { } shown
        && !StorageRoom.IsFullFor(shown.MaterialDefId)
        && new StartBuildingProductionCommand(Data, shown).IsAllowed
            ? shown
            : null;

    protected override void Begin(BuildingModel building)
    {
        PlayFx(FxKey.UiOpen);
        View.CurrentState = building.Type == BuildingType.Factory ? "PRODUCTION" : "default";
        imgBuilding.Picture.Show(Thumbnail.Building, building.Texture);
        MapButton(btnProduce, OnBtnProduce);
        MapRefusal(btnProduce, ExplainInputs);
        // Capacity decides both whether the button is enabled and which storage text stands on it,
        // so a change of it must redraw.
        MapListener(GameContext.GameValue, GameValueEvent.StorageCapacityChanged, Redraw);
    }

    protected override void Draw(BuildingModel building)
    {
        // A type without a case here keeps the model that info already has, and gets only the
        // about text, the level and the title. In each case the model is set before any Write,
        // because Write looks for its labels inside info.
        switch (building.Type)
        {
            case BuildingType.TownHall or BuildingType.House:
                info.ModelName = "infoHouse";
                Write("lblRegenerationNumber", "SPBI012".Localized(building.SailorsRegen));
                Write("lblLimitNumber", Utils.FormatNumber(building.SailorsCapacity));
                Write("lblDescription", (building.Type == BuildingType.TownHall ? "SPLOG001" : "SPLOG003").Localized());
                break;
            case BuildingType.Factory:
                ViewInfoFactory(building);
                ShowProduceButton(building);
                break;
            case BuildingType.SmallWorkshop:
                // Profit and time follow from the boat level in GameValue, while the number of
                // boats is the building's own.
                var (profit, time) = DTOUtil.GetFishingTrip(GameContext.GameValue.BoatLevel);
                info.ModelName = "infoSmallWorkshop";
                Write("lblNumberOfBoatsNumber", UIText.Of(building.MaxBoatCount));
                Write("lblFishingProfit", Utils.FormatNumber(profit));
                Write("lblFishingTime", Utils.CreateTimeString(0, time));
                break;
            case BuildingType.BigWorkshop:
                info.ModelName = "infoBigWorkshop";
                Write("lblNumberOfShipsNumber", Utils.FormatNumber(GameContext.GameValue.ShipSlots));
                break;
            case BuildingType.Lighthouse:
                info.ModelName = "infoBuildingLighthouse";
                Write("lblNumberOfContractsNumber", UIText.Of(building.SocialContractsLimit));
                break;
        }
        Write("lblAbout", building.Definition.DescLoc.Localized());
        var name = building.NameLoc.Localized();
        // The level is shown once: in lblLevel if the panel has that label, otherwise inside the
        // title. For level 3 the title is either the bare name or the SPLOG018 text filled with
        // the name and 3.
        lblTitle.Text = Write("lblLevel", "SPBI010".Localized(building.Level)) ? name : "SPLOG018".Localized(name, building.Level);
    }

    /// <summary>
    /// The output material picks the text first, and the DefId then chooses between two texts for
    /// wood, stone and iron. Any other output gives null.
    /// </summary>
    private static string? DescriptionOf(BuildingModel factory) => factory.ProductionOutputId switch
    {
        Material.Wood => factory.DefId == GrandSawmill ? "SPLOG013" : "SPLOG009",
        Material.Stone => factory.DefId == GrandQuarry ? "SPLOG014" : "SPLOG010",
        Material.Iron => factory.DefId == GrandSteelworks ? "SPLOG015" : "SPLOG011",
        Material.MechanicalParts => "SPLOG012",
        _ => null,
    };

    private void ViewInfoFactory(BuildingModel factory)
    {
        var inputs = factory.ProductionInputs ?? [];
        info.ModelName = "infoFactory";
        // Set before the ShowInput calls, which assign further states to the same view for each
        // input that exists.
        info.CurrentState = inputs.Count == 1 ? "ONE_INPUT" : "default";
        info.Find<Image>("imgOutput")!.Picture.ShowMaterial(factory.ProductionOutputId);
        Write("lblOutputNumber", Utils.FormatNumber(factory.ProductionOutputAmount));
        Write("lblTime", Utils.CreateTimeString(0, factory.ProductionTime));
        Write("lblDescription", DescriptionOf(factory).Localized());
        ShowInput(inputs.ElementAtOrDefault(0), "", "INPUT1");
        ShowInput(inputs.ElementAtOrDefault(1), "2", "INPUT2");
    }

    /// <summary>
    /// The suffix is empty for the first input and "2" for the second, giving imgInput and
    /// imgInput2. Both pairs of controls must exist in the panel even for a factory with one input,
    /// since they are found first and only then hidden.
    /// </summary>
    private void ShowInput(BuildingProductionInput? input, string suffix, string state)
    {
        var (icon, amount) = (info.Find<Image>("imgInput" + suffix)!, info.Find<Label>("lblInputNumber" + suffix)!);
        icon.Visible = amount.Visible = input is not null;
        if (input is null)
            return;
        // Short means strictly less than needed: with 10 required, 10 in store gives INPUT1 and 9
        // gives MISSING_INPUT1.
        info.CurrentState = ProductionRules.IsShort(input) ? "MISSING_" + state : state;
        icon.Picture.ShowMaterial(input.DefId);
        amount.Text = Utils.FormatNumber(input.Amount);
    }

    /// <summary>
    /// A full store swaps the product label, clock and time for the storage text. These controls
    /// may be absent, and an assignment through ?. is then skipped together with its right-hand
    /// side.
    /// </summary>
    private void ShowProduceButton(BuildingModel factory)
    {
        var isFull = StorageRoom.IsFullFor(factory.ProductionOutputId);
        btnProduce?.Enabled = Startable is not null;
        lblStorageFull?.Visible = isFull;
        lblStorageFull?.Text = (StorageRoom.Capacity == 0 ? "SPBI021" : "SPBI020").Localized();
        lblProduce?.Visible = !isFull;
        imgClock?.Visible = !isFull;
        lblTime?.Visible = !isFull;
        lblTime?.Text = Utils.CreateTimeString(0, factory.ProductionTime);
    }

    private void OnBtnProduce()
    {
        // Startable builds its command anew on each read, so the press is judged by the state of
        // that moment. Start checks once more, and the window stays open if it returns false.
        if (Startable is { } product && ProductionRules.Start(Data, product))
            Close();
    }

    /// <summary>That the storehouse is full stands on the button.</summary>
    private void ExplainInputs()
    {
        // The list pattern matches only when at least one input is short, so a refusal for another
        // reason opens no explanation.
        if (Data.LevelDefinition?.GetProductionById(Data.ProductionId) is { } product && ProductionRules.FindShort(product) is [_, ..] missing)
            MaterialSource.Explain(missing);
    }

    /// <summary>False: the panel has no such label.</summary>
    private bool Write(string id, string text)
    {
        var label = info.Find<Label>(id);
        label?.Text = text;
        return label is not null;
    }
}
