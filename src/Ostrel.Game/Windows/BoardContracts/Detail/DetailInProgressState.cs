/*
 * Fills the sheet for a contract that is paid with goods. Start maps the buttons once, and Update
 * stores the contract and redraws lists, points and buttons. Accepted presses go to the board,
 * while refused ones lead to an explanation.
 */
namespace Ostrel.Game.Windows;

/// <summary>A contract that wants goods: what, for what, and the buttons that hand it in or take it down.</summary>
public sealed class DetailInProgressState(IBoardContractsDelegate board) : BaseViewController, IDetailState
{
    [Component] private ListControl lstRequirements = null!, lstRewards = null!;
    [Component] private Button btnSend = null!, btnDelete = null!;
    [Component] private IHaveText lblPrestigeStarAmount = null!;
    [Component] private IBaseControl grpPrestigeStarReward = null!;

    /// <summary>
    /// Replaced by each Update; the handlers read it when pressed, so they act on the contract that
    /// is shown.
    /// </summary>
    private BoardContractData _contract = null!;

    public override void Start()
    {
        base.Start();
        MapButton(btnSend, () => board.Send(_contract));
        MapButton(btnDelete, () => board.Skip(_contract));
        MapRefusal(btnSend, ExplainMissing);
        MapRefusal(btnDelete, ExplainStay);
    }

    public void Update(BoardContractData contract)
    {
        _contract = contract;
        lstRequirements.Show<BoardContractsDetailRequirementsRenderer>(contract.Requirements);
        lstRewards.Show<BoardContractsDetailRewardsRenderer>(contract.Rewards);
        lblPrestigeStarAmount.Text = Utils.FormatNumber(contract.PrestigePoints);
        grpPrestigeStarReward.Visible = board.HasActiveCycle;
        btnSend.Enabled = !contract.IsClaimed && contract.GetIsCompleted();
        btnDelete.Enabled = !contract.IsClaimed && contract.Type != BoardContractType.Guide;
    }

    private void ExplainMissing()
    {
        // Passes on the full wanted amount, not the shortfall: with 4 of 10 in stock it sends 10.
        PriceData[] missing = [.. _contract.Requirements.Where(static wanted => !wanted.IsCompleted).Select(static wanted => new PriceData(wanted.DefId, wanted.Amount))];
        if (missing.Length > 0)
            MaterialSource.Explain(missing);
    }

    private void ExplainStay()
    {
        // A claimed contract disables the button too, but only a Guide contract gets the hint.
        if (!_contract.IsClaimed)
            TextHint.ShowAt(btnDelete, "BOARD_STAYS");
    }
}
