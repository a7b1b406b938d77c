/*
 * Extends the hiring lesson with a detour that wins the captain's shards. The base class opens the
 * tavern, calls Recruit, and then hires, so Recruit has to end on the captains' tab.
 */
namespace Ostrel.Game.Windows;

/// <summary>Before the first captain is hired, his shards are won at the tavern's other tab.</summary>
public sealed class AdmiralsIntroductionFullGuide(PersonalTaskNew task) : AdmiralsIntroductionHireGuide(task)
{
    private const int SpeechAboutShards = 5;
    private const int SpeechAboutShardSlots = 7;
    private const int SpeechAboutChests = 8;
    private const int SpeechAboutTokens = 9;
    private const int SpeechAboutMoreTokens = 12;

    /// <summary>
    /// Shards alone are enough here, whereas the base lesson needs a captain already hired.
    /// </summary>
    protected override bool IsLearnt => TutorialCaptain is { Shards: >= 1 } or { Tier: >= 1 };

    /// <summary>
    /// CanHire is not asked, unlike in the base class, because the shards are won during the
    /// lesson.
    /// </summary>
    public override bool IsStartable() => IsTavernReady;

    protected override async Task Recruit()
    {
        await StepAndPress(static () => ButtonOf(UIView.TavernNew, "btnGacha"));
        Dim();
        await StepAndPress(static () => Card(0)?.Find<Button>("btnBuy"));
        Dim();
        // Back to the captains' list, because the base class goes on with Card(0) and its
        // btnAction.
        await StepAndPress(static () => ButtonOf(UIView.TavernNew, "btnCaptains"));
    }

    protected override void OnSpeech()
    {
        // Speeches without a case pass null, so speech 12 shows the token in the bubble but
        // highlights nothing.
        Highlight(SpeechIdx switch
        {
            SpeechAboutShards => Card(1)?.Find<IBaseControl>("grpShards"),
            SpeechAboutShardSlots => SlotCard(static slot => slot.IsShard),
            SpeechAboutChests => SlotCard(static slot => slot.IsChest),
            SpeechAboutTokens => TavernWindow?.View.Find<IBaseControl>("grpRecruitToken"),
            _ => null,
        });
        if (SpeechIdx is SpeechAboutTokens or SpeechAboutMoreTokens)
            ShowInBubble("imgShard", CaptainActions.TokenMaterial);
    }

    /// <summary>
    /// Rows without a gacha renderer or a slot are passed over; null if none fits.
    /// </summary>
    private static IBaseControl? SlotCard(Func<CaptainGachaSlot, bool> isIt) =>
        TavernList.FirstOrDefault(row => row.Controller is TavernGachaRenderer { Slot: { } slot } && isIt(slot))?.View;
}
