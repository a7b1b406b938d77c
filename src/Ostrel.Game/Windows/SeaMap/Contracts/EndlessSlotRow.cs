namespace Ostrel.Game.Windows;

/// <summary>A block about the chosen slot of an endless contractor.</summary>
public abstract class EndlessSlotRow : Row<EndlessContractorViewData>
{
    protected EndlessContractorSendShipDelegate Errand => (EndlessContractorSendShipDelegate)Context!;

    /// <summary>The slot takes ships, and one is chosen.</summary>
    protected bool IsLoading => Errand.Ship is not null && !Item.Requirement.IsCompleteWithOnTheWay;

    protected Shortage Shortage => IsLoading ? VoyageCosts.ShortageOf(Errand) : Shortage.None;

    /// <param name="loading">The main state while <see cref="IsLoading"/>.</param>
    /// <param name="shown">The one use of a captain that this block marks.</param>
    protected void ShowStates(string loading, CaptainUse shown)
    {
        var slot = Item.Requirement;
        View.CurrentState = slot.IsComplete ? "CONTRACT_COMPLETE" : slot.IsCompleteWithOnTheWay ? "ALL_EN_ROUTE" : IsLoading ? loading : "PROGRESS_INFO";
        View.CurrentState = VoyageCosts.MissingState(Shortage);
        View.CurrentState = (IsLoading && Errand.CaptainUse == shown ? shown : CaptainUse.None).State;
    }
}
