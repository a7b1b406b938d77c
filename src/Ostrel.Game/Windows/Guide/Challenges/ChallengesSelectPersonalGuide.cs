/*
 * Has the player touch the card of the tutorial challenge in the list, then opens its slot.
 */
namespace Ostrel.Game.Windows;

/// <summary>Points out the first challenge among the cards.</summary>
public sealed class ChallengesSelectPersonalGuide(PersonalTaskNew task) : PersonalTaskControllerNew(task)
{
    private static ChallengesViewController? Window => Shown<ChallengesViewController>(UIView.Challenges);

    /// <summary>
    /// A tutorial slot alone is not enough; it must also hold an active challenge.
    /// </summary>
    public override bool IsStartable() => IsInFront(UIView.Challenges)
        && GameContext.Challenges.GetSlotByType(ChallengeType.Tutorial) is { } slot && GameContext.Challenges.GetActiveChallengeInSlot(slot.DefId) is not null;

    protected override async Task Run()
    {
        await Step();
        // The whole card is a button.
        await Touch(static () => Window?.GetTutorialChallengeOpenButton(), others: static () => [Window?.GetTutorialChallengeOpenButton()?.Parent]);
        // The slot is opened from here once the touch is over; if the list has closed meanwhile,
        // nothing happens.
        Window?.OpenTutorialSlot();
    }
}
