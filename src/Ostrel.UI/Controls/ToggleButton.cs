/*
 * Flips Selected on each trigger, and the setter then shows the matching state before it tells the
 * listeners of OnSelected.
 */
using Devari2D;

namespace Ostrel.UI;

/// <summary>A button that every click switches on or off.</summary>
public sealed class ToggleButton : Button, ICanBeSelected
{
    public static new readonly UIClass Class = new(
        "ToggleButton",
        Button.Class,
        UIProperty.Bool<ToggleButton>("selected", b => b.Selected, (b, v) => b.Selected = v));

    private UISignal1<bool>? _onSelected;

    public ToggleButton(UIFactory factory)
        : base(factory) => Interaction.OnTriggered.Add(OnToggleTriggered);

    public override UIClass UIClass => Class;

    public UISignal1<bool> OnSelected => _onSelected ??= new UISignal1<bool>();

    public bool Selected
    {
        get;
        set
        {
            // Setting the same value tells nobody, which keeps a listener that sets Selected
            // again, as ToggleGroup does, from looping.
            if (field == value)
                return;
            field = value;
            ShowSelected();
            _onSelected?.Dispatch(value);
        }
    }

    public override UIStateMachine? InternalState
    {
        get => base.InternalState;
        set
        {
            base.InternalState = value;
            // A newly assigned state machine has not been told the selection, and while there was
            // none ShowSelected had no effect.
            ShowSelected();
        }
    }

    public override void Dispose()
    {
        _onSelected?.RemoveAll();
        _onSelected = null;
        base.Dispose();
    }

    private void ShowSelected() => InternalState?.SetState(Selected ? ControlStates.Selected : ControlStates.Unselected);

    private void OnToggleTriggered() => Selected = !Selected;
}
