using Devari2D;

namespace Ostrel.UI;

/// <summary>One row of a list: a view at its place on the page and the controller that fills it with the item shown now.</summary>
public sealed class ListRenderer
{
    private readonly NestedView _view;
    private readonly ListRenderer? _previous;
    private Position? _position;
    private string _orientation = Axis.Horizontal;
    private double _pageWidth;
    private double _pageHeight;
    private object? _data;
    private object? _context;
    private UISignal1<object?>? _signal;
    private bool _positionVisible;
    private bool _viewVisible;

    /// <summary>What the row will show and who drives it, while it has not been needed yet.</summary>
    private string? _nextModel;
    private BaseListController? _nextController;
    private bool _isNeeded;

    /// <param name="isNeeded">
    /// Otherwise it gets its view when it is first seen, and counts as large as the row before until then: most lists are never scrolled.
    /// </param>
    internal ListRenderer(NestedView view, ListRenderer? previous, bool isNeeded)
    {
        _view = view;
        _view.Visible = false;
        _previous = previous;
        _isNeeded = isNeeded;
    }

    public IBaseControl View => _view;

    public int Index { get; private set; } = -1;

    public BaseListController? Controller { get; private set; }

    internal double ViewportWidth { get; set => SetAndPlace(ref field, value); }

    internal double ViewportHeight { get; set => SetAndPlace(ref field, value); }

    /// <summary>How far the row stands to the right of its place.</summary>
    internal double Indent { get; set => SetAndPlace(ref field, value); }

    /// <summary>How far the page is moved; it decides which rows can be seen.</summary>
    internal int ScrollOffset
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            UpdatePositionVisible();
        }
    }

    /// <summary>The row's right edge on its page, wherever the page is now.</summary>
    internal double ViewRight => PageX + _view.Width;

    internal double ViewBottom => PageY + _view.Height;

    private double PageX => _position switch
    {
        null => 0,
        { X: Position.DefaultValue } => _previous?.ViewRight ?? 0,
        { PercentX: true } position => position.X * ViewportWidth / 100,
        var position => position.X,
    };

    private double PageY => _position switch
    {
        null => 0,
        { Y: Position.DefaultValue } => _previous?.ViewBottom ?? 0,
        { PercentY: true } position => position.Y * ViewportHeight / 100,
        var position => position.Y,
    };

    internal void SetPosition(Position? position)
    {
        _position = position;
        // The rows of the first page say how large a page is.
        if (position is { Offset: 0 })
            Need();
        CalculatePosition();
    }

    internal void SetModel(string? model)
    {
        _nextModel = model;
        if (!_isNeeded)
        {
            // The row before, whose size it borrows, has just got another.
            CalculatePosition();
            return;
        }
        if (_view.ModelName == model)
            return;
        _view.ModelName = model;
        if (Controller is not null)
            CreateController(Controller);
    }

    internal void SetContext(object? context)
    {
        _context = context;
        Controller?.SetContext(context);
    }

    internal void SetSignal(UISignal1<object?>? signal)
    {
        _signal = signal;
        Controller?.SetSignal(signal);
    }

    internal void SetController(BaseListController? controller)
    {
        if (!_isNeeded)
        {
            _nextController = controller;
            return;
        }
        EndController();
        Controller = controller;
        if (controller is null)
            return;
        if (!string.IsNullOrEmpty(_view.ModelName))
            CreateController(controller);
        if (_signal is not null)
            controller.SetSignal(_signal);
        if (_context is not null)
            controller.SetContext(_context);
        UpdateData();
        // The view may be shown already, by the controller before.
        _viewVisible = false;
        UpdateViewVisible();
    }

    internal void SetIndex(int index, object? data, bool forceUpdate)
    {
        if (Index == index && !forceUpdate && IsSame(_data, data))
            return;
        _data = data;
        Index = index;
        // A row that appears starts with its new item, one that goes stops with the old one.
        if (index < 0)
            UpdateViewVisible();
        UpdateData();
        UpdateViewVisible();
    }

    internal void SetListProperties(double pageWidth, double pageHeight, string orientation)
    {
        if (_orientation == orientation && _pageWidth == pageWidth && _pageHeight == pageHeight)
            return;
        (_orientation, _pageWidth, _pageHeight) = (orientation, pageWidth, pageHeight);
        CalculatePosition();
    }

    internal void Destroy()
    {
        EndController();
        Controller = null;
        _view.Dispose();
    }

    /// <summary>Numbers and texts are the same by value, everything else only as the same object.</summary>
    private static bool IsSame(object? first, object? second) =>
        ReferenceEquals(first, second) || (first is string or ValueType && first.Equals(second));

    private void Need()
    {
        if (_isNeeded)
            return;
        _isNeeded = true;
        SetModel(_nextModel);
        SetController(_nextController);
    }

    private void CreateController(BaseListController controller)
    {
        controller.SetView(_view);
        controller.SetCreated();
        controller.Create();
    }

    private void EndController()
    {
        if (Controller is not { } controller)
            return;
        controller.Run(false);
        controller.Destroy();
        controller.SetDisposed();
    }

    private void UpdateData()
    {
        if (Controller is not { } controller)
            return;
        var started = controller.IsStarted;
        controller.Run(false);
        controller.SetIndex(Index);
        controller.SetData(_data);
        controller.Run(started);
    }

    private void UpdateViewVisible()
    {
        var visible = _positionVisible && Index >= 0;
        if (visible)
            Need();
        if (visible == _viewVisible)
            return;
        _viewVisible = visible;
        _view.Visible = visible;
        Controller?.SetViewVisible(visible);
    }

    private void SetAndPlace(ref double field, double value)
    {
        if (field == value)
            return;
        field = value;
        CalculatePosition();
    }

    private void CalculatePosition()
    {
        if (_position is not { } position)
            return;
        if (!_isNeeded && _previous?.View is { } like)
            (_view.MeasuredWidth, _view.MeasuredHeight) = (like.Width, like.Height);
        _view.X = Indent + PageX + (_orientation == Axis.Horizontal ? _pageWidth * position.Offset : 0);
        _view.Y = PageY + (_orientation == Axis.Vertical ? _pageHeight * position.Offset : 0);
        if (position.Width != Position.DefaultValue)
            _view.Width = ViewportWidth * position.Width / 100;
        if (position.Height != Position.DefaultValue)
            _view.Height = ViewportHeight * position.Height / 100;
        UpdatePositionVisible();
    }

    private void UpdatePositionVisible()
    {
        var width = ViewportWidth + (_orientation == Axis.Horizontal ? ScrollOffset : 0);
        var height = ViewportHeight + (_orientation == Axis.Vertical ? ScrollOffset : 0);
        var right = _view.X + _view.Width;
        var bottom = _view.Y + _view.Height;
        var covers = _view.X < 0 && _view.Y < 0 && right >= width && bottom >= height;
        _positionVisible = covers
            || ((IsInside(_view.X, width) || IsInside(right, width)) && (IsInside(_view.Y, height) || IsInside(bottom, height)));
        UpdateViewVisible();
    }

    private static bool IsInside(double place, double end) => place >= 0 && place < end;
}
