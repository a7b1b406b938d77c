namespace Ostrel.Game.Windows;

/// <summary>The list of quests takes over, and the player gets his whole display.</summary>
public sealed class CaptainsTasklistControllerNew(PersonalTaskNew task) : FirstHourLesson(task)
{
    protected override GuideHudParts Known => Trade | GuideHudParts.Level | GuideHudParts.FishAmount | GuideHudParts.GemsAmount;

    protected override async Task Teach()
    {
        await Step();
        Hud.Show(GuideHudParts.Quest);
        await Press(UIView.MainHud, "btnQuest");
        Hud.ShowOnly(Known);

        await Step();
        await Read();
        // The newer window stays open.
        UI.HideAll(UIView.Quests);
        SetRealHUDVisible(true);
    }
}
