/*
 * Takes a player who already has the tavern open, with no ship attached, through raising a
 * captain's tier. IsStartable stores the captain whose card Run then shows.
 */
namespace Ostrel.Game.Windows;

/// <summary>In the tavern, a captain at the top of his rank is given the next one.</summary>
public sealed class AdmiralsNextRankGuide(PersonalTaskNew task) : CaptainLesson(task)
{
    private CaptainNewModel? _captain;

    protected override bool IsLearnt => GameContext.CaptainsNewModel.GetCaptains().Any(static captain => captain.Tier > 1);

    public override bool IsStartable() =>
        RequiredTaskIsDone && !UI.IsSomethingCoveringScreen(UIView.TavernNew.ModelName) && TavernWindow is { Ship: null }
        && (_captain = CaptainsAtHand.FirstOrDefault(CaptainActions.CanTierUp)) is not null;

    protected override async Task Run()
    {
        Dim();
        await StepAt(_captain!);
        await Brighten();
        // From the gacha tab the player must first change to the captains.
        if (TavernWindow is { IsInGachaTab: true })
            await Press(UIView.TavernNew, "btnCaptains");
        await Step();
        // If the upgrade window is already open, the press on the card is left out.
        if (!UI.IsAnyShown(UIView.TavernCaptainUpgrade))
            await Press(_captain!, "btnUpgrade", CaptainActions.CanTierUp);
        await Step();
        await Press(UIView.TavernCaptainUpgrade, "btnCaptain");
        Dim();
        await Step();
    }
}
