namespace Ostrel.Game.UI;

/// <summary>
/// Drives one window. The window manager makes it, gives it the view and starts it; whoever opened the window hands it the
/// data. Closed once, it is done: the next window of its kind has a new controller.
/// </summary>
public class BaseViewController : BaseController, BaseViewBehaviour
{
    private readonly List<BaseViewBehaviour> _traits = [];
    private UISignal1<UIView>? _onClosed;
    private bool _closed;

    /// <summary>There is none yet in the constructor.</summary>
    public IView View { get; private set; } = null!;

    /// <summary>Stands for this one window.</summary>
    public UIView Id { get; private set; } = UIView.Null;

    public object? Data { get; private set; }

    public bool Started { get; private set; }

    /// <summary>Once, when the window has gone.</summary>
    public UISignal1<UIView> OnClosed => _onClosed ??= new UISignal1<UIView>();

    public UIRectangle? ViewBounds =>
        View?.Root is { } root ? new UIRectangle(root.X, root.Y, root.Width, root.Height) : null;

    /// <summary>True: <see cref="HitTest"/> says what of the stage belongs to the window.</summary>
    public virtual bool DoCustomHitTest => false;

    protected override bool CanListen => !_closed;

    /// <summary>In pixels of the stage.</summary>
    public virtual bool HitTest(double x, double y) => false;

    public virtual void SetView(IView view, UIView viewId)
    {
        View = view;
        Id = viewId;
        ComponentBinder.Bind(this, view.ComponentsMap!);
        foreach (var trait in _traits.ToArray())
            trait.SetView(view, viewId);
    }

    public virtual void SetData(object? data)
    {
        Data = data;
        foreach (var trait in _traits.ToArray())
            trait.SetData(data);
    }

    public virtual void Start()
    {
        Started = true;
        foreach (var trait in _traits.ToArray())
        {
            // A trait may close the window or take another trait away; nothing must begin then.
            if (Started && _traits.Contains(trait))
                trait.Start();
        }
    }

    public override void Stop()
    {
        Started = false;
        foreach (var trait in _traits.ToArray())
            trait.Stop();
        base.Stop();
    }

    /// <summary>The player's button or key, or the window manager.</summary>
    public void Close() => End(work: true);

    /// <summary>The trait catches up with the controller at once.</summary>
    public T AddTrait<T>(T trait)
        where T : BaseViewBehaviour
    {
        if (View is not null)
            trait.SetView(View, Id);
        if (Data is not null)
            trait.SetData(Data);
        _traits.Add(trait);
        if (Started)
            trait.Start();
        return trait;
    }

    /// <summary>A part that the player has opened over the rest of the window: the back key puts it away first, then the window.</summary>
    public void MapPanel(Func<bool> isOpen, Action close) => Own(GameContext.UI.AddKeyTarget(new PanelKeys(Id, isOpen, close)));

    /// <summary>A button that leads back from a page of the window. So does the back key, for as long as the button is there.</summary>
    public void MapWayBack(Button? button, Action goBack)
    {
        if (button is null)
            return;
        MapButton(button, goBack);
        MapPanel(button.IsShown, goBack);
    }

    public void RemoveTrait(BaseViewBehaviour trait)
    {
        if (_traits.Remove(trait))
            trait.Stop();
    }

    /// <summary>The window failed to open. What a half-built controller throws on top of that would only hide the cause.</summary>
    internal void Abandon()
    {
        try
        {
            End(work: false);
        }
        catch (Exception error)
        {
            Logger.Of(GetType()).Warn("Not stopped cleanly: {0}", error);
            base.Stop();
        }
    }

    /// <inheritdoc cref="Belongings.CountdownOf"/>
    protected Countdown CountdownOf(IHaveText label) => CountdownOf(View, label);

    /// <summary>Of some traits that exclude each other, makes this one the one that runs.</summary>
    protected T SwapTrait<T>(ref T? current, T wanted)
        where T : class, BaseViewBehaviour
    {
        if (current == wanted)
            return wanted;
        if (current is not null)
            RemoveTrait(current);
        return AddTrait(current = wanted);
    }

    /// <summary>What closing means for the player, such as the next window. It happens once, and never because the whole game ends.</summary>
    protected virtual void OnClosing()
    {
    }

    /// <summary>Lets go of pictures and pools, however the window ends.</summary>
    protected virtual void Cleanup()
    {
    }

    /// <param name="work">False: without the work that belongs to closing.</param>
    private void End(bool work)
    {
        if (_closed)
            return;
        _closed = true;
        var ui = GameContext.Exists ? GameContext.UI : null;
        var gameEnds = ui is { IsDisposing: true };
        if (work && !gameEnds)
            OnClosing();
        Cleanup();
        Stop();
        ui?.Hide(Id, closeControl: false);
        if (!gameEnds)
            _onClosed?.Dispatch(Id);
        _onClosed?.RemoveAll();
    }

    private sealed class PanelKeys(UIView window, Func<bool> isOpen, Action close) : IKeyTarget
    {
        public UIView Id => window;

        public bool Takes(int keyCode) => keyCode == GKeyCode.Escape && isOpen();

        public void OnKey(int keyCode, bool down) => close();
    }
}
