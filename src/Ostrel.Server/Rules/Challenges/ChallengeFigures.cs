using System.Text.Json.Nodes;
using Ostrel.Game.Definitions;

namespace Ostrel.Server;

/// <summary>The section "challenges" of the tuning.</summary>
/// <param name="JoiningCloses">So many hours before the end of a group challenge.</param>
/// <param name="GroupPoints">What the neighbours make in the player's first group.</param>
internal sealed record ChallengeFigures(
    ChallengeFigures.Condition[] Conditions, ChallengeFigures.Milestone[] Tutorial, ChallengeFigures.Milestone[] Personal,
    int PersonalHours, int GroupHours, int JoiningCloses, int PauseHours, int GroupPoints)
{
    public static readonly ChallengeFigures Tuned = Tuning.Section<ChallengeFigures>("challenges");

    internal sealed record Condition(string Type, int Points);

    /// <summary>It pays in one of the four.</summary>
    internal sealed record Milestone(int Points, int Purses = 0, int Loads = 0, int Tokens = 0, int Gems = 0)
    {
        public JsonObject Draw(Turn turn) =>
            Purses > 0 ? Rewards.Purses(turn, Purses)
            : Loads > 0 ? Rewards.Loads(turn, Loads)
            : Tokens > 0 ? Rewards.OfMaterial(Tuning.RecruitToken, Tokens)
            : Rewards.OfMaterial(Material.Gem, Gems);
    }
}
