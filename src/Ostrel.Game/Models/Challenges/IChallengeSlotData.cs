namespace Ostrel.Game.Models;

/// <summary>A place in the list of challenges. A bracket is a range of player levels within it.</summary>
public interface IChallengeSlotData
{
    int DefId { get; }

    int OrderId { get; }

    ChallengeType Type { get; }

    int FromPlayerLevel { get; }

    bool MeetsPrerequirements(bool tutorialStarted, bool tutorialFinished);

    bool MeetsLevelRequirement(int playerLevel);

    bool IsCurrentBracket(int playerLevel, int bracketDefId);

    bool IsHigherBracket(int playerLevel, int bracketDefId);

    bool IsHigherBracketThan(int aBracketDefId, int bBracketDefId);
}
