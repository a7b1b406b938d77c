/*
 * Translates between challenge types and the text that stands for them in the data.
 */
namespace Ostrel.Game.Definitions;

public static class ChallengesUtils
{
    public const string TutorialType = "tutorial";
    public const string PersonalType = "personal";
    public const string EveryoneType = "everyone";
    public const string CooldownType = "cooldown";

    /// <summary>
    /// The match is exact, including upper and lower case, and null or any text not listed gives
    /// None instead of an exception.
    /// </summary>
    public static ChallengeType ToChallengeType(string? text) => text switch
    {
        TutorialType => ChallengeType.Tutorial,
        PersonalType => ChallengeType.Personal,
        EveryoneType => ChallengeType.Everyone,
        CooldownType => ChallengeType.Cooldown,
        _ => ChallengeType.None,
    };

    /// <summary>As the server and the definitions write it.</summary>
    public static string NameOf(ChallengeType type) => type.ToString().ToLowerInvariant();
}
