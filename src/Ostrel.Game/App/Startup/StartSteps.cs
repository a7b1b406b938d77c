/*
 * Fills a Sequence with the steps of a start and hangs on them the work that belongs to no single
 * step. What a step waits for stands in its own constructor, so a new step needs an entry here and
 * its blocks there.
 */
using Ostrel.Game.PreGame;

namespace Ostrel.Game.App;

/// <summary>All steps from the first frame into the game.</summary>
public static class StartSteps
{
    public static void AddTo(Sequence sequence)
    {
        sequence.AddStep(new EmbeddedLocalizationInitStep());
        sequence.AddStep(new DevariHostInitStep());
        sequence.AddStep(new RemoteConfigLoadStep());
        sequence.AddStep(new OuterUIInitStep()).Then(static () =>
        {
            PreloaderScreen.Show();
            GameContext.AppService.WatchOn();
        });
        sequence.AddStep(new GDPRStep());
        // The callback runs inside the step's own success, so the screen is already the ShowTarget
        // when the file list and the login, which wait for the session, can begin. An exception in
        // it fails the step.
        sequence.AddStep(new SessionInitStep()).Then(() =>
        {
            sequence.ShowTarget = PreloaderScreen.Show();
            Engine.Instance.IsHurried = true;
        });
        sequence.AddStep(new FilelistInitStep());
        sequence.AddStep(new PackagedFilelistInitStep());
        sequence.AddStep(new LoginInitStep());
        sequence.AddStep(new AssetsCreateStep());
        sequence.AddStep(new LocalizationLoadStep());
        sequence.AddStep(new DefinitionsInitStep());
        sequence.AddStep(new ServicesInitStep());
        sequence.AddStep(new PaymentServicesInitStep());
        sequence.AddStep(new UIServiceInitStep());
        sequence.AddStep(new ModelsInitStep());
        sequence.AddStep(new AssetsLoadStep());
        sequence.AddStep(new ObsoleteFileRemoveStep());
        sequence.Then(() => GameContext.AppService.Tracking.FinishedLoading(sequence.Times));
    }
}
