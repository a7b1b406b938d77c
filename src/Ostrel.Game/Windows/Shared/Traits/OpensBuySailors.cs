namespace Ostrel.Game.Windows;

/// <param name="Missing">So many by now.</param>
/// <param name="ForCrew">They are missing to sail the ship, not as its load.</param>
/// <param name="Send">The player has answered: with them, or (true) without.</param>
public sealed record BuySailorsData(Func<double> Missing, bool ForCrew, Action<bool> Send)
{
    /// <summary>Those whom the errand's ship lacks.</summary>
    public static BuySailorsData For(Errand errand, Action<bool> send) =>
        new(() => errand.Costs.SailorsMissing, errand.Costs.SailorsForCrewOnly, send) { Place = errand.Location, Ship = errand.Ship };

    /// <summary>Where the ship is to sail. Without it nobody is needed.</summary>
    public MapLocationModel? Place { get; init; }

    /// <summary>They are for her and no other.</summary>
    public ShipModel? Ship { get; init; } = GameContext.VesselsModel.GetSendShipData()?.Ship;
}

/// <summary>The window's "btnBuy" offers the sailors that a voyage lacks.</summary>
public sealed class OpensBuySailors(Func<Errand> errand, Action<bool> send) : BaseViewController
{
    private bool _wasTracked;

    [Component] private Button btnBuy = null!;

    /// <summary>The player sees that so many are missing. The server hears of the first time.</summary>
    public void Report(int missing)
    {
        if (missing < 1 || _wasTracked)
            return;
        _wasTracked = true;
        GameContext.CommunicationStack.AddTask(new OpenWindowPurchaseSailorsTask { Amount = missing });
    }

    public override void Start()
    {
        base.Start();
        MapButton(btnBuy, () => GameContext.UI.Show(UIView.BuySailors, UILayerType.Window2, BuySailorsData.For(errand(), send)));
    }
}
