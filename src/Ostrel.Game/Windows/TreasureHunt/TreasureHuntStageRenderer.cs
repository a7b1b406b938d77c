/*
 * Draws a stage with its number, in the state that TreasureHuntStageStateCalculator works out from
 * the stage and the hunt's quests, where the stage being played has no arm of its own and falls to
 * "default".
 */
namespace Ostrel.Game.Windows;

/// <summary>One map in the row of a hunt's maps.</summary>
public sealed class TreasureHuntStageRenderer : Row<TreasureHuntStageData>
{
    [Component] private IHaveText lblStage = null!;

    protected override void Draw(TreasureHuntStageData stage)
    {
        View.CurrentState = TreasureHuntStageStateCalculator.CalculateState(stage, GameContext.TreasureHuntQuests) switch
        {
            TreasureHuntStageState.Locked => "LOCKED",
            TreasureHuntStageState.Unlocked => "UNLOCKED",
            TreasureHuntStageState.Claimable => "CLAIMABLE",
            TreasureHuntStageState.Claimed => "CLAIMED",
            _ => "default",
        };
        View.Fill(lblStage, stage.OrderId);
    }
}
