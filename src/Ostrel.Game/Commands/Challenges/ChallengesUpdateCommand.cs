/*
 * Goes through the server's records one by one: Take sorts each into late rewards, a record to
 * leave out, or a challenge to keep. A kept one passes through Apply, which updates it, stores it
 * in the model, lets Place decide whether its slot shows it, and may have its end watched. After
 * the records the leaderboard gets its slot, the tutorial flags are stored, and listeners are told
 * once. The order inside Apply matters, since Place reads the slot, bracket and times that Update
 * has just written.
 */
using System.Text.Json;

namespace Ostrel.Game.Commands;

/// <summary>Takes what the server says of the challenges into the model, and decides which one each slot shows.</summary>
/// <param name="isInitializing">At the login nothing is news.</param>
public sealed class ChallengesUpdateCommand(JsonView? data, bool isInitializing) : BaseCommand
{
    private const string FinishedTutorial = "finished_tutorial_challenge";
    private const string DefinitionId = "challenge_def_id";

    private static readonly Logger Log = Logger.Of<ChallengesUpdateCommand>();

    private static ChallengesModel Model => GameContext.Challenges;

    protected override void Run()
    {
        var system = data ?? default;
        // A missing tutorial flag counts as false here, whatever the model remembers, while the
        // model's own flag below keeps its value.
        foreach (var record in system.Array("challenges"))
            Take(record, Flag(system, FinishedTutorial, false));
        PlaceLeaderboard();
        Model.FinishedTutorialChallenge = Flag(system, FinishedTutorial, Model.FinishedTutorialChallenge);
        Model.StartedTutorialChallenge = Flag(system, "started_tutorial_challenge", Model.StartedTutorialChallenge);
        Model.DispatchUpdated();
    }

    /// <summary>
    /// The fallback makes partial records possible: callers pass the held value, and a key that is
    /// absent leaves it unchanged.
    /// </summary>
    private static bool Flag(JsonView holder, string key, bool otherwise) => holder.Element.GetBoolField(key, mandatory: false, otherwise);

    private static int Int(JsonView holder, string key, int otherwise) => holder.Element.GetIntField(key, mandatory: false, otherwise);

    /// <summary>
    /// Only an explicit false means that the reward is still to come. A record without the player
    /// or without the key counts as rewarded.
    /// </summary>
    private static bool IsEveryoneTypeRewarded(JsonView record) => Flag(record.Object("player") ?? default, "everyone_type_rewarded", true);

    /// <summary>Without those that the player has just taken: the server has not heard of that yet, and would offer them again.</summary>
    private static List<ChallengeReward> ParseRewards(JsonView record) =>
    [
        .. (record.Object("player")?.Array("rewards") ?? []).Select(ChallengeReward.Read)
            .Where(static reward => !Tasks.QueuedTasks.OfType<ClaimMilestoneRewards>()
                .Any(claim => (claim.ChallengeId, claim.MilestoneId) == (reward.ForChallengeId, reward.ForMilestoneId))),
    ];

    /// <summary>Of a challenge that the model does not hold the server may send nothing but the rewards.</summary>
    private static bool IsLate(JsonView record, bool isHeld) => record.Has("joined") && record.Has("end_time")
        ? Flag(record, "joined", false) && record.Int("end_time") is not 0 and var end && Now >= end
        : !isHeld;

    /// <summary>
    /// Refuses only a challenge that is explicitly not joined and whose bracket is neither the
    /// player's current one nor a higher one. A record without "joined" passes, because the
    /// fallback is true.
    /// </summary>
    private static bool HasAllowedBracket(JsonView record, IChallengeSlotData? slot) =>
        Flag(record, "joined", true) || !record.Has("bracket_id") || slot is null
        || slot.IsCurrentBracket(Player.Level, record.Int("bracket_id")) || slot.IsHigherBracket(Player.Level, record.Int("bracket_id"));

    /// <summary>
    /// Group rewards wait until the server marks them as rewarded; until then they are passed over
    /// and the watch on the challenge goes on.
    /// </summary>
    private static void AddLateRewards(int id, JsonView record, List<ChallengeReward> rewards)
    {
        foreach (var reward in rewards)
        {
            if (reward.ForChallengeType == ChallengeType.Personal)
            {
                Model.AddLateReward(reward);
            }
            else if (reward.ForChallengeType == ChallengeType.Everyone && IsEveryoneTypeRewarded(record))
            {
                Model.AddLateReward(reward);
                // The result is here, so the repeated question for it can stop.
                Model.UnwatchForEnded(id);
            }
        }
        Log.Debug("Challenge {0} contains late claimables.", id);
    }

    /// <summary>What the record does not name stays as it is.</summary>
    private static void Update(ChallengeData challenge, JsonView record, List<ChallengeReward> rewards)
    {
        challenge.DefId = Int(record, DefinitionId, challenge.DefId);
        challenge.SlotId = Int(record, "slot_id", challenge.SlotId);
        challenge.BracketId = Int(record, "bracket_id", challenge.BracketId);
        challenge.Joined = Flag(record, "joined", challenge.Joined);
        challenge.StartTime = Int(record, "start_time", challenge.StartTime);
        challenge.EndTime = Int(record, "end_time", challenge.EndTime);
        challenge.SleepTime = Int(record, "sleep_time", challenge.SleepTime);
        if (record.Has("conditions"))
            challenge.Actions = [.. record.Array("conditions").Select(static condition => ParseAction(condition.Element))];
        if (record.Object("player") is { } player)
            UpdatePlayer(challenge, player, rewards);
        if (record.Has("ranks"))
            challenge.Players = [.. record.Array("ranks").Select(ParsePlayer)];
        // Cleared even when the record brings no ranks, which ends the waiting state that
        // ChallengeOptInCommand sets.
        challenge.PlayersUpdating = false;
    }

    /// <summary>
    /// Rewards and milestones are both stored before the last loop, because it derives the state of
    /// each milestone from the reward with the same id.
    /// </summary>
    private static void UpdatePlayer(ChallengeData challenge, JsonView player, List<ChallengeReward> rewards)
    {
        challenge.Points = player.Element.GetFloatField("progress", mandatory: false, challenge.Points);
        foreach (var reward in rewards)
            challenge.SetReward(reward.ForMilestoneId, reward);
        if (player.Has("milestones"))
            challenge.Milestones = [.. player.Array("milestones").Select(static milestone => new ChallengeMilestoneData(milestone.Element))];
        if (player.Object("rank") is { } rank)
            challenge.Player = ParsePlayer(rank);
        foreach (var milestone in challenge.Milestones)
        {
            // Three cases: no reward gives null, so the milestone is neither claimed nor
            // claimable; Taken false makes it claimable; Taken true makes it claimed. The loop
            // also runs when only the rewards have changed, so held milestones follow them.
            var taken = challenge.GetReward(milestone.Id)?.Taken;
            (milestone.IsClaimed, milestone.IsClaimable) = (taken == true, taken == false);
        }
    }

    private static ChallengeActionData ParseAction(JsonElement condition) =>
        new(condition.GetStringField("progress_type") ?? "", condition.GetIntField("object_id"), condition.GetIntField("points_per_each"));

    private static ChallengePlayerData ParsePlayer(JsonView entry) => ChallengePlayerData.Read(entry, Player.Pid);

    /// <summary>
    /// The leaderboard is not read from the records but built from the game's own model, under a
    /// reserved id that serves both as challenge id and as slot id.
    /// </summary>
    private static void PlaceLeaderboard()
    {
        const int id = LeaderboardChallengeData.ReservedId;
        if (!LeaderBoardModelUtils.IsLeaderBoardEnabled(Now))
        {
            Model.RemoveActiveChallengeFromSlot(id);
            return;
        }
        // The held object is used again if there is one, and its leaderboard and picture are set
        // anew at each update.
        var challenge = Model.GetChallenge(id) as LeaderboardChallengeData ?? new LeaderboardChallengeData();
        challenge.SetLeaderboard(GameContext.LeaderBoard);
        challenge.SetBackgroundTexture(ChallengesUtils.Settings?.GetText(SettingsDefinition.ChallengesLeaderboardChallengeImage));
        Model.SetChallenge(id, challenge);
        Model.SetActiveChallengeInSlot(id, id);
    }

    /// <summary>
    /// The order of the tests matters. Late rewards come before the tests of slot and bracket, so
    /// they are kept even if the slot is gone or the player has outgrown the bracket. They also end
    /// the work on the record: the challenge itself is not updated. A joined challenge with
    /// end_time 1000 and an untaken reward goes that way from Now 1000 on.
    /// </summary>
    private void Take(JsonView record, bool tutorialFinished)
    {
        var id = record.Element.GetIntField("incremented_id");
        var held = Model.GetChallenge(id);
        var definition = GameContext.Definitions.GetDefinition<ChallengeDefinition>(ObjectType.Challenge, record.Int(DefinitionId), logMissingDefinition: false);
        // Null has two meanings: the record names no slot, or the model does not know the one it
        // names. Only the second leads to the record being left out.
        var slot = record.Has("slot_id") ? Model.GetSlot(record.Int("slot_id")) : null;
        var rewards = ParseRewards(record);
        if (record.Has(DefinitionId) && definition is null)
            Log.Debug("No definition for challenge");
        else if (IsLate(record, held is not null) && rewards.Exists(static reward => !reward.Taken))
            AddLateRewards(id, record, rewards);
        else if (record.Has("slot_id") && slot is null)
            Log.Debug("There is no slot for the challenge");
        else if (!HasAllowedBracket(record, slot))
            return;
        else if (tutorialFinished && slot?.Type == ChallengeType.Tutorial)
            Log.Debug("Skipping because tutorial finished and challenge is in tutorial slot");
        else if (held is null && definition is null)
            Log.Debug("Neither challenge instance nor the definition field exists");
        else
            Apply(held ?? new ChallengeData(definition) { IncrementedId = id }, record, rewards);
    }

    /// <summary>
    /// A group challenge is watched only if the player has joined and scored. It must be running,
    /// or be over with its reward explicitly still open; a past one without that key is taken as
    /// settled and is not watched.
    /// </summary>
    private void Apply(ChallengeData challenge, JsonView record, List<ChallengeReward> rewards)
    {
        Update(challenge, record, rewards);
        // Stored before Place, which hands the model only the id of the challenge to show.
        Model.SetChallenge(challenge.IncrementedId, challenge);
        Place(challenge);
        if (challenge is { Type: ChallengeType.Everyone, Joined: true, Points: > 0 }
            && (challenge.IsInPresent(Now) || (challenge.IsInPast(Now) && !IsEveryoneTypeRewarded(record))))
        {
            Model.WatchForEnded(challenge);
        }
    }

    /// <summary>
    /// An empty slot takes a challenge of the player's current bracket, or one that is joined and
    /// running. An unjoined challenge of a higher bracket therefore passes HasAllowedBracket and is
    /// stored, but does not fill an empty slot. A filled slot leaves the choice to
    /// CanReplaceAWithB.
    /// </summary>
    private void Place(ChallengeData challenge)
    {
        var active = Model.GetActiveChallengeInSlot(challenge.SlotId);
        var takesTheSlot = active is null
            ? Model.GetSlot(challenge.SlotId)?.IsCurrentBracket(Player.Level, challenge.BracketId) == true || (challenge.Joined && challenge.IsInPresent(Now))
            : ChallengesUtils.CanReplaceAWithB(active, challenge, Model, Player.Level, Now);
        if (!takesTheSlot)
            return;
        if (active is null)
            Log.Debug("Setting active slot challenge {0}", challenge.IncrementedId);
        else
            Log.Debug("Replacing active slot challenge {0} with {1}", active.IncrementedId, challenge.IncrementedId);
        Model.SetActiveChallengeInSlot(challenge.IncrementedId, challenge.SlotId);
        // The slot is already set at this point; only the mark of change and the notice of
        // replacement are left out.
        if (isInitializing)
            return;
        if (challenge.ShouldSetAsChanged)
            Model.SetSlotAsChanged(challenge.SlotId);
        // Filling an empty slot is no replacement, so that notice is sent only when another
        // challenge stood there.
        if (active is not null)
            Model.DispatchReplaced();
    }
}
