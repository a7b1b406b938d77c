/*
 * Shows the costs of a voyage for one slot and reports a press of its send buttons with Tell,
 * leaving the sending to whoever listens. OpensBuySailors is driven by hand here: Begin gives it
 * the view and starts it, Draw passes it to the costs, and End stops it.
 */
namespace Ostrel.Game.Windows;

/// <summary>What the voyage to the chosen slot takes, with the buttons that send the ship or fetch sailors.</summary>
public sealed class EndlessContractorCostRenderer : EndlessSlotRow
{
    private readonly OpensBuySailors _opensBuySailors;

    [Component] private Button btnSend = null!, btnSendDisabled = null!;

    /// <summary>
    /// Whatever the answer of the sailors window, it counts as another press of the send button.
    /// </summary>
    public EndlessContractorCostRenderer() => _opensBuySailors = new OpensBuySailors(() => Errand, _ => OnBtnSend());

    protected override void Begin(EndlessContractorViewData data)
    {
        _opensBuySailors.SetView(View, UIView.Null);
        _opensBuySailors.Start();
        MapButton(btnSend, OnBtnSend);
        // The disabled button tells the same thing as the live one, so a press on it is not lost.
        MapButton(btnSendDisabled, OnBtnSend);
    }

    protected override void Draw(EndlessContractorViewData data)
    {
        ShowStates(Shortage == Shortage.Sailors ? "BUY_SAILORS" : "default", CaptainUse.Crew);
        View.SetSwitch("SHIP_SELECTED", IsLoading);
        new VoyageCosts(View).Show(Errand, _opensBuySailors);
    }

    /// <summary>
    /// Pairs with Start in Begin; without it the helper would run on after the row has let go of
    /// its data.
    /// </summary>
    protected override void End(EndlessContractorViewData data) => _opensBuySailors.Stop();

    private void OnBtnSend() => Tell(Item);
}
