using Ostrel.Game.Scenes;

namespace Ostrel.Game.Windows;

/// <summary>Gives every decoration slot the bubble that its state asks for, and opens and closes the shop of skins.</summary>
public sealed class DecorationsUIControl(CityScreen parent) : BaseController, IDisposable
{
    private static readonly Logger Log = Logger.Of<DecorationsUIControl>();

    private readonly Dictionary<string, DecorationStateMachine> _entityToFsmMap = [];
    private bool _initialized;

    /// <summary>A slot stands out from the shaded city. The next tap on the city only ends that.</summary>
    public bool IsDecorating
    {
        get
        {
            foreach (var (_, machine) in _entityToFsmMap)
            {
                if (machine.IsDecorating)
                    return true;
            }
            return false;
        }
    }

    public void Start()
    {
        if (!_initialized)
            CreateMachines();
        MapListener(GameContext.Decorations, DecorationsModelEvent.Changed, ProcessItems);
        MapListener(GameContext.Decorations, DecorationsViewEvent.Open, OnDecorationPreviewOpen);
        MapListener(GameContext.Decorations, DecorationsViewEvent.Close, OnDecorationPreviewClose);
        MapListener(GameContext.PlayerModel, PlayerModelEvent.LevelChanged, ProcessItems);
        MapListener(GameContext.EventsModel, EventsModelEvent.EventsActivated, ProcessItems);
        MapListener(GameContext.EventsModel, EventsModelEvent.EventsDeactivated, ProcessItems);
        MapListener(GameContext.NotificationModel, NotificationModelEvent.Update, OnBadgesChanged);
        ProcessItems(null);
    }

    public override void Stop()
    {
        base.Stop();

        // The scene would go on showing a skin that was only tried on.
        if (IsDecorating)
            OnShopViewsClosed();
        foreach (var machine in _entityToFsmMap.Values)
            machine.SwitchToState(DecorationViewState.Idle);
    }

    /// <summary>A tap beside the slots, or any tap while one is being dressed.</summary>
    public void HandleNone() => OnShopViewsClosed();

    public void HandleUp(IInteractable interactable)
    {
        if (interactable is not DecorationPosition position || _entityToFsmMap.GetValueOrDefault(position.Key) is not { } machine)
            return;
        if (machine.Slot.State == DecorationState.Renovated)
            machine.SwitchToState(DecorationViewState.Renovated);
        else if (machine.Slot.State == DecorationState.Disabled)
            LeadToFirst(machine.Slot);
    }

    public void Dispose()
    {
        base.Stop();
        _entityToFsmMap.Clear();
        _initialized = false;
    }

    private static void OnShopViewsClosed() => GameContext.Decorations.DispatchEvent(DecorationsViewEvent.CreateCloseEvent());

    /// <summary>The corners are renovated one after the other. The way leads to the one whose turn it is.</summary>
    private void LeadToFirst(DecorationViewData slot)
    {
        while (slot.State == DecorationState.Disabled && _entityToFsmMap.Values.FirstOrDefault(machine => machine.Slot.Data.DefId == slot.Data.RequiredDecoDefId) is { } before)
            slot = before.Slot;
        Signpost.Lead(slot.Position);
    }

    private static DecorationViewState ViewStateOf(DecorationViewData slot) => slot.State switch
    {
        DecorationState.RuinNonRenovable => DecorationViewState.RuinNonRenovable,
        DecorationState.RuinRenovable => DecorationViewState.RuinRenovable,
        DecorationState.Renovating => DecorationViewState.Renovating,
        DecorationState.RenovatingFinished => DecorationViewState.RenovatingFinished,
        DecorationState.Renovated when GameContext.NotificationModel.HasNotification(slot.Data) => DecorationViewState.Notification,
        _ => DecorationViewState.Idle,
    };

    private void CreateMachines()
    {
        _initialized = true;
        foreach (var key in GameContext.Decorations.SlotsKeys)
        {
            if (parent.GetDecorationPosition(key) is { } position)
                _entityToFsmMap[key] = new DecorationStateMachine(new DecorationViewData(position, GameContext.Decorations.GetSlotData(key)!), OnShopViewsClosed);
            else
                Log.Debug("No positions available for slot " + key + ". Unable to render.");
        }
    }

    /// <summary>An open shop stays, whatever else changes.</summary>
    private void ProcessItems(object? cause)
    {
        foreach (var machine in _entityToFsmMap.Values)
        {
            if (machine.CurrentState != DecorationViewState.RenovatedSelect)
                machine.SwitchToState(ViewStateOf(machine.Slot));
        }
    }

    /// <summary>They change often, also while the player looks at a corner.</summary>
    private void OnBadgesChanged(NotificationModelEvent change)
    {
        if (!IsDecorating)
            ProcessItems(change);
    }

    private void OnDecorationPreviewOpen(DecorationsViewEvent opened)
    {
        OnDecorationPreviewClose(opened);
        _entityToFsmMap.GetValueOrDefault(opened.PreviewSlotSkinPair!.SlotKey)?.SwitchToState(DecorationViewState.RenovatedSelect);
    }

    private void OnDecorationPreviewClose(DecorationsViewEvent closed)
    {
        // First, so that the skins count as seen when the slot gets its bubble again.
        foreach (var machine in _entityToFsmMap.Values)
        {
            if (machine.CurrentState == DecorationViewState.RenovatedSelect)
                machine.SwitchToState(DecorationViewState.Idle);
        }
        ProcessItems(closed);
    }
}
