/*
 * Connects the control's hit zone to its state machine and holds the tooltip settings. A change of
 * Enabled goes through OnEnabledChanged, which pauses or resumes the zone and sets the machine's
 * state. Pointer changes go from the zone through OnMouseOverControl into the machine. Zone and
 * tooltip are created on first need; OnEnabledChanged and the tooltip getters use the nullable
 * fields so as not to create them.
 */
namespace Ostrel.UI;

/// <content>The pointer: the hit zone, the states that follow it, and the tooltip.</content>
public abstract partial class UIControl
{
    private ControlTooltip? _tooltip;
    private UIHitZone? _interaction;

    public bool Enabled
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            OnEnabledChanged();
        }
    } = true;

    public virtual UIStateMachine? InternalState
    {
        get;
        set
        {
            field?.Dispose();
            field = value;
            if (value is null)
                return;
            // UpdateInteraction creates the hit zone, so a machine whose Interaction is still
            // false gets the method as an observer instead.
            if (value.Interaction)
                UpdateInteraction();
            else
                value.InteractionObservers.Add(UpdateInteraction);
            value.SetState(Enabled ? ControlStates.Enabled : ControlStates.Disabled);
        }
    }

    /// <summary>The control's pointer input, made when somebody first asks for it.</summary>
    public UIHitZone Interaction
    {
        get => _interaction ??= CreateInteraction(this);
        protected set => _interaction = value;
    }

    public bool HasInteraction => _interaction is not null;

    public IBaseControl? Tooltip
    {
        get => _tooltip?.Control;
        set
        {
            // Clearing a tooltip that was never set ends here and creates no ControlTooltip.
            if (value != Tooltip)
                OwnTooltip.Control = value;
        }
    }

    public string TooltipPosition
    {
        get => _tooltip?.Position ?? ControlTooltip.Auto;
        set => OwnTooltip.Position = value;
    }

    public int TooltipDelay
    {
        get => _tooltip?.Delay ?? 0;
        set => OwnTooltip.Delay = value;
    }

    public double TooltipOffset
    {
        get => _tooltip?.Offset ?? 0;
        set => OwnTooltip.Offset = value;
    }

    public bool TooltipShown => _tooltip?.IsShown ?? false;

    private ControlTooltip OwnTooltip => _tooltip ??= new ControlTooltip(this);

    public void ShowTooltip(bool persistent = false) => _tooltip?.ShowNow(persistent);

    public void HideTooltip() => _tooltip?.HideNow();

    public void ToggleTooltip(bool persistent = false) => _tooltip?.Toggle(persistent);

    /// <summary>Input on the given control's surface that this control's <see cref="Enabled"/> pauses.</summary>
    protected UIHitZone CreateInteraction(UIControl surface)
    {
        var zone = Framework.CreateInteraction(surface);
        // OnEnabledChanged reaches only the zone held in _interaction at that moment, so one made
        // while the control is disabled has to start paused.
        zone.Paused = !Enabled;
        return zone;
    }

    protected virtual void OnEnabledChanged()
    {
        _interaction?.Paused = !Enabled;
        InternalState?.SetState(Enabled ? ControlStates.Enabled : ControlStates.Disabled);
    }

    private void UpdateInteraction()
    {
        Interaction.OnMouseOver.Add(OnMouseOverControl);
        Interaction.OnMouseOut.Add(OnMouseOverControl);
        // Run once by hand, so a pointer that is already over the control shows in the state
        // without waiting for the next event.
        OnMouseOverControl();
    }

    private void OnMouseOverControl() =>
        InternalState?.SetState(Interaction.MouseOver ? ControlStates.MouseOver : ControlStates.MouseOut);
}
