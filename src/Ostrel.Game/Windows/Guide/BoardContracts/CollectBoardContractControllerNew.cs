/*
 * Explains renown while the reward window is in front and a cycle is active, reading on through
 * the speeches.
 */
namespace Ostrel.Game.Windows;

/// <summary>What renown is, over the first thanks.</summary>
public sealed class CollectBoardContractControllerNew(PersonalTaskNew task) : BoardLesson(task)
{
    public override bool IsStartable() => IsInFront(UIView.BoardContractsCollectReward) && Board is { HasActiveCycle: true };

    protected override async Task Run()
    {
        Shortcut = static () => ButtonOf(UIView.BoardContractsCollectReward, "btnOk");
        await Step();
        await Read();
        // The press on the OK button is awaited just when the player took the shortcut.
        if (IsShortcutTaken)
            await Press(Shortcut);
    }

    protected override void OnSpeech()
    {
        // Speeches 2 and 3 show the star in the bubble.
        if (SpeechIdx is 2 or 3)
            Guide.NvSpeech.Find<Image>("imgToken")?.Picture.ShowIcon("prestige-star-icon");
    }
}
