namespace Ostrel.Game.Models;

/// <summary>The rules of <see cref="ChallengesUtils"/> that need the models, which the definitions must not know.</summary>
public static class ChallengeRules
{
    extension(ChallengesUtils)
    {
        public static bool ChallengesEnabled => GameContext.Features.IsEnabled(Feature.Challenges);

        /// <summary>Whether a slot that shows <paramref name="a"/> should show <paramref name="b"/> instead.</summary>
        public static bool CanReplaceAWithB(ChallengeData? a, ChallengeData b, ChallengesModel model, int playerLevel, int now)
        {
            if (a is null)
                return true;
            if (a.IncrementedId == b.IncrementedId)
                return false;
            if (!b.IsInPast(now) && (a.IsInPast(now) || (b.Joined && !a.Joined)))
                return true;
            if (a.Joined || b.Joined)
                return false;
            var isOutOfReach = model.GetSlot(b.SlotId) is { } slot
                && slot.IsHigherBracketThan(a.BracketId, b.BracketId) && !slot.IsCurrentBracket(playerLevel, a.BracketId);
            return isOutOfReach || a.StartTime > b.StartTime;
        }

        /// <summary>The first challenge, then the leaderboard, then the others by their order.</summary>
        public static int SortSlotsByOrderId(IChallengeSlotData a, IChallengeSlotData b) => PlaceOf(a).CompareTo(PlaceOf(b));

        public static int SortChallengesByStartTime(ChallengeData a, ChallengeData b) =>
            (a.StartTime, a.IncrementedId).CompareTo((b.StartTime, b.IncrementedId));

        /// <summary>One line for the log.</summary>
        public static string DumpChallengeInfo(ChallengeData challenge, int now) =>
            $"****************** {challenge.Type} {challenge.IncrementedId} ({challenge.DefId})  \tis past={Word(challenge.IsInPast(now))}, "
            + $" is present={Word(challenge.IsInPresent(now))},  is future={(now < challenge.StartTime ? $"{challenge.StartTime - now}s" : "false")}, "
            + $" slot={challenge.SlotId}, bracket={challenge.BracketId}, joined={Word(challenge.Joined)}, milestones={challenge.Milestones.Count}\n";

        public static string? RetrieveChestImage(int uiChestDefId) => UIChestDefinition.GetChestByDefId(GameContext.Definitions, uiChestDefId)?.Texture;

        /// <summary>The chest in which rewards wait that were not taken in time.</summary>
        public static string? RetrieveDefaultChestImage() =>
            RetrieveChestImage(ChallengesUtils.Settings?.GetInt(SettingsDefinition.ChallengesLateClaimUiChestDefId) ?? 0);

        public static SettingsDefinition? Settings => SettingsDefinition.RetrieveDefaultDefinition(GameContext.Definitions);

        /// <summary>The shown challenges of a kind for whose ranking the server may be asked.</summary>
        public static List<int> GetAllActiveNonUpdatingChallengeIds(ChallengesModel model, ChallengeType challengeType) =>
        [
            .. model.GetActiveSlotsWithChallenges().Select(slot => model.GetActiveChallengeInSlot(slot.DefId))
                .Where(challenge => challenge?.Type == challengeType && !challenge.PlayersUpdating)
                .Select(static challenge => challenge!.IncrementedId),
        ];
    }

    private static (bool, bool, int, int) PlaceOf(IChallengeSlotData slot) =>
        (slot.Type != ChallengeType.Tutorial, slot.Type != ChallengeType.Leaderboard, slot.OrderId, slot.DefId);

    private static string Word(bool value) => value ? "true" : "false";
}
