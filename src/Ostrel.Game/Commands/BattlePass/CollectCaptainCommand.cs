namespace Ostrel.Game.Commands;

/// <summary>Books a captain of the pass.</summary>
public sealed class CollectCaptainCommand(CaptainChangeData data) : BaseCommand
{
    protected override void Run() => GameContext.CaptainsModel.AddCaptain(data.DefId, SourceType.BattlepassReward, bonusAmount: data.BonusAmount);
}
