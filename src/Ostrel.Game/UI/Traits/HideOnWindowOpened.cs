/*
 * Listens for views being shown and, at the first on the window layer or above, either hides its
 * own view for good or makes it invisible until that other view is hidden. SetView must come
 * before Start, as the handlers use the view and its id.
 */
namespace Ostrel.Game.UI;

/// <summary>The window gives way to the next one: it goes, or cannot be seen until that one has gone.</summary>
public sealed class HideOnWindowOpened(bool invisibleInstead = false) : BaseViewBehaviour
{
    private IView? _view;
    private UIView _id = UIView.Null;
    /// <summary>
    /// The view being waited for, or null. While it is set, further windows are ignored, so only
    /// the hiding of this one brings the view back.
    /// </summary>
    private UIView? _lockedOn;

    public void SetView(IView view, UIView viewId) => (_view, _id) = (view, viewId);

    public void Start()
    {
        GameContext.UI.AddEventListener(UIServiceEvent.ShowView, OnUIShown);
        GameContext.UI.AddEventListener(UIServiceEvent.HideView, OnUIHide);
    }

    public void Stop()
    {
        GameContext.UI.RemoveEventListener(UIServiceEvent.ShowView, OnUIShown);
        GameContext.UI.RemoveEventListener(UIServiceEvent.HideView, OnUIHide);
    }

    private void OnUIShown(UIServiceEvent shown)
    {
        if (_lockedOn is not null || shown.LayerType.Id < UILayerType.Window.Id)
            return;
        if (!invisibleInstead)
        {
            GameContext.UI.Hide(_id);
            return;
        }
        _view!.Root!.Visible = false;
        _lockedOn = shown.Id;
    }

    private void OnUIHide(UIServiceEvent hidden)
    {
        if (hidden.Id != _lockedOn)
            return;
        _view!.Root!.Visible = true;
        _lockedOn = null;
    }
}
