namespace Ostrel.Tests;

/// <summary>
/// Plays as a person does who thinks a little: he saves for one purchase at a time, sends every ship for what is needed most, keeps
/// the workshops busy and does what quests ask. He spends no gems. He acts through commands and errands, as the windows do.
/// </summary>
internal sealed class SensiblePlayer(GamePlayer player, bool isRestless = false)
{
    /// <summary>He buys nothing that leaves less of the store than this for the daily business.</summary>
    private const double MostOfTheStore = 0.9;

    /// <summary>The rest is for what goods are made of, and for loads that are larger than the need.</summary>
    private const double PlannedShareOfTheStore = 0.65;

    private const int OrdersAtOnce = 5;

    private readonly Shipping _shipping = new(player, isRestless);
    private readonly Prizes _prizes = new(player);
    private readonly Hunting _hunting = new(player);
    private readonly Contests _contests = new(player);
    private int _huntedAt = -1;
    private List<Purchase> _purchases = [];
    private (int Level, int Visit) _pricedAt;

    public Needs Needs { get; private set; } = new([]);

    /// <summary>What he saves for.</summary>
    public Purchase? Goal => _purchases.FirstOrDefault();

    /// <summary>What he would buy if the store could hold its price.</summary>
    public IEnumerable<Purchase> TooBulky => Purchase.All.Where(static purchase => purchase.Bulk > MostOfTheStore * StorageRoom.Capacity);

    public IEnumerable<(MapLocationModel Place, Objective Objective)> Orders => _shipping.Orders;

    public int Voyages { get; private set; }

    public int Purchases { get; private set; }

    /// <summary>Looks around once and does what can be done.</summary>
    /// <returns>The number of things done.</returns>
    public int Act(int visit, double secondsLeft)
    {
        var done = _shipping.Unload() + _shipping.Claim() + Workshops.Collect() + _prizes.Take() + _contests.Attend() + Berths.Arrange() + Tavern.Visit();
        if (_pricedAt != (player.Level, visit))
            (Needs, _pricedAt) = (new Needs([.. Workshops.Ways, .. WaysAtSea()]), (player.Level, visit));
        done += Buy();
        done += Workshops.MakeRoom(Needs) + Workshops.Fish(Needs);
        var sent = _shipping.Send(Needs, Plan, secondsLeft);
        Voyages += sent;
        done += sent + NoticeBoard.Serve(Needs) + Workshops.Start(Needs, Plan, secondsLeft, Goal is { } goal && Needs.Missing(goal.Price) == 0 ? goal.Workshop : null);
        // Once a visit, when the port has its work.
        if (done > 0 || _huntedAt == visit)
            return done;
        _huntedAt = visit;
        return _hunting.Play();
    }

    /// <summary>By a middling ship. Places that rest after one load are a treat, and nothing to plan with.</summary>
    private IEnumerable<Way> WaysAtSea()
    {
        var fleet = Moves.Fleet.OrderBy(static ship => ship.Capacity).ToList();
        return player.OpenPlaces().Where(static place => place is not (RefresheableModel or UpgradeableModel { Depletable: true }))
            .SelectMany(place => Way.To(place, fleet[fleet.Count / 2]));
    }

    private int Buy()
    {
        Choose();
        var purchase = _purchases.Find(purchase => purchase.Workshop is not { HasProduction: true, Type: not BuildingType.Museum }
            && (purchase == Goal ? Needs.Missing(purchase.Price) == 0 : Needs.CanSpare(purchase.Price)));
        if (purchase is null)
            return 0;
        purchase.Buy();
        Purchases++;
        Choose();
        return 1;
    }

    private void Choose()
    {
        _purchases =
        [
            .. Purchase.All.Where(purchase => purchase.Bulk <= MostOfTheStore * StorageRoom.Capacity
                    && purchase.Price.All(good => Needs.CanGet(good.DefId) || Needs.Stock(good.DefId) >= good.Amount))
                .OrderBy(purchase => Needs.Worth(purchase.Price) / purchase.Use),
        ];
        Plan();
    }

    /// <summary>His wishes, the most pressing first, as far as the store can hold them.</summary>
    private void Plan()
    {
        // Of a long order he keeps only the next few loads in stock.
        var (loads, fleet) = (4.0 * GameContext.PlayerModel.MedianCapacity, Moves.Fleet);
        var forQuests = Moves.OpenTasks.Where(static task => task is { ProgressType: ProgressTypes.CollectAmountOfMaterialXAnywhere, ObjectId: > 0 })
            .Select(task => new PriceData(task.ObjectId, Math.Min(loads, task.RequiredProgress - task.Progress)));
        var orders = Orders.Where(order => !order.Objective.OfSailors && Needs.CanGet(order.Objective.MaterialId) && fleet.Exists(order.Place.CanBeServedBy))
            .OrderBy(order => order.Objective.Remaining * Needs.Worth(order.Objective.MaterialId))
            .ToLookup(static order => Shipping.IsPressing(order.Place), order => new PriceData(order.Objective.MaterialId, Math.Min(order.Objective.Remaining, loads)));
        var forWorkshops = Workshops.Ways.Where(static way => way.Inputs.Count == 1).Select(static way => way.Inputs[0]).GroupBy(static input => input.DefId)
            .Select(static inputs => new PriceData(inputs.Key, Math.Min(inputs.Max(static input => input.Amount), StorageRoom.Capacity / 10.0)));
        var forTheBoard = NoticeBoard.NextOrder(Needs);
        var boardIsPressing = Moves.IsAskedFor(ProgressTypes.FinishAnyBoardContract, 0) || Moves.IsAskedFor(ProgressTypes.CollectPrestigePoints, 0);

        // While the coins are far off, the goods of a purchase may serve other ends.
        var goal = (Goal?.Price ?? []).ToLookup(good => !Material.IsCommodity(good.DefId) || Goal!.Price.All(static part => part.DefId != Material.Coin || Needs.Stock(part.DefId) >= 0.8 * part.Amount));
        var room = PlannedShareOfTheStore * StorageRoom.Capacity - goal[true].Where(static good => Material.IsCommodity(good.DefId)).Sum(static good => good.Amount);
        Needs.Plan(
            saved: goal[true],
            pressing: WhatFits([.. forQuests, .. orders[true], .. boardIsPressing ? forTheBoard : []]),
            later: WhatFits([.. orders[false].Take(OrdersAtOnce), .. boardIsPressing ? [] : forTheBoard, .. forWorkshops, .. goal[false], .. _purchases.Skip(1).Take(2).SelectMany(static next => next.Price)]));

        List<PriceData> WhatFits(List<PriceData> wishes) => wishes.FindAll(good => !Material.IsCommodity(good.DefId) || (room -= good.Amount) > -good.Amount);
    }
}
