/*
 * Steps a contractor model back and forth through its contracts for testers, by writing straight
 * into the shared model. The first step remembers the real contract in _real, and Stop writes it
 * back. A confirmed contract clears that memory, so that Stop does not put an outdated contract
 * over the new one.
 */
namespace Ostrel.Game.Windows;

/// <summary>Testers leaf through a contractor's contracts. The real one is back when the window closes; no server hears of it.</summary>
public sealed class TesterContracts(Action redraw) : BaseViewController
{
    /// <summary>Null while the real contract is shown.</summary>
    private (int ContractId, bool Done)? _real;

    [Component] private Button? btnPrev, btnNext;

    private ContractorModel Contractor => (ContractorModel)Data!;

    public override void Start()
    {
        base.Start();
        if (!GameContext.SessionData.IsTester || btnPrev is null || btnNext is null)
            return;
        btnPrev.Visible = btnNext.Visible = true;
        MapStep(btnPrev, OnBtnPrev);
        MapStep(btnNext, OnBtnNext);
        MapListener(GameContext.ContractorsModel, ContractorsModelEvent.ContractConfirmed, OnContractConfirmed);
    }

    public override void Stop()
    {
        if (_real is { } real)
            Set(real.ContractId, real.Done);
        _real = null;
        base.Stop();
    }

    private void OnContractConfirmed(ContractorsModelEvent confirmed)
    {
        if (confirmed.Contractors.Contains(Contractor))
            _real = null;
    }

    private void OnBtnNext()
    {
        // Going on passes the last contract's done state before it wraps. With three contracts: 2,
        // then 3 open, 3 done, 1 open.
        var (id, done) = (Contractor.ContractId, Contractor.Done);
        StepTo(id < Contractor.TotalContracts ? (id + 1, false) : done ? (1, false) : (id, true));
    }

    private void OnBtnPrev()
    {
        // Going back passes the first contract's done state before it wraps. With three contracts:
        // 2, then 1 open, 1 done, 3 open.
        var (id, done) = (Contractor.ContractId, Contractor.Done);
        StepTo(id > 1 ? (id - 1, false) : done ? (Contractor.TotalContracts, false) : (id, true));
    }

    private void StepTo((int ContractId, bool Done) step)
    {
        // Only the first step stores the real contract; later steps would store one that was
        // merely leafed to.
        _real ??= (Contractor.ContractId, Contractor.Done);
        Set(step.ContractId, step.Done);
        redraw();
    }

    private void Set(int contractId, bool done)
    {
        var contractor = Contractor;
        // Progress, level and the other figures are handed back as they are; only the contract and
        // its done flag change.
        contractor.SetContract(
            contractId, contractor.Progress, done, contractor.PlayerLevel, contractor.XpNext, contractor.MedianCapacity, contractor.MedianCrew);
    }
}
