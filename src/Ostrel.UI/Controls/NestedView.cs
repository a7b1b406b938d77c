/*
 * Builds a view from a model name and stands in for its root control. A new name runs ResetView,
 * which disposes the old view, has the factory generate the next, gives it the stored place, look
 * and state, and adds its root to the container. Position, size, visibility, alpha and filters are
 * passed on to that root and not to the container. In return the root's OnResized signal supplies
 * the measured size of this control. Without a view, most members fall back to null, zero or
 * false, or do nothing.
 */
using Devari2D;

namespace Ostrel.UI;

/// <summary>Shows another layout inside this one. A new model name replaces the embedded view.</summary>
public class NestedView : GroupUIControl, IView
{
    public static new readonly UIClass Class = new(
        "NestedView",
        GroupUIControl.Class,
        UIProperty.Text<NestedView>("modelName", v => v.ModelName, (v, value) => v.ModelName = value),
        UIProperty.Text<NestedView>("state", v => v.State, (v, value) => v.State = value ?? ParsingContext.DefaultState),
        UIProperty.Text<NestedView>("currentState", v => v.CurrentState, (v, value) => v.CurrentState = value));

    private View? _view;

    /// <summary>For the next view, when there is none yet.</summary>
    private string? _nextState;
    /// <summary>
    /// These three outlast any single view: what is set while there is none reaches the next one
    /// through SetViewProperties.
    /// </summary>
    private bool _viewVisible = true;
    private double _viewAlpha = 1;
    private IReadOnlyList<object>? _viewFilters;

    public NestedView(UIFactory factory)
        : base(factory)
    {
    }

    public override UIClass UIClass => Class;

    public string? ModelName
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            ResetView();
        }
    }

    /// <summary>The state that every embedded view is put into.</summary>
    public string State
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            // Without a view nothing is lost, as SetViewProperties reads State when the next one
            // comes.
            _view?.CurrentState = value;
        }
    } = ParsingContext.DefaultState;

    /// <summary>Of the present view alone: another one would not know what its states mean.</summary>
    public string? CurrentState
    {
        get => _view?.CurrentState;
        set
        {
            // A state set too early waits for the next view; until then the getter still gives
            // null.
            if (_view is null)
                _nextState = value;
            else
                _view.CurrentState = value;
        }
    }

    public IReadOnlyList<string>? CurrentStates => _view?.CurrentStates;

    public IReadOnlyList<string>? States => _view?.States;

    public IReadOnlyDictionary<string, object>? ComponentsMap => _view?.ComponentsMap;

    public IBaseControl? Root => _view?.Root;

    /// <summary>
    /// Without a root a write is dropped here, but SetViewProperties later places the new root by
    /// the control's own X and Y.
    /// </summary>
    public override double NativeX { get => Root?.X ?? 0; set => Root?.X = value; }

    public override double NativeY { get => Root?.Y ?? 0; set => Root?.Y = value; }

    public override double NativeWidth
    {
        get => Root?.Width ?? 0;
        set
        {
            // An equal size is not written again, which spares the root a needless resize.
            if (Root is { } root && root.Width != value)
                root.Width = value;
        }
    }

    public override double NativeHeight
    {
        get => Root?.Height ?? 0;
        set
        {
            if (Root is { } root && root.Height != value)
                root.Height = value;
        }
    }

    public override bool Visible
    {
        get => _viewVisible;
        set
        {
            if (_viewVisible == value)
                return;
            _viewVisible = value;
            // The field is the lasting record; the root just mirrors it and may not exist yet.
            Root?.Visible = value;
            NotifyVisibility();
        }
    }

    public override double Alpha
    {
        get => _viewAlpha;
        set
        {
            _viewAlpha = value;
            Root?.Alpha = value;
        }
    }

    public override IReadOnlyList<object>? Filters
    {
        get => _viewFilters;
        set
        {
            _viewFilters = value;
            Root?.Filters = value;
        }
    }

    /// <summary>The embedded view stands at the control's place; the container stays in the corner.</summary>
    public override GPoint LocalToGlobal(GPoint local) => Root?.LocalToGlobal(local) ?? base.LocalToGlobal(new GPoint(X + local.X, Y + local.Y));

    public bool IsCurrentState(string state) => _view?.IsCurrentState(state) ?? false;

    public void ChangeStateToDefault() => _view?.ChangeStateToDefault();

    public string? GetLocalizedProperty(object component, string property) => _view?.GetLocalizedProperty(component, property);

    public void UpdateLocalizedProperty(object component, string property, params IReadOnlyList<object?> values) =>
        _view?.UpdateLocalizedProperty(component, property, values);

    public void UpdateLocalizedPropertyWithState(object component, string property, IReadOnlyList<object?> values, string state) =>
        _view?.UpdateLocalizedPropertyWithState(component, property, values, state);

    public override void Dispose()
    {
        // The view is disposed before the base class disposes the container that holds its root.
        ClearView();
        base.Dispose();
    }

    protected virtual void ResetView()
    {
        // Comes before the test of the name, so a null or empty name also removes the old view and
        // leaves a measured size of zero.
        ClearView();
        if (string.IsNullOrEmpty(ModelName))
        {
            MeasuredHeight = 0;
            MeasuredWidth = 0;
            return;
        }
        _view = Factory.GenerateView(ModelName);
        // The order matters: the root gets its size and state before anyone listens, so the steps
        // in between are not reported, and it joins the container when it is fully set up.
        SetViewProperties(_view);
        _view.Root.OnResized.Add(OnViewResized);
        // Called once by hand, because the size was settled before the listener was added.
        OnViewResized(_view.Root);
        Container.AddChild(_view.Root);
    }

    private void ClearView()
    {
        _view?.Dispose();
        // With the field null, the members above take their fallbacks, and CurrentState is stored
        // for the next view.
        _view = null;
    }

    private void OnViewResized(IBaseControl root)
    {
        MeasuredHeight = root.Height;
        MeasuredWidth = root.Width;
    }

    /// <summary>
    /// Brings a fresh view up to date with what this control was told before. Width and height are
    /// handed on just where their priority is above a measured one; otherwise the root keeps its
    /// own size.
    /// </summary>
    private void SetViewProperties(View view)
    {
        var root = view.Root;
        root.X = X;
        root.Y = Y;
        // What the last view measured is no size for the next one.
        if (GetCurrentLayoutBoundsPriority(BoundCategory.Width) > BoundPriority.Measured)
            root.Width = Width;
        if (GetCurrentLayoutBoundsPriority(BoundCategory.Height) > BoundPriority.Measured)
            root.Height = Height;
        root.Visible = _viewVisible;
        root.Filters = _viewFilters;
        root.Alpha = _viewAlpha;
        // A waiting state goes before State and is used up. With State "a" and a waiting "b", this
        // view starts in "b" and the one after it in "a", unless another is set meanwhile.
        view.CurrentState = _nextState ?? State;
        _nextState = null;
    }
}
