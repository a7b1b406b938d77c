/*
 * Names the kinds of challenge; NameOf derives its text from these names, so renaming one changes
 * that text.
 */
namespace Ostrel.Game.Definitions;

public enum ChallengeType
{
    None,
    Tutorial,
    Personal,
    Everyone,
    Cooldown,
    Leaderboard,
}
