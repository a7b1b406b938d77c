/*
 * Describes a slot for challenges of one type, with the conditions that open it and its brackets
 * of player levels. InitBy reads the conditions into a list and the brackets into a dictionary by
 * id. The slot knows no player, so the caller passes in the level and the state of the tutorial.
 * Level and conditions are separate checks, and a caller that wants to know whether the slot is
 * open has to make both. The bracket methods answer false for an id that the slot does not have.
 */
using System.Text.Json;

namespace Ostrel.Game.Definitions;

/// <summary>A place in the list of challenges, open to players from a level on.</summary>
public sealed class ChallengeSlotDefinition : Definition
{
    private readonly Dictionary<int, ChallengeSlotBracketDefinition> _brackets = [];

    public int OrderId { get; private set; }

    public ChallengeType Type { get; private set; }

    public int FromPlayerLevel { get; private set; }

    public IReadOnlyList<ChallengePrerequirementType> Prerequirements { get; private set; } = [];

    /// <summary>Players of similar level, by id.</summary>
    public IReadOnlyDictionary<int, ChallengeSlotBracketDefinition> Brackets => _brackets;

    public override void InitBy(JsonView data, ObjectType type, int defId)
    {
        base.InitBy(data, type, defId);
        OrderId = data.Int("order_id");
        Type = ChallengesUtils.ToChallengeType(data.Element.GetStringField("type"));
        FromPlayerLevel = data.Element.GetIntField("from_player_level");
        Prerequirements =
            data.CheckedList("prerequirements", "prerequirement",
                static item => ConvertType(item.Element.GetStringField("type")));
        // Stored through the indexer, so a repeated def_id replaces the earlier bracket, where Add
        // would throw.
        foreach (var bracket in data.CheckedList("brackets", "bracket",
            static item => new ChallengeSlotBracketDefinition(item.Element)))
            _brackets[bracket.DefId] = bracket;
    }

    /// <summary>
    /// Null and unknown texts become None, which MeetsPrerequirements counts as met. A new
    /// condition therefore blocks nobody until it is added both here and there.
    /// </summary>
    public static ChallengePrerequirementType ConvertType(string? text) => text switch
    {
        "finished_tutorial_challenge" => ChallengePrerequirementType.FinishedTutorialChallenge,
        "tutorial_challenge_not_started" => ChallengePrerequirementType.TutorialChallengeNotStarted,
        _ => ChallengePrerequirementType.None,
    };

    /// <summary>
    /// Both ends belong to the bracket: one from 10 to 19 holds levels 10 and 19 but not 20. Only a
    /// ToLevel below 0 leaves the top open; 0 is a real end.
    /// </summary>
    public bool IsCurrentBracket(int playerLevel, int bracketDefId) =>
        _brackets.TryGetValue(bracketDefId, out var bracket)
        && playerLevel >= bracket.FromLevel
        && (bracket.ToLevel < 0 || playerLevel <= bracket.ToLevel);

    /// <summary>Whether the bracket lies above the player.</summary>
    public bool IsHigherBracket(int playerLevel, int bracketDefId) =>
        _brackets.TryGetValue(bracketDefId, out var bracket) && playerLevel < bracket.FromLevel;

    /// <summary>Whether the first bracket lies above the second.</summary>
    public bool IsHigherBracketThan(int aBracketId, int bBracketId) =>
        _brackets.TryGetValue(aBracketId, out var a) && _brackets.TryGetValue(bBracketId, out var b) && b.FromLevel < a.FromLevel;

    public bool MeetsLevelRequirement(int playerLevel) => playerLevel >= FromPlayerLevel;

    /// <summary>
    /// All conditions must hold, and an empty list is met. A player who has started the tutorial
    /// challenge but not finished it fails both kinds of condition.
    /// </summary>
    public bool MeetsPrerequirements(bool tutorialStarted, bool tutorialFinished) => Prerequirements.All(condition => condition switch
    {
        ChallengePrerequirementType.FinishedTutorialChallenge => tutorialFinished,
        ChallengePrerequirementType.TutorialChallengeNotStarted => !tutorialStarted,
        _ => true,
    });
}

public sealed class ChallengeSlotBracketDefinition(JsonElement data)
{
    public int DefId { get; } = data.GetIntField("def_id");

    /// <summary>
    /// IsHigherBracket and IsHigherBracketThan go by this lower end alone, so of two brackets that
    /// start at the same level neither is above the other.
    /// </summary>
    public int FromLevel { get; } = data.GetIntField("from_level");

    /// <summary>Below 0 for no upper end.</summary>
    public int ToLevel { get; } = data.GetIntField("to_level");
}

public enum ChallengePrerequirementType
{
    None,
    FinishedTutorialChallenge,
    TutorialChallengeNotStarted,
}
