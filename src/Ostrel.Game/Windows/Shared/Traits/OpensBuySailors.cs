namespace Ostrel.Game.Windows;

/// <param name="Missing">So many by now.</param>
/// <param name="ForCrew">They are missing to sail the ship, not as its load.</param>
/// <param name="Send">The player has answered: with them, or (true) without.</param>
public sealed record BuySailorsData(Func<double> Missing, bool ForCrew, Action<bool> Send)
{
    /// <summary>Where the ship is to sail. Without it nobody is needed.</summary>
    public MapLocationModel? Place { get; init; }

    /// <summary>They are for her and no other.</summary>
    public ShipModel? Ship { get; init; } = GameContext.VesselsModel.GetSendShipData()?.Ship;
}

/// <summary>The window's "btnBuy" offers the sailors that a voyage lacks.</summary>
public sealed class OpensBuySailors(Action<bool> send) : BaseViewController
{
    private bool _wasTracked;

    [Component] private Button btnBuy = null!;

    /// <summary>The server hears of the first shortage.</summary>
    public double MissingSailors
    {
        get;
        set
        {
            field = value;
            if (value <= 0 || _wasTracked)
                return;
            _wasTracked = true;
            GameContext.CommunicationStack.AddTask(new OpenWindowPurchaseSailorsTask { Amount = value });
        }
    }

    public override void Start()
    {
        base.Start();
        MapButton(btnBuy, OnBuyButton);
    }

    private void OnBuyButton() =>
        GameContext.UI.Show(UIView.BuySailors, UILayerType.Window2, new BuySailorsData(() => MissingSailors, ForCrew: true, send) { Place = Data as MapLocationModel });
}
