/*
 * Adds the choice of payment, the ship and its captain to the shared older dealer window. The
 * lists change the errand and call Redraw, upon which Draw runs the base first and then refreshes
 * lists, ship and captain. Everything below the trade check needs a chosen trade.
 */
namespace Ostrel.Game.Windows;

/// <summary>A dealer in the older flow, with a choice of goods to pay in, and the chosen ship with its captain.</summary>
public sealed class DealerSendShip2 : BaseDealerSendShip<DealerErrand>
{
    private DealerLists _lists = null!;
    private ChosenShipView _ship = null!;
    private CaptainPortrait _captain = null!;

    [Component] private Label lblName = null!, lblTitle = null!, lblFlavour = null!, lblSend = null!, lblBonusAmount = null!, lblShipCapacity = null!;
    [Component] private Image imgDealer = null!;
    [Component] private Button btnAdd = null!, btnSwitch = null!;

    /// <summary>
    /// Without a trade the captain counts as unused, and the errand is not asked.
    /// </summary>
    protected override string CaptainState => (Errand.Trade is null ? CaptainUse.None : Errand.CaptainUse).StateWithPortrait;

    protected override DealerErrand CreateErrand(DealerModel place) => new(place, olderFlow: true);

    protected override void Begin(DealerErrand errand)
    {
        // The base resumes the errand before the lists are built on it.
        base.Begin(errand);
        (_lists, _ship, _captain) = (new DealerLists(this, errand, Redraw), new ChosenShipView(View), new CaptainPortrait(View));
        View.Fill(lblName, Data.NameLoc.Localized());
        View.Fill(lblTitle, Data.TitleLoc.Localized());
        View.Fill(lblFlavour, Data.FlavourLoc.LocalizedAnew());
        imgDealer.Picture.Show(Thumbnail.Contractor, Data.DealerTexture);
        MapButton(btnAdd, OpenTavern);
        MapButton(btnSwitch, OpenTavern);
    }

    protected override void Draw(DealerErrand errand)
    {
        base.Draw(errand);
        _lists.Show();
        _ship.Show(Ship);
        _captain.Show(Ship);
        // Emptied when no ship is chosen, so that the capacity of the last one does not linger.
        lblShipCapacity.Text = Ship is { } ship ? Utils.FormatNumber(ship.Capacity) : "";
        if (errand.Trade is not { } trade)
            return;
        View.Fill(lblSend, Material.NameLoc(trade.OutputId).Localized());
        View.Fill(lblBonusAmount, trade.OutputBonus);
    }

    /// <summary>
    /// Serves both adding and switching: the current ship, or null if there is none, is passed to
    /// the tavern.
    /// </summary>
    private void OpenTavern()
    {
        PlayFx(FxKey.UiClicked);
        TavernWindows.Open(Ship, UILayerType.Window2);
    }
}
