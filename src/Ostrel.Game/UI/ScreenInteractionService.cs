namespace Ostrel.Game.UI;

/// <summary>Moves the scene that is shown, except where a window lies over it. The arrow keys that no view wants move it, too.</summary>
public sealed class ScreenInteractionService : UIInteractionService, IKeyTarget
{
    /// <summary>In which a held key moves the view by the width of the stage.</summary>
    private const double StageMs = 1300;

    /// <summary>After which the view still lacks a third of its speed.</summary>
    private const double StartMs = 90;

    private readonly IStage _stage;
    private readonly UIService _uiService;
    private readonly IDisposable _keys;
    private readonly HashSet<int> _held = [];

    /// <summary>A part of the full speed.</summary>
    private double _pace;

    public ScreenInteractionService(IStage stage, UIService uiService)
        : base(stage, UIFactory.DpiTolerance)
    {
        (_stage, _uiService) = (stage, uiService);
        _keys = uiService.AddKeyTarget(this);
        stage.OnKeyUp.Add(Release);
        stage.OnUpdate.Add(Move);
    }

    /// <summary>The scene lies below all views.</summary>
    public UIView Id => UIView.Null;

    public bool Takes(int keyCode) => keyCode is GKeyCode.Left or GKeyCode.Up or GKeyCode.Right or GKeyCode.Down;

    /// <summary>The release is heard from the stage: a view that has come up since must not keep it.</summary>
    public void OnKey(int keyCode, bool down)
    {
        if (!down || MainTarget is null || !_held.Add(keyCode) || _held.Count > 1)
            return;
        _pace = 0;
        MainTarget.StartDragging(_stage.StageX, _stage.StageY);
    }

    public override void Dispose()
    {
        _keys.Dispose();
        _stage.OnKeyUp.Remove(Release);
        _stage.OnUpdate.Remove(Move);
        base.Dispose();
    }

    protected override bool IsBlocked(double x, double y) => _uiService.HoldsScene(x, y);

    protected override void OnDragBegins() => _uiService.Root.DropPress();

    private void Release(int keyCode)
    {
        if (_held.Remove(keyCode) && _held.Count == 0)
            MainTarget?.StopDragging(_stage.StageX, _stage.StageY);
    }

    private void Move(double deltaMs)
    {
        if (_held.Count == 0)
            return;
        if (MainTarget is null)
        {
            _held.Clear();
            return;
        }
        _pace = 1 - (1 - _pace) * Math.Exp(-deltaMs / StartMs);
        var step = _pace * _stage.StageWidth * deltaMs / StageMs;
        MainTarget.Drag(step * Direction(GKeyCode.Left, GKeyCode.Right), step * Direction(GKeyCode.Up, GKeyCode.Down));
    }

    private int Direction(int back, int ahead) => (_held.Contains(ahead) ? 1 : 0) - (_held.Contains(back) ? 1 : 0);
}
