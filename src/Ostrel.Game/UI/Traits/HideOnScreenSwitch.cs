namespace Ostrel.Game.UI;

/// <summary>The window goes when the player changes to a scene of that class, or to any.</summary>
public sealed class HideOnScreenSwitch(Type? screen = null) : BaseViewBehaviour
{
    private UIView _id = UIView.Null;

    public void SetView(IView view, UIView viewId) => _id = viewId;

    public void Start() => GameContext.UI.OnSceneChanged.Add(OnScreenSwitch);

    public void Stop() => GameContext.UI.OnSceneChanged.Remove(OnScreenSwitch);

    private void OnScreenSwitch(ISceneScreen started)
    {
        if (screen is null || screen.IsInstanceOfType(started))
            GameContext.UI.Hide(_id);
    }
}
