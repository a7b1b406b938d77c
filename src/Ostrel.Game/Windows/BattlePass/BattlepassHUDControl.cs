/*
 * Shows the button of the current pass in the HUD and opens the pass window on a click. Activation
 * and deactivation switch the button and its badge, while changes of the pass or the materials
 * update the badge alone. The pass is read anew each time, so no copy of it can go stale.
 */
namespace Ostrel.Game.Windows;

/// <summary>The button of the running event's pass, with a badge while a reward waits.</summary>
public sealed class BattlepassHUDControl : HudTrait
{
    [Component] private IHaveInteraction btnBattlepass = null!;
    [Component] private IBaseControl grpInfoBattlepass = null!;

    public override void Start()
    {
        base.Start();
        MapListener(GameContext.Battlepasses, BattlepassesModelEvent.Activated, OnChanged);
        MapListener(GameContext.Battlepasses, BattlepassesModelEvent.Deactivated, OnChanged);
        foreach (var change in BattlepassWindows.Changes)
            MapListener(GameContext.Battlepasses, change, UpdateNotification);
        MapListener(GameContext.MaterialModel, MaterialModelEvent.Updated, UpdateNotification);
        MapButton(btnBattlepass, OnClick);
        // The listeners report only later changes, so the first state is set here.
        OnChanged(null);
    }

    private static void OnClick()
    {
        if (GameContext.Battlepasses.Battlepass is { } pass)
            GameContext.UI.Show(UIView.Battlepass, UILayerType.Window, pass);
    }

    private void OnChanged(ContextEvent? cause)
    {
        View.SetSwitch("BATTLEPASS", GameContext.Battlepasses.Battlepass is not null);
        UpdateNotification(cause);
    }

    /// <summary>
    /// Without a pass the pattern fails and the badge is hidden.
    /// </summary>
    private void UpdateNotification(ContextEvent? cause) =>
        grpInfoBattlepass.Visible = GameContext.Battlepasses.Battlepass is { } pass && pass.AnyCollectableReward(pass.Points);
}
