namespace Ostrel.Game.Windows;

/// <summary>
/// A link of the chain that leads a new player, with the guide's own display. The game may have been closed anywhere in it: a
/// lesson begins in the city with no window open, and leaves out what has happened already. What a lesson leaves behind is what
/// the next ones ask for, so it comes again until that is there, and the pilot adds what the player lacks for its price.
/// </summary>
public abstract class FirstHourLesson(PersonalTaskNew task) : PersonalTaskControllerNew(task)
{
    /// <summary>The display after the first voyages.</summary>
    protected const GuideHudParts Trade = GuideHudParts.WoodAmount | GuideHudParts.CoinAmount | GuideHudParts.Map | GuideHudParts.Home;

    /// <summary>Seconds in which the player takes in a window that has opened.</summary>
    protected const double Glance = 0.5;

    protected const double SeaGlide = 1.5;
    protected const double ShipGlide = 0.8;

    /// <summary>The player is not kept waiting for a longer voyage, in seconds.</summary>
    private const int ShortVoyage = 120;

    /// <summary>After so many the player may go about his own business, and perhaps do by himself what the lesson wants.</summary>
    private const int AttemptsInARow = 2;

    /// <summary>Seconds that he then has before the next one.</summary>
    private const int Recess = 60;

    private int _attempts;
    private int _recessEnd;

    public sealed override bool UseGuideHUD => true;

    protected static ContractorModel? FirstContractor => GameContext.ContractorsModel.GetContractor(652);

    protected static ContractorModel? Outpost1Contractor => GameContext.ContractorsModel.GetContractor(653);

    protected static OutpostModel? Outpost1 => GameContext.OutpostsModel.GetOutpost(1333);

    /// <summary>The island of the first wood.</summary>
    protected static UpgradeableModel? Bamboo => GameContext.MapModel.GetLocation(261, ObjectType.Upgradeable) as UpgradeableModel;

    protected static ShipModel? ShipAtDocks => ShipsAtDocks.FirstOrDefault();

    /// <summary>In the newer flow: the button of the ship that stands ready in the window's list.</summary>
    protected static Button? ButtonOfReadyShip => ShipList is { ChosenShip: { } ship } list ? list.GetBtnForShip(ship, "btnAction") : null;

    /// <summary>In the newer flow: the button of a ship that has come home while the player looks at the window's list.</summary>
    protected static Button? ButtonToUnload =>
        GameContext.VesselsModel.Ships.FirstOrDefault(ShipActions.CanUnload) is { } ship ? ShipList?.GetBtnForShip(ship, "btnAction") : null;

    private static IEnumerable<ShipModel> ShipsAtDocks => GameContext.VesselsModel.Ships.Where(static ship => ship.State == ShipState.AtDocks);

    private static IShipListWindow? ShipList =>
        (UI.ControllerFor(UIView.ContractorSendShip2) ?? UI.ControllerFor(UIView.UpgradeableSendShip2)) as IShipListWindow;

    /// <summary>What the display shows as the lesson begins.</summary>
    protected abstract GuideHudParts Known { get; }

    /// <summary>Whether that which the next lessons ask for is there; null for a lesson that leaves nothing.</summary>
    protected virtual bool? GoalReached => null;

    public sealed override bool HasResult => GoalReached != false;

    protected sealed override bool IsLearnt => GoalReached == true;

    public sealed override bool IsStartable() => RequiredTaskIsDone && (IsBetweenFirstLessons || CityIsFree) && (_attempts < AttemptsInARow || Now >= _recessEnd);

    protected static bool ShipsAreUnderWay() => GameContext.VesselsModel.Ships.Any(static ship =>
        ship.IsActive && ship.State != ShipState.AtDocks && (ship.Data is null || ship.GetTimeRemaining(Now) <= ShortVoyage));

    protected static bool HasGoods(ContractorModel contractor) => contractor.Done || contractor.Progress + contractor.ProgressOnTheWay > 0;

    /// <summary>At the berth that a ship lies at or makes for; while all are at sea, at the one that the first to return will get.</summary>
    protected static void LookAtDocks()
    {
        var fleet = GameContext.VesselsModel.Ships;
        var berth = fleet.FirstOrDefault(static ship => ship.State is ShipState.AtDocks or ShipState.ToDocks)?.Dock?.Berth
            ?? fleet.Select(ShipDock.GetArrivalBerth).FirstOrDefault();
        if ((berth ?? ShipDock.GetTopestRegularDockSpot()) is { } spot)
            TweenCameraToPosition(GameContext.CityScreen!, spot.X, spot.Y, 0);
    }

    protected static void LookAt(ShipModel? ship, double seconds = ShipGlide)
    {
        if (ship is not null)
            TweenCameraToPosition(GameContext.CityScreen!, ship.IsoX, ship.IsoY, seconds);
    }

    protected sealed override async Task Run()
    {
        if (_attempts++ > 0)
            ClearTheStage();
        Hud.ShowOnly(Known);
        try
        {
            await Teach();
        }
        finally
        {
            _recessEnd = Now + Recess;
        }
    }

    protected abstract Task Teach();

    /// <summary>Two steps: a ship at her berth, and the button of her menu that leads to the sea. So does that of the map.</summary>
    protected async Task SetSail(double glideSeconds = ShipGlide)
    {
        // The pilot speaks of what the player sees.
        LookAt(ShipAtDocks, glideSeconds);
        await Step(new GuideTarget(ShipAtDocks, ThingSize, ThingSize));
        var ship = await Need(() => ShipAtDocks, ShipsAreUnderWay);
        LookAt(ship, glideSeconds);
        Shortcut = () => Hud.Shows(GuideHudParts.Map) ? ButtonOf(UIView.MainHud, "btnMap") : null;
        await TapInCity(ship, ThingSize, others: static () => ShipsAtDocks);
        await Step();
        await Press(UIView.ShipContextMenu, "btnSail");
        Shortcut = null;
    }

    /// <summary>Shows the player where he is, and then where he is going.</summary>
    protected async Task TravelFromHomeTo(MapLocationModel place)
    {
        if (GameContext.MapModel.GetLocation(1, ObjectType.Hometown) is HometownModel home)
            await LookAt(home, 0);
        await Delay(1);
        await LookAt(place, SeaGlide);
    }

    /// <summary>The chosen ship sails, and no list of ships opens after that.</summary>
    protected Task Send(Func<Button?> button, bool backToCity) => Press(button, before: () =>
    {
        if (ShipList?.ChosenShip is { } ready)
            GameContext.VesselsModel.SetSendShipData(ready);
        if (GameContext.VesselsModel.GetSendShipData() is { } chosen)
            (chosen.IsFromCity, chosen.ShowFleetOverview) = (backToCity, false);
    });

    /// <summary>What the contractor still waits for is in the store.</summary>
    protected static void LendGoods(ContractorModel contractor) =>
        Lend([new PriceData(contractor.MaterialId, contractor.GoalProgress - contractor.Progress - contractor.ProgressOnTheWay)]);

    protected Task<ContractorModel> WaitForDelivery(ContractorModel contractor) =>
        Need(() => contractor.GetConfirmationPending(Now) ? contractor : null, ShipsAreUnderWay);

    protected async Task GoToSea()
    {
        if (IsInCity)
            await Press(UIView.MainHud, "btnMap", Right);
    }

    /// <summary>As after a start of the game.</summary>
    private static void ClearTheStage()
    {
        UI.HideWindows();
        if (!IsInCity)
            GameContext.ModelsController.GoToCity();
    }
}
