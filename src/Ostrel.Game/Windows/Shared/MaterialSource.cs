namespace Ostrel.Game.Windows;

/// <summary>Where the player gets a material: in a building of his port, at a place of the sea map, or for the orders of the notice board.</summary>
public sealed class MaterialSource
{
    private readonly BuildingModel? _building;
    private readonly MapLocationModel? _place;
    private readonly int _material;
    private readonly bool _comesLater;

    /// <summary>The notice board.</summary>
    private MaterialSource(int material)
    {
        _material = material;
        HasSome = GameContext.BoardContracts.GetContracts().SelectMany(static order => order.Rewards)
            .Any(reward => reward.ObjectType == ObjectType.Material && reward.DefId == material);
    }

    private MaterialSource(int material, BuildingModel building) => (_material, _building, HasSome) = (material, building, HasOrMakes(building, material));

    private MaterialSource(int material, MapLocationModel place)
    {
        (_material, _place, _comesLater) = (material, place, IsForHigherLevel(place, material));
        HasSome = !_comesLater && HasOrSwaps(place, material);
    }

    /// <summary>The player can have some of it there at once.</summary>
    public bool HasSome { get; }

    /// <summary>The place has none itself: it is the first on the way to one that has.</summary>
    public bool IsOnlyOnTheWay { get; private init; }

    /// <summary>What is true of the way there.</summary>
    public string WayLoc => IsOnlyOnTheWay ? "BOARD_WAY_HERE" : HasSome ? "BOARD_MORE_HERE" : "BOARD_FROM_HERE";

    public string? NameLoc => _building?.NameLoc ?? _place?.NameLoc ?? (IsBoard ? "BOARD_TITLE" : null);

    /// <summary>Ships fetch it there.</summary>
    public bool IsIsland => _place is not null && !IsOnlyOnTheWay;

    private static int Now => GameContext.SynchronizedTime.Timestamp;

    private bool IsBoard => _building is null && _place is null;

    /// <summary>
    /// First where the player can have it now, last where he must reach a higher level; among equals workshops before islands. Only when
    /// there is none of them, one that must be opened first. None for what is only given away.
    /// </summary>
    /// <param name="withIslands">False when only what the port makes itself will do.</param>
    public static IReadOnlyList<MaterialSource> Of(int material, bool withIslands = true)
    {
        var workshops = GameContext.BuildablesModel.GetBuildingByOutputMaterial(material);
        if (GameContext.VesselsModel.GetBoats().Exists(boat => boat.OutputId == material))
            workshops.AddRange(GameContext.BuildablesModel.GetBuildings().Where(static building => building.Type == BuildingType.SmallWorkshop));
        MaterialSource[] open =
        [
            .. workshops.Where(static building => !building.IsRuin).Select(building => new MaterialSource(material, building)),
            .. (withIslands ? BoardContractsLocationsUtil.GetLocationsByOutputMaterial(material) : [])
                .Where(place => place is not MarketplaceModel market || TradesFor(market, material).Any())
                .Select(place => new MaterialSource(material, place)),
        ];
        return open.Length > 0 ? [.. open.OrderByDescending(static source => source.HasSome).ThenBy(static source => source._comesLater)]
            : FirstStepTo(material, workshops.LastOrDefault()) is { } step ? [step] : [];
    }

    /// <summary>Tells how much there is of a material that the player lacks, and leads him to more of it.</summary>
    public static void Explain(int material) => Explain([new PriceData(material, 0)]);

    /// <summary>Names all that the player lacks for something, and how much of it he needs.</summary>
    public static void Explain(IReadOnlyList<PriceData> missing) => GameContext.UI.Show(UIView.BoardContractsRequirementsInfo, UILayerType.Popup, missing);

    private static bool HasOrMakes(BuildingModel workshop, int material)
    {
        var (city, fleet) = (GameContext.BuildablesModel, GameContext.VesselsModel);
        return workshop.Type switch
        {
            BuildingType.SmallWorkshop => fleet.GetBoats().Exists(boat => boat.IsIdle || fleet.GetBoatCargoByObjectId(boat.ObjectId) is not null),
            BuildingType.RecipeFactory => city.GetProductionQueue(workshop.ObjectId)?.GetItemsByMaterial(material).Exists(static item => item.Collectable) == true
                || city.GetRecipes(workshop.Definition.RecipeIds)
                    .Exists(recipe => recipe?.MaterialId == material && new AddProductionToQueueCommand(workshop.ObjectId, recipe).IsAllowed),
            _ => workshop.State == BuildingModel.ProductionFinished
                || (workshop.LevelDefinition?.Production ?? []).Any(product => new StartBuildingProductionCommand(workshop, product).IsAllowed),
        };
    }

    private static bool IsForHigherLevel(MapLocationModel place, int material) => place.ReqPlayerLevel > GameContext.PlayerModel.Level
        || (place is SupplierModel supplier && !supplier.Materials.Any(goods => goods.OutputId == material && !SupplierErrand.IsLocked(goods)));

    private static bool HasOrSwaps(MapLocationModel place, int material) => place is { IsLocked: false, IsRefreshing: false } && place switch
    {
        DealerModel dealer => dealer.GetAllTrades().Any(trade => trade.OutputId == material && DealerErrand.CanPay(trade)),
        MarketplaceModel market => TradesFor(market, material).Any(static trade => GameContext.MaterialModel.GetAmount(trade.InputId) >= 1),
        // Their only load is taken once a ship is on her way. Elsewhere the next level or contract follows when the prize is taken.
        RefresheableModel or UpgradeableModel { Depletable: true } => !place.IsFinalProgressOnTheWay() && !place.GetConfirmationPending(Now),
        _ => !place.IsFinalProgressOnTheWay() || place.GetConfirmationPending(Now),
    };

    /// <summary>Only some of the goods that a market takes buy the material.</summary>
    private static IEnumerable<MarketplaceOutputDefinition> TradesFor(MarketplaceModel market, int material)
    {
        var offer = new MarketplaceOffer(market);
        offer.Refresh();
        return offer.OutputsByMaterial.Values.SelectMany(static trades => trades)
            .Where(trade => trade.OutputType == ObjectType.Material && trade.OutputId == material && !offer.IsLocked(trade.InputId));
    }

    private static MaterialSource? FirstStepTo(int material, BuildingModel? ruin)
    {
        var board = new MaterialSource(material);
        if (board.HasSome || GameContext.Battlepasses.Battlepass?.CollectedMaterialId == material)
            return board;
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
                // It opens with those goods that the player has most of.
                market.SelectedOutput = TradesFor(market, _material).MaxBy(static trade => GameContext.MaterialModel.GetAmount(trade.InputId))
                    ?? market.SelectedOutput;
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
}
