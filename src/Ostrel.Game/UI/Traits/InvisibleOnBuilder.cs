/*
 * Follows the show and hide events of building and decoration menus and switches the visibility of
 * the given controls, or of the view's root if none were given. Both event handlers go through the
 * virtual OnBuilderStarted and OnBuilderStopped, so a subclass can put another reaction in their
 * place. SetView has to come before Start.
 */
namespace Ostrel.Game.UI;

/// <summary>Some controls, or the whole window, cannot be seen while the menu of a building or of decorations is open.</summary>
public class InvisibleOnBuilder(params IReadOnlyList<IBaseControl> componentsToHide) : BaseViewBehaviour
{
    private IView? _view;

    public bool BuilderStarted { get; private set; }

    /// <summary>Called after every change.</summary>
    public Action? Callback { get; set; }

    protected UIView Id { get; private set; } = UIView.Null;

    public void SetView(IView view, UIView viewId) => (_view, Id) = (view, viewId);

    /// <summary>
    /// A menu that is already open sends no further ShowView, so its state is asked for once here.
    /// </summary>
    public void Start()
    {
        GameContext.UI.AddEventListener(UIServiceEvent.ShowView, OnViewShown);
        GameContext.UI.AddEventListener(UIServiceEvent.HideView, OnViewHidden);
        // Last, because it may end the window.
        if (GameContext.UI.ControllerForBuildingMenu() is not null)
            OnBuilderStarted();
    }

    public void Stop()
    {
        GameContext.UI.RemoveEventListener(UIServiceEvent.ShowView, OnViewShown);
        GameContext.UI.RemoveEventListener(UIServiceEvent.HideView, OnViewHidden);
    }

    /// <summary>
    /// An override that does not call the base skips Update, so BuilderStarted stays as it was and
    /// Callback is not invoked.
    /// </summary>
    protected virtual void OnBuilderStarted() => Update(builderStarted: true);

    protected virtual void OnBuilderStopped() => Update(builderStarted: false);

    private void Update(bool builderStarted)
    {
        BuilderStarted = builderStarted;
        if (componentsToHide.Count == 0)
            _view!.Root!.Visible = !builderStarted;
        foreach (var component in componentsToHide)
            component.Visible = !builderStarted;
        // Runs after the flag and the visibility are set, so the callback sees the new state.
        Callback?.Invoke();
    }

    private void OnViewShown(UIServiceEvent shown)
    {
        if (UIService.IsBuildingOrDecorationMenuId(shown.Id))
            OnBuilderStarted();
    }

    private void OnViewHidden(UIServiceEvent hidden)
    {
        if (UIService.IsBuildingOrDecorationMenuId(hidden.Id))
            OnBuilderStopped();
    }
}
