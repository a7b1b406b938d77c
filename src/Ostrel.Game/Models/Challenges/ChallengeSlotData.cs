/*
 * Presents a slot definition as an IChallengeSlotData, the form in which ChallengesModel stores
 * slots and ChallengeRules sorts and compares them. It holds no state of its own: level, bracket
 * and tutorial questions go straight to the definition with the caller's arguments.
 */
namespace Ostrel.Game.Models;

public sealed class ChallengeSlotData(ChallengeSlotDefinition def) : IChallengeSlotData
{
    public int DefId => def.DefId;

    public int OrderId => def.OrderId;

    public ChallengeType Type => def.Type;

    public int FromPlayerLevel => def.FromPlayerLevel;

    public bool MeetsPrerequirements(bool tutorialStarted, bool tutorialFinished) => def.MeetsPrerequirements(tutorialStarted, tutorialFinished);

    public bool MeetsLevelRequirement(int playerLevel) => def.MeetsLevelRequirement(playerLevel);

    public bool IsCurrentBracket(int playerLevel, int bracketDefId) => def.IsCurrentBracket(playerLevel, bracketDefId);

    public bool IsHigherBracket(int playerLevel, int bracketDefId) => def.IsHigherBracket(playerLevel, bracketDefId);

    public bool IsHigherBracketThan(int aBracketDefId, int bBracketDefId) => def.IsHigherBracketThan(aBracketDefId, bBracketDefId);
}
