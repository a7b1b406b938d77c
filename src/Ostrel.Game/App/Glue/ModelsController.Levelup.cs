using Ostrel.Game.Foundation;
using Ostrel.Game.Models;
using Ostrel.Game.UI;

namespace Ostrel.Game.App;

/// <content>What a new level opens.</content>
public sealed partial class ModelsController
{
    /// <summary>The window of a new level waits until no other is open; the guide wants it at once.</summary>
    public bool LazyLevelup { get; set; } = true;

    private void OnPlayerLevelChanged(PlayerModelEvent rise)
    {
        var level = GameContext.PlayerModel.Level;
        GameContext.EventsModel.CheckLevelLockedEvents(level);

        var levelup = DTOUtil.GetLevelUpDTO(rise.RewardLevel, rise.CurrentLevel);
        GameContext.PendingRewards.Add(levelup, levelup.Rewards.Where(static reward => reward.IsGranted), level);
        if (GameContext.UI is not { } ui)
            return;
        ShowLevelup(ui, levelup);
    }

    private void ShowLevelup(UIService ui, LevelupDTO levelup)
    {
        if (LazyLevelup)
            ui.ShowViewIfPossible(UIView.LevelUp, UILayerType.LevelUp, data: levelup);
        else
            ui.Show(UIView.LevelUp, UILayerType.LevelUp, levelup);
    }
}
