/*
 * Turns changes of the final geometry into signals for layouts and other listeners.
 * UIControlFinalRect calls the OnFinal methods after it has written the new values; each
 * dispatches the affected signals first and then has the control's own placement recompute that
 * axis. Dispatch goes through the nullable fields, so a control nobody listens to makes no
 * signals.
 */
using Devari2D;

namespace Ostrel.UI;

/// <content>Who hears that the control has moved. A signal is made when somebody first asks for it.</content>
public abstract partial class UIControl
{
    private UISignal1<IBaseControl>? _onLeftBoundMoved;
    private UISignal1<IBaseControl>? _onTopBoundMoved;
    private UISignal1<IBaseControl>? _onRightBoundMoved;
    private UISignal1<IBaseControl>? _onBottomBoundMoved;
    private UISignal1<IBaseControl>? _onMoved;
    private UISignal1<IBaseControl>? _onResized;

    public UISignal1<IBaseControl> OnLeftBoundMoved => _onLeftBoundMoved ??= new UISignal1<IBaseControl>();

    public UISignal1<IBaseControl> OnTopBoundMoved => _onTopBoundMoved ??= new UISignal1<IBaseControl>();

    public UISignal1<IBaseControl> OnRightBoundMoved => _onRightBoundMoved ??= new UISignal1<IBaseControl>();

    public UISignal1<IBaseControl> OnBottomBoundMoved => _onBottomBoundMoved ??= new UISignal1<IBaseControl>();

    public UISignal1<IBaseControl> OnMoved => _onMoved ??= new UISignal1<IBaseControl>();

    public UISignal1<IBaseControl> OnResized => _onResized ??= new UISignal1<IBaseControl>();

    public void NotifyLayoutObservers()
    {
        // Sends all six whether or not the geometry differs, since a change of visibility matters
        // to listeners even when no edge has moved.
        _onLeftBoundMoved?.Dispatch(this);
        _onRightBoundMoved?.Dispatch(this);
        _onTopBoundMoved?.Dispatch(this);
        _onBottomBoundMoved?.Dispatch(this);
        _onMoved?.Dispatch(this);
        _onResized?.Dispatch(this);
    }

    internal void OnFinalXChanged()
    {
        // Each step reads its field again, so if a listener disposes the control, the signals
        // still to come are null and skipped.
        _onLeftBoundMoved?.Dispatch(this);
        _onRightBoundMoved?.Dispatch(this);
        _onMoved?.Dispatch(this);
        _placement?.UpdateHorizontal();
    }

    internal void OnFinalYChanged()
    {
        _onTopBoundMoved?.Dispatch(this);
        _onBottomBoundMoved?.Dispatch(this);
        _onMoved?.Dispatch(this);
        _placement?.UpdateVertical();
    }

    internal void OnFinalWidthChanged()
    {
        _animationData?.Show();
        // Growth at an unchanged X moves only the right edge; when scaling about the centre also
        // shifts X, OnFinalXChanged follows and reports the left one.
        _onRightBoundMoved?.Dispatch(this);
        _onResized?.Dispatch(this);
        _placement?.UpdateHorizontal();
    }

    internal void OnFinalHeightChanged()
    {
        _animationData?.Show();
        _onBottomBoundMoved?.Dispatch(this);
        _onResized?.Dispatch(this);
        _placement?.UpdateVertical();
    }

    /// <summary>Tells layouts and anchored siblings that the control came or went.</summary>
    protected void NotifyVisibility()
    {
        if (_placement is not null)
            NotifyLayoutObservers();
        else
            _onResized?.Dispatch(this);
    }

    private void DropSignals()
    {
        // Emptied before they are dropped, because a caller may still hold a signal it got
        // earlier, and clearing the field alone would leave its listeners attached.
        _onLeftBoundMoved?.RemoveAll();
        _onTopBoundMoved?.RemoveAll();
        _onRightBoundMoved?.RemoveAll();
        _onBottomBoundMoved?.RemoveAll();
        _onMoved?.RemoveAll();
        _onResized?.RemoveAll();
        _onLeftBoundMoved = _onTopBoundMoved = _onRightBoundMoved = _onBottomBoundMoved = _onMoved = _onResized = null;
    }
}
