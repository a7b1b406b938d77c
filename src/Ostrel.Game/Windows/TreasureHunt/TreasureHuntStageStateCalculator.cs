namespace Ostrel.Game.Windows;

public enum TreasureHuntStageState
{
    Locked,

    /// <summary>The player may sail on to it.</summary>
    Unlocked,

    /// <summary>He is there, at work.</summary>
    Default,

    /// <summary>Its quests are done, and a reward waits.</summary>
    Claimable,
    Claimed,
}

public static class TreasureHuntStageStateCalculator
{
    public static TreasureHuntStageState CalculateState(TreasureHuntStageData stage, TreasureHuntQuests quests)
    {
        if (stage.IsFinished)
            return TreasureHuntStageState.Claimed;
        if (stage.Prev is { IsFinished: false } before)
            return IsDone(before) ? TreasureHuntStageState.Unlocked : TreasureHuntStageState.Locked;
        if (!IsDone(stage))
            return TreasureHuntStageState.Default;
        return quests.HasClaimableQuests() ? TreasureHuntStageState.Claimable : TreasureHuntStageState.Claimed;

        bool IsDone(TreasureHuntStageData map) => quests.MapDefId == map.DefId && quests.HasAllQuestsAllLevelsFinished();
    }
}
