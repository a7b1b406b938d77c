/*
 * Show and hide events of the UI service are matched against the given views, and a match switches
 * the visibility of this view's root without closing it.
 */
namespace Ostrel.Game.UI;

/// <summary>The window cannot be seen while one of certain others is open.</summary>
public sealed class ToggleVisibilityOnUI(params IReadOnlyList<UIView> others) : BaseViewController
{
    public override void Start()
    {
        base.Start();
        MapListener(GameContext.UI, UIServiceEvent.ShowView, OnUIShown);
        MapListener(GameContext.UI, UIServiceEvent.HideView, OnUIHide);
    }

    private void OnUIShown(UIServiceEvent shown) => Toggle(shown.Id, visible: false);

    private void OnUIHide(UIServiceEvent hidden) => Toggle(hidden.Id, visible: true);

    private void Toggle(UIView id, bool visible)
    {
        foreach (var other in others)
        {
            // The model name decides, so another UIView object with an equal name matches too.
            if (other.ModelName == id.ModelName)
                View!.Root!.Visible = visible;
        }
    }
}
