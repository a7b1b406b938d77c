/*
 * Offers to fill the gap in a voyage's crew for gems, or to sail with fewer sailors. The shortage
 * and the price are worked out again at each read, and the window redraws when the number of
 * sailors changes. Both buttons end in Data.Send, whose flag tells whether to sail in spite of the
 * shortage; buying first runs through GemPurchase, which calls BuyForGems.
 */
namespace Ostrel.Game.Windows;

/// <summary>A voyage lacks sailors: the player buys them or sails without. Either way the window below sends once more.</summary>
public sealed class BuySailors : Window<BuySailorsData>
{
    [Component] private Button btnBuy = null!, btnSail = null!;
    [Component] private Label lblAmount = null!, lblInfo = null!;
    [Component] private Label? lblSailors;

    public BuySailors()
    {
        AddTrait(KeyboardTrait.CloseStatic());
        AddTrait(new LeavesWithPlace(this, () => HasData ? Data.Place : null));
        AddTrait(new LeavesWithShip(this, () => HasData ? Data.Ship : null));
    }

    private int MissingSailors => (int)Data.Missing();

    private int GemsRequired => BussinessEquation.GemsForSailors(MissingSailors);

    protected override void Begin(BuySailorsData data)
    {
        MapButton(btnBuy, OnBtnBuy);
        MapButton(btnSail, OnBtnSail);
        MapListener(GameContext.SailorsModel, SailorsModelEvent.CountUpdated, Redraw);
    }

    protected override void Draw(BuySailorsData data)
    {
        // Sailors may have arrived in the meantime. The window then says so and closes without
        // sending the ship.
        if (MissingSailors < 1)
        {
            TextHint.SayNothingToBuy(this);
            Close();
            return;
        }
        // With no sailor at all there is no smaller load to sail with.
        View.CurrentState = data.ForCrew || GameContext.SailorsModel.SailorsCount < 1 ? "FOR_CREW" : "default";
        lblAmount.Text = Utils.FormatNumber(GemsRequired);
        View.Fill(lblInfo, MissingSailors);
        View.Fill(lblSailors, MissingSailors);
    }

    private void OnBtnBuy()
    {
        PlayFx(FxKey.UiClicked);
        // Text and price are passed as functions, so they follow the shortage as it changes; once
        // the window no longer runs, the price is 0. If nothing is missing any more the ship is
        // sent without force, and with too few gems the window just closes.
        switch (GemPurchase.Ask(() => "GEMS_SAILORS".Localized(Utils.FormatNumber(MissingSailors)), Id.ModelName, () => Started ? GemsRequired : 0, BuyForGems))
        {
            case GemAnswer.NothingToBuy:
                Send(force: false);
                break;
            case GemAnswer.TooFewGems:
                Close();
                break;
        }
    }

    private void OnBtnSail() => Send(force: true);

    /// <summary>
    /// The purchase must come before Data.Send(false), because an unforced voyage needs the new
    /// sailors. MissingSailors and Data are still read after Close, so both have to outlast it.
    /// </summary>
    private void BuyForGems(int gems)
    {
        Close();
        new BuySailorsCommand(MissingSailors, gems).Execute();
        Data.Send(false);
    }

    private void Send(bool force)
    {
        Data.Send(force);
        Close();
    }
}
