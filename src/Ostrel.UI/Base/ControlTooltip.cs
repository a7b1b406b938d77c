/*
 * Manages the tooltip of one owner by adding it to the framework's tooltip layer and taking it out
 * again. Assigning Control hooks the owner's pointer signals: hovering with an optional delay, or
 * a press where UpEqualsOut is set. Those handlers and the public methods meet in Show and Hide,
 * which also add and remove the listener that lets the tooltip follow its owner. Whether it is
 * shown is read from the layer, not kept in a field.
 */
using Devari2D;

namespace Ostrel.UI;

/// <summary>Shows another control beside its owner: under the pointer after a delay, on a tap, or when code asks for it.</summary>
internal sealed class ControlTooltip(UIControl owner)
{
    public const string Auto = "auto";
    public const string Left = "left";
    public const string Top = "top";
    public const string Right = "right";
    public const string Bottom = "bottom";

    private const int NoTimer = -1;

    private int _timer = NoTimer;
    /// <summary>
    /// While this is set, Hide does nothing, so leaving the owner or pressing elsewhere keeps the
    /// tooltip up. HideNow clears it first for that reason.
    /// </summary>
    private bool _persistent;

    public IBaseControl? Control
    {
        get;
        set
        {
            if (field is not null)
            {
                // Hide and Unhook run before the field changes, because Hide removes whatever
                // Control returns at that moment.
                Hide();
                Unhook();
            }
            field = value;
            if (value is not null)
                Hook();
        }
    }

    public string Position { get; set; } = Auto;

    public int Delay { get; set; }

    /// <summary>The gap to the owner, in percent of the owner's container.</summary>
    public double Offset { get; set; }

    public bool IsShown => Control is not null && Layer is { } layer && layer.GetChildIndex(Control) >= 0;

    private UIGroup? Layer => owner.Framework.TooltipLayer;

    public void ShowNow(bool persistent)
    {
        _persistent = persistent;
        CancelDelay();
        Show();
    }

    public void HideNow()
    {
        _persistent = false;
        CancelDelay();
        Hide();
    }

    public void Toggle(bool persistent)
    {
        if (IsShown)
            HideNow();
        else
            ShowNow(persistent || _persistent);
    }

    public void Dispose()
    {
        CancelDelay();
        // A tooltip that is also a child of the owner's parent is left alone; one that is not gets
        // disposed with its owner.
        if (Control is { } tooltip && (owner.Parent is not { } parent || parent.GetChildIndex(tooltip) < 0))
            tooltip.Dispose();
    }

    private void Hook()
    {
        if (owner.Framework.UpEqualsOut)
        {
            owner.Interaction.OnMouseDown.Add(OnTouch);
            return;
        }
        owner.Interaction.OnMouseOver.Add(OnHover);
        owner.Interaction.OnMouseOut.Add(OnHover);
    }

    private void Unhook()
    {
        if (!owner.HasInteraction)
            return;
        owner.Interaction.OnMouseDown.Remove(OnTouch);
        owner.Interaction.OnMouseOver.Remove(OnHover);
        owner.Interaction.OnMouseOut.Remove(OnHover);
    }

    private void OnHover()
    {
        // One handler serves both signals and tells entering from leaving by MouseOver. Leaving
        // also stops a delay that is still running, or the tooltip would appear after the pointer
        // has gone.
        if (!owner.Interaction.MouseOver)
        {
            CancelDelay();
            Hide();
        }
        else if (Delay > 0 && !IsShown)
        {
            _timer = owner.Framework.UITime.SetTimeout(OnDelayOver, Delay);
        }
        else
        {
            Show();
        }
    }

    private void OnDelayOver()
    {
        // The timer has fired, so its number is dropped and CancelDelay will not try to clear it.
        _timer = NoTimer;
        Show();
    }

    private void CancelDelay()
    {
        if (_timer == NoTimer)
            return;
        owner.Framework.UITime.ClearTimeout(_timer);
        _timer = NoTimer;
    }

    private void OnTouch()
    {
        if (IsShown)
            return;
        Show();
        // The press that opened the tooltip must not close it.
        owner.Framework.UITime.NextFrame(() => owner.Framework.OnMouseDown.AddOnce(OnNextPress));
    }

    private void OnNextPress(double x, double y, bool down) => Hide();

    private void Show()
    {
        // An empty text would show a bare box, so it is skipped. The IsShown test also keeps the
        // listener below from being added a second time.
        if (Control is not { } tooltip || Layer is not { } layer || IsShown || tooltip is IHaveText { Text: null or "" })
            return;
        Place(tooltip);
        layer.AddChild(tooltip);
        owner.OnMoved.Add(OnOwnerMoved);
    }

    private void Hide()
    {
        if (_persistent || !IsShown)
            return;
        Layer!.RemoveChild(Control!);
        owner.OnMoved.Remove(OnOwnerMoved);
    }

    // One that was shown for good stays when it is replaced, and so does this listener.
    private void OnOwnerMoved(IBaseControl control)
    {
        if (Control is { } tooltip)
            Place(tooltip);
    }

    private void Place(IBaseControl tooltip)
    {
        // Centres the tooltip on the owner: widths of 100 and 60 give 20, while 100 and 140 give
        // -20, which sticks out equally on both sides.
        var across = NumberUtils.Round((owner.Width - tooltip.Width) * 0.5);
        var along = NumberUtils.Round((owner.Height - tooltip.Height) * 0.5);
        var gapX = NumberUtils.Round(Offset * owner.LayerWidth / 100);
        var gapY = NumberUtils.Round(Offset * owner.LayerHeight / 100);
        // Auto, Top and any unknown name take the last case, above the owner.
        var place = owner.LocalToGlobal(Position switch
        {
            Bottom => new GPoint(across, owner.Height + gapY),
            Left => new GPoint(-tooltip.Width - gapX, along),
            Right => new GPoint(owner.Width + gapX, along),
            _ => new GPoint(across, -tooltip.Height - gapY),
        });
        // Beside the edge of the screen a long one would lose its first or last letters.
        tooltip.X = Layer is { } layer && layer.Width > tooltip.Width ? Math.Clamp(place.X, 0, layer.Width - tooltip.Width) : place.X;
        tooltip.Y = place.Y;
    }
}
