namespace Ostrel.Game.Commands;

/// <summary>Asks for the rankings of challenges, unless that was done a moment ago or the answer is still to come.</summary>
public sealed class ChallengeGetDataCommand(IReadOnlyList<int> incrementIds) : BaseCommand
{
    private static readonly Logger Log = Logger.Of<ChallengeGetDataCommand>();

    /// <summary>For all group challenges that are shown.</summary>
    public static ChallengeGetDataCommand ForGroups() =>
        new(ChallengesUtils.GetAllActiveNonUpdatingChallengeIds(GameContext.Challenges, ChallengeType.Everyone));

    protected override void Run()
    {
        var cooldown = ChallengesUtils.Settings?.GetInt(SettingsDefinition.ChallengesGetDataCooldown) ?? 0;
        var asked = new List<int>();
        foreach (var id in incrementIds)
        {
            if (GameContext.Challenges.GetChallenge(id) is not { } challenge)
            {
                Log.Warn("There is no challenge {0}", id);
            }
            else if (!challenge.PlayersUpdating && Now - challenge.PlayersUpdatingStartTime > cooldown)
            {
                (challenge.PlayersUpdating, challenge.PlayersUpdatingStartTime) = (true, Now);
                asked.Add(id);
            }
        }
        foreach (var id in asked)
            Tasks.AddTask(new ChallengeGetDataTask(id), triggerUpdate: id == asked[^1]);
    }
}
