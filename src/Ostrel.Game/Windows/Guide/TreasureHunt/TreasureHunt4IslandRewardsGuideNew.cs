namespace Ostrel.Game.Windows;

/// <summary>The find is collected and opens the chest beside it; then the shop.</summary>
public sealed class TreasureHunt4IslandRewardsGuideNew(PersonalTaskNew task) : TreasureHuntLesson(task)
{
    private static bool ShowsReward => UI.IsAnyShown(UIView.ChestRewardOpened) || UI.IsAnyShown(UIView.AnimatedChest);

    public override bool IsStartable() => IsInLagoon && ShowsReward;

    protected override async Task Run()
    {
        await Collect();
        if (Lagoon.TutorialChestPositionIso is null)
            return;
        await Step(Spot(Lagoon.TutorialChestPosition, ChestSize));
        await OpenChest(Lagoon.TutorialChestPosition, ChestSize);
        await Step();
        await Touch(static () => Usable(ChestWindow?.TutorialConfirmButton));
        ChestWindow!.TutorialConfirm();
        // Without the key the button has led to the shop or the quests, and there is nothing to collect.
        if (!ShowsReward)
            return;
        await Collect();
        await Step();
        await Press(static () => HuntHud?.TutorialShopButton);
    }

    /// <summary>Null until the chest has shown what it holds.</summary>
    private static Button? GetCollectButton() =>
        Usable(ButtonOf(UIView.ChestRewardOpened, "btnCollect") ?? (Shown<AnimatedChest>(UIView.AnimatedChest) is { AnimFinished: true } chest ? chest.BtnCollect : null));

    private async Task Collect()
    {
        await Step();
        await Need(GetCollectButton, underWay: static () => ShowsReward);
        await Press(GetCollectButton);
    }
}
