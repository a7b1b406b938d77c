namespace Ostrel.Game.Windows;

/// <summary>Where the player gets a material: in a building of his port, at a place of the sea map, or for the orders of the notice board.</summary>
public sealed class MaterialSource
{
    private readonly BuildingModel? _building;
    private readonly MapLocationModel? _place;
    private readonly int _material;

    /// <summary>The notice board.</summary>
    private MaterialSource(int material) => _material = material;

    private MaterialSource(int material, BuildingModel building) => (_material, _building) = (material, building);

    private MaterialSource(int material, MapLocationModel place) => (_material, _place) = (material, place);

    /// <summary>The place has none itself: it is the first on the way to one that has.</summary>
    public bool IsOnlyOnTheWay { get; private init; }

    public string? NameLoc => _building?.NameLoc ?? _place?.NameLoc ?? (IsBoard ? "BOARD_TITLE" : null);

    /// <summary>Ships fetch it there.</summary>
    public bool IsIsland => _place is not null && !IsOnlyOnTheWay;

    private bool IsBoard => _building is null && _place is null;

    /// <summary>
    /// Workshops, then islands in the order of the data; of each, those that can give it now come first. Only when there is none of them,
    /// one that must be opened first. None for what is only given away.
    /// </summary>
    /// <param name="withIslands">False when only what the port makes itself will do.</param>
    public static IReadOnlyList<MaterialSource> Of(int material, bool withIslands = true)
    {
        var workshops = GameContext.BuildablesModel.GetBuildingByOutputMaterial(material);
        if (GameContext.VesselsModel.GetBoats().Exists(boat => boat.OutputId == material))
            workshops.AddRange(GameContext.BuildablesModel.GetBuildings().Where(static building => building.Type == BuildingType.SmallWorkshop));
        MaterialSource[] open =
        [
            .. workshops.Where(static building => !building.IsRuin)
                .OrderByDescending(CanStart)
                .Select(building => new MaterialSource(material, building)),
            .. (withIslands ? BoardContractsLocationsUtil.GetLocationsByOutputMaterial(material) : [])
                .OrderByDescending(place => IsOpen(place, material))
                .Select(place => new MaterialSource(material, place)),
        ];
        return open.Length > 0 ? open : FirstStepTo(material, workshops.LastOrDefault()) is { } step ? [step] : [];
    }

    /// <summary>Tells how much there is of a material that the player lacks, and leads him to more of it.</summary>
    public static void Explain(int material) => Explain([new PriceData(material, 0)]);

    /// <summary>Names all that the player lacks for something, and how much of it he needs.</summary>
    public static void Explain(IReadOnlyList<PriceData> missing) => GameContext.UI.Show(UIView.BoardContractsRequirementsInfo, UILayerType.Popup, missing);

    /// <summary>Only of factories are there two that make the same.</summary>
    private static bool CanStart(BuildingModel workshop) =>
        workshop.State == BuildingModel.ProductionFinished
        || (workshop.LevelDefinition?.Production ?? []).Any(product => new StartBuildingProductionCommand(workshop, product).IsAllowed);

    private static bool IsOpen(MapLocationModel place, int material) =>
        place is { IsLocked: false, IsRefreshing: false } && place.ReqPlayerLevel <= GameContext.PlayerModel.Level
        && (place is not SupplierModel supplier || supplier.Materials.Any(goods => goods.OutputId == material && !SupplierErrand.IsLocked(goods)));

    private static MaterialSource? FirstStepTo(int material, BuildingModel? ruin)
    {
        if (GameContext.BoardContracts.GetContracts().Any(order => order.Rewards.Any(reward => reward.ObjectType == ObjectType.Material && reward.DefId == material)))
            return new(material);
        if (ruin is not null)
            return new(material, ruin);
        return BoardContractsLocationsUtil.GetRequiredLocationToUnlockLocationByOutputMaterial(material) is { } before ? new(material, before) { IsOnlyOnTheWay = true } : null;
    }

    /// <summary>Closes the windows, goes there and opens what is to be done there.</summary>
    public void Visit()
    {
        GameContext.UI.HideWindows();
        if (_building?.Type == BuildingType.SmallWorkshop && GameContext.VesselsModel.GetBoatCount() > 0)
        {
            Signpost.LeadToBoat();
            return;
        }
        if (_building is not null)
        {
            Signpost.Lead(_building);
            return;
        }
        if (IsBoard)
        {
            new OpenBoardContractsCommand().Execute();
            return;
        }
        ChooseMaterial();
        Signpost.Lead(_place!);
    }

    /// <summary>A place with several goods opens with those that the player comes for.</summary>
    private void ChooseMaterial()
    {
        switch (_place)
        {
            case MarketplaceModel market:
                ChooseTrade(market);
                break;
            case DealerModel dealer:
                new DealerErrand(dealer, olderFlow: false).ChooseOutput(_material);
                new FixedPriceDealerErrand(dealer).ChooseOutput(_material);
                break;
            case SupplierModel supplier:
                new SupplierErrand(supplier, olderFlow: false).ChooseOutput(_material);
                break;
        }
    }

    /// <summary>Only some of the goods that a market takes buy the material: it opens with those of them that the player has most of.</summary>
    private void ChooseTrade(MarketplaceModel market)
    {
        var offer = new MarketplaceOffer(market);
        offer.Refresh(kept: null);
        market.SelectedOutput = offer.OutputsByMaterial.Values.SelectMany(static trades => trades)
            .Where(trade => trade.OutputType == ObjectType.Material && trade.OutputId == _material && !offer.IsLocked(trade.InputId))
            .MaxBy(static trade => GameContext.MaterialModel.GetAmount(trade.InputId)) ?? market.SelectedOutput;
    }
}
