/*
 * Highlights the first card in the CAPTAIN_XP state over the opened chest, then has the player
 * press its info button.
 */
namespace Ostrel.Game.Windows;

/// <summary>Explains the card of a chest whose shards have turned into yarn.</summary>
public sealed class ShardsIntoXPGuide(PersonalTaskNew task) : CaptainLesson(task)
{
    private static NestedView? YarnCard => UI.ControllerFor(UIView.ShardChestOpened)?.View.Find<ListControl>("lstItems")?.RendererPool
        .Where(static row => row.Index >= 0).Select(static row => row.View as NestedView).FirstOrDefault(static card => card?.IsCurrentState("CAPTAIN_XP") == true);

    public override bool IsStartable() => RequiredTaskIsDone && IsInFront(UIView.ShardChestOpened) && YarnCard is not null;

    protected override async Task Run()
    {
        // Set before the speech, so the player can press while the pilot still talks, and cleared
        // after the press so it does not linger into the last step.
        Shortcut = static () => YarnCard?.Find<Button>("btnInfo");
        Highlight(YarnCard, alpha: 0.5);
        await Step();
        await Read();
        Highlight(YarnCard, alpha: 0);
        await Press(Shortcut);
        Shortcut = null;
        await Step();
    }
}
