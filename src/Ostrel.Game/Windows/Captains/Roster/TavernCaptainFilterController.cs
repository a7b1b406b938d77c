/*
 * Keeps the chosen bonus filter for the captain list and shows it in the view. Each entry of
 * Choices ties a toggle button to a view state and a test, and the toggle group's index is the
 * only record of the choice. A change of the toggle plays a sound, shows the choice, closes the
 * panel and calls onChosen; the owner can then filter through FilterPool or Shows.
 */
namespace Ostrel.Game.Windows;

/// <summary>The panel that narrows the tavern's captains down to one kind of bonus.</summary>
public sealed class TavernCaptainFilterController : IDisposable
{
    private const string All = "ALL";
    private const string Open = "OPEN";
    private const string Closed = "CLOSED";

    /// <summary>
    /// The toggle group is built in this order, so its index also picks the entry here. The entry
    /// that keeps everyone must stay last, because the constructor and ShowAll select the last
    /// index.
    /// </summary>
    private static readonly Choice[] Choices =
    [
        new("btnFlat", "FLAT", static captain => captain.BonusType == CaptainNewDefinition.FlatCargoBonus),
        new("btnCrew", "CREW", static captain => captain.BonusType == CaptainNewDefinition.CrewBonus),
        new("btnSupplier", "SUPPLIER", static captain => captain.BonusType == CaptainNewDefinition.SupplierBonus),
        new("btnFlatAdmiralXP", "FLAT_ADMIRAL_XP", static captain => captain.BonusObjectId == CaptainActions.XpMaterial),
        new("btnCoin", "COIN", static captain => captain.BonusObjectId == Material.Coin),
        new("btnFlatContractor", "FLAT_CONTRACTOR", static captain => captain.BonusType == CaptainNewDefinition.FlatCargoBonusForContractors),
        new("btnWood", "WOOD", static captain => captain.BonusObjectId == Material.Wood),
        new("btnFish", "FISH", static captain => captain.BonusObjectId == Material.Fish),
        new("btnIron", "IRON", static captain => captain.BonusObjectId == Material.Iron),
        new("btnStone", "STONE", static captain => captain.BonusObjectId == Material.Stone),
        new("btnAll", All, static _ => true),
    ];

    private readonly IView _view;
    private readonly Button _btnFilter;
    private readonly ToggleGroup _toggleGroup;
    private readonly Action _onChosen;

    public TavernCaptainFilterController(IView view, Action onChosen)
    {
        (_view, _onChosen) = (view, onChosen);
        _toggleGroup = ToggleGroup.Of([.. Choices.Select(choice => view.Find<ToggleButton>(choice.ButtonId)!)]);
        // Set before the handler is added, so that building the panel does not call onChosen.
        // ShowChoice below shows this first choice instead.
        _toggleGroup.Index = Choices.Length - 1;
        _toggleGroup.OnSelectedChanged.Add(OnSelectedBtnChanged);
        _btnFilter = view.Find<Button>("btnFilter")!;
        _btnFilter.OnTriggered.Add(OnBtnFilter);
        ShowChoice();
    }

    private Choice Chosen => Choices[_toggleGroup.Index];

    public bool IsOpen => _view.IsCurrentState(Open);

    /// <summary>
    /// For ALL the caller gets its own list back, not a copy, so changing the result changes the
    /// pool. Other choices make a new list.
    /// </summary>
    public List<CaptainNewModel> FilterPool(List<CaptainNewModel> pool) => Chosen.State == All ? pool : pool.FindAll(Shows);

    public bool Shows(CaptainNewModel captain) => Chosen.Keeps(captain.Def);

    public void ShowAll() => _toggleGroup.Index = Choices.Length - 1;

    public void Close() => _view.CurrentState = Closed;

    public void Dispose()
    {
        _toggleGroup.Dispose();
        _btnFilter.OnTriggered.Remove(OnBtnFilter);
    }

    private void OnBtnFilter() => _view.CurrentState = IsOpen ? Closed : Open;

    private void OnSelectedBtnChanged(ICanBeSelected? button)
    {
        GameContext.SoundService?.PlayFx(FxKey.UiClicked);
        ShowChoice();
        _onChosen();
    }

    private void ShowChoice()
    {
        // Two states are set in turn: the chosen bonus, then the closed panel.
        _view.CurrentState = Chosen.State;
        _view.CurrentState = Closed;
    }

    private sealed record Choice(string ButtonId, string State, Func<CaptainNewDefinition, bool> Keeps);
}
