namespace Ostrel.Game.Models;

/// <summary>The slot of the competition. It asks for nothing: the competition itself says for whom it is.</summary>
public sealed class LeaderboardChallengeSlotData : IChallengeSlotData
{
    public int DefId => LeaderboardChallengeData.ReservedId;

    public int OrderId => 100;

    public ChallengeType Type => ChallengeType.Leaderboard;

    public int FromPlayerLevel => 0;

    public bool MeetsPrerequirements(bool tutorialStarted, bool tutorialFinished) => true;

    public bool MeetsLevelRequirement(int playerLevel) => true;

    public bool IsCurrentBracket(int playerLevel, int bracketDefId) => true;

    public bool IsHigherBracket(int playerLevel, int bracketDefId) => false;

    public bool IsHigherBracketThan(int aBracketDefId, int bBracketDefId) => false;
}
