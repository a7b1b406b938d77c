namespace Ostrel.Game.Windows;

/// <summary>What a slot asks of the window that lists it.</summary>
public interface IChallengesDelegate
{
    bool MeetsPrerequirements(IChallengeSlotData slot);

    bool MeetsLevelRequirement(IChallengeSlotData slot);

    void OpenSlot(IChallengeSlotData slot);

    /// <summary>The challenge that comes before all others.</summary>
    void OpenTutorialSlot();

    ChallengeData? GetActiveChallengeInSlot(IChallengeSlotData slot);

    bool IsWatchingForEnded(int slotId);

    bool HasNotification(int slotDefId);
}
