/*
 * Runs the notice board's window and serves as the delegate of its detail, list and prestige bar
 * traits, turning requests into commands, popups or model changes. News flows the other way: a
 * model event reaches Announce, which redraws the window and then passes the Changed or Selected
 * signal on. A look into the cycle's chest is open exactly while _chestContent is set, so whatever
 * closes it clears that field and redraws.
 */
namespace Ostrel.Game.Windows;

/// <summary>The notice board: its notes, the chosen one in detail, and the renown that they add up to.</summary>
public sealed class BoardContractsViewController
    : Window<BoardContractsViewData>, IBoardContractsDelegate, IBoardContractsCycleDelegate, IBoardContractsGuideDelegate
{
    [Component] private Group grpDetailTutorial = null!, grpPrestigeTutorial2 = null!, grpPrestigeProgress = null!;
    [Component] private ListControl lstContracts = null!;
    [Component] private Button btnSend = null!;
    [Component] private NestedView nvChestContent = null!, nvPrestigeChestContent = null!;

    /// <summary>
    /// Outlives the look it was made for: it is disposed when the next one opens or at Cleanup.
    /// </summary>
    private IChestContentController? _chestContentController;
    private IBoardContractCycleChestContent? _chestContent;
    /// <summary>
    /// The cycle whose chest was last looked into; a change of cycle is noticed by comparing with
    /// it.
    /// </summary>
    private int _chestCycleId;

    public BoardContractsViewController()
    {
        AddTrait(new BoardContractsDetailViewController(this));
        AddTrait(new BoardContractsListViewController(this));
        AddTrait(new BoardContractsPrestigeBarViewController(this));
        AddTrait(KeyboardTrait.CloseStatic());
    }

    public UISignal0 Ticked { get; } = new();

    public UISignal0 Changed { get; } = new();

    public UISignal0 Selected { get; } = new();

    /// <summary>
    /// HasData comes first, so the question may be asked before the window has its data.
    /// </summary>
    public bool HasActiveCycle => HasData && Data.Cycles.CurrentCycle is not null;

    public Group DetailRenderer => grpDetailTutorial;

    public Group PrestigeRenderer => grpPrestigeTutorial2;

    public Button BtnSend => btnSend;

    public Group GrpPrestigeProgress => grpPrestigeProgress;

    /// <summary>
    /// Finished but not yet claimed contracts. An entry is null when the list has no row for the
    /// slot.
    /// </summary>
    public IEnumerable<IBaseControl?> CompletedSlots =>
        Data.Contracts.GetContracts().Where(static contract => !contract.IsClaimed && contract.GetIsCompleted()).Select(GetSlotRenderer);

    private static int Now => GameContext.SynchronizedTime.Timestamp;

    public void Choose(BoardContractData value)
    {
        // The look into the chest lies over the note.
        _chestContent = null;
        Data.Contracts.SetSelectedContract(value.SlotId);
        // The listener mapped in Begin answers with a redraw and the Selected signal. As the
        // chest's look was cleared first, that same redraw removes it.
        Data.Contracts.DispatchEvent(new BoardContractsModelEvent(BoardContractsModelEvent.Selected));
    }

    /// <summary>
    /// Nothing is skipped here; the alert gets the contract and asks first.
    /// </summary>
    public void Skip(BoardContractData value) => GameContext.UI.Show(UIView.BoardContractsConfirmSkipJob, UILayerType.Alert, value);

    public void WatchAd(BoardContractData value, VideoRewardData vrData) => new BoardContractWatchAdCommand(value, vrData).Execute();

    /// <summary>A chest that the order has filled comes after its thanks.</summary>
    public void Send(BoardContractData value) => GameContext.UI.Show(
        UIView.BoardContractsCollectReward, UILayerType.Popup, new BoardContractDelivery(value, HasActiveCycle))?.OnClosed.Add(static _ => GameContext.BoardContractsCycle.DispatchChanged());

    public void SpeedUpGem(BoardContractData value) => new BoardContractSpeedUpGemCommand(value).Execute();

    public void SpeedUpVideoReward(BoardContractData value) => new BoardContractSpeedUpVideoRewardCommand(value).TryExecute();

    public void OpenStorage()
    {
        new OpenStorageFromBoardContractsCommand().Execute();
        Close();
    }

    public void OpenShop() => StorehouseRuin.Visit(from: this);

    public void OpenChestContent()
    {
        // Works as a toggle: a second call closes the look, and so does a call without a running
        // cycle.
        if (_chestContent is not null || Data.Cycles.CurrentCycle is not { } cycle)
        {
            CloseChestContent();
            return;
        }
        _chestCycleId = cycle.CycleId;
        // Before a first chest is reached, the look shows the one to come.
        var chest = cycle.CurrentChest ?? cycle.NextChest;
        _chestContent = cycle.IsPrestigeType ? new BoardContractPrestigeCycleChestContent(chest) : new BoardContractDefaultCycleChestContent(chest);
        _chestContent.Initialize(GameContext.PlayerModel.XpNext);
        // The previous controller must go before the field is overwritten, or nobody would dispose
        // it.
        _chestContentController?.Dispose();
        _chestContentController = cycle.IsPrestigeType
            ? new PrestigeChestContentController(nvPrestigeChestContent, CloseChestContent)
            : new DefaultChestContentController(nvChestContent, CloseChestContent);
        _chestContentController.SetData(_chestContent);
        // Opening the look changes no model, so no event would bring the redraw.
        Redraw();
    }

    public void SelectSlotByType(BoardContractType type)
    {
        // Takes the first contract of the type, and does nothing if there is none.
        if (GetContractByType(type) is { } contract)
            Choose(contract);
    }

    public void SendSlotByType(BoardContractType type)
    {
        if (GetContractByType(type) is { } contract)
            Send(contract);
    }

    /// <summary>
    /// A type without a contract counts as not completed.
    /// </summary>
    public bool IsCompletedContractByType(BoardContractType type) => GetContractByType(type)?.GetIsCompleted() ?? false;

    public IBaseControl? GetSlotRenderer(BoardContractType type) =>
        GetContractByType(type) is { } contract ? GetSlotRenderer(contract) : null;

    protected override void Begin(BoardContractsViewData data)
    {
        // Gives the traits a steady beat for whatever runs with time, apart from model events.
        MapTrigger(Ticked.Dispatch, 1, repeat: true);
        // Lets the look be dismissed as a panel for as long as it is open.
        MapPanel(() => _chestContent is not null, CloseChestContent);
        MapListener(data.Contracts, BoardContractsModelEvent.Changed, _ => Announce(Changed));
        MapListener(data.Contracts, BoardContractsModelEvent.Selected, _ => Announce(Selected));
        MapListener(data.Cycles, BoardContractsCycleModelEvent.Changed, OnBoardContractCyclesUpdated);
    }

    protected override void Draw(BoardContractsViewData data)
    {
        var selected = data.Contracts.SelectedContract;
        // No selection falls to "default", as do all types but the two named.
        View.CurrentState = selected?.Type switch
        {
            BoardContractType.Cooldown => "NEXT_JOB",
            BoardContractType.VideoReward => "WATCH_AD",
            _ => "default",
        };
        if (selected is not null)
            View.SetSwitch("SENDING", selected.IsClaimed);
        if (data.Cycles.CurrentCycle is { } cycle)
        {
            // The three states describe separate things: the pause, the end time and the type. An
            // EndTime of 0 means that there is no end to show.
            View.CurrentState = cycle.IsPrestigeTypeInCooldown(Now) ? "COOLDOWN_PRESTIGE" : "COOLDOWN_OFF";
            View.CurrentState = cycle.EndTime != 0 ? "END_TIME_SHOWN" : "END_TIME_HIDDEN";
            View.CurrentState = cycle.IsPrestigeType ? "PRESTIGE_TYPE_CYCLE" : "TIMED_TYPE_CYCLE";
        }
        else
        {
            View.CurrentState = "COOLDOWN_ON";
            View.CurrentState = "TIMED_TYPE";
        }
        View.CurrentState = _chestContent is null ? "CHEST_CONTENT_OFF" : _chestContent.IsPrestigeType ? "CHEST_CONTENT_PRESTIGE_ON" : "CHEST_CONTENT_ON";
    }

    protected override void Cleanup()
    {
        // Null if no chest was looked into.
        _chestContentController?.Dispose();
    }

    private BoardContractData? GetContractByType(BoardContractType type) =>
        HasData ? Data.Contracts.GetContracts().FirstOrDefault(contract => contract.Type == type) : null;

    /// <summary>
    /// Slots count from 1 and rows from 0, so slot 3 is looked up as row 2. The result is null if
    /// the pool holds no such row.
    /// </summary>
    private IBaseControl? GetSlotRenderer(BoardContractData contract) => lstContracts.RendererPool.FirstOrDefault(row => row.Index == contract.SlotId - 1)?.View;

    private void CloseChestContent()
    {
        _chestContent = null;
        Redraw();
    }

    private void Announce(UISignal0 signal)
    {
        // Redrawn first, so that listeners to the signal find the window up to date.
        Redraw();
        signal.Dispatch();
    }

    private void OnBoardContractCyclesUpdated(BoardContractsCycleModelEvent changed)
    {
        // Another chest stands beside the look into the last one.
        if (Data.Cycles.CurrentCycle?.CycleId != _chestCycleId)
            _chestContent = null;
        Announce(Changed);
        // The claim message waits while the reward popup is open. When that popup closes, the
        // callback set in Send dispatches a cycle change, which leads here again and finds the
        // unconfirmed cycle then.
        if (GameContext.UI.IsAnyShown(UIView.BoardContractsCollectReward) || Data.Cycles.GetUnconfirmedCycle(Now) is not { } cycle)
            return;
        // The board makes way for the message; BoardContractsChestOpenedController opens it again
        // as it closes.
        new BoardContractCycleShowClaimMessageCommand(cycle).Execute();
        Close();
    }
}
