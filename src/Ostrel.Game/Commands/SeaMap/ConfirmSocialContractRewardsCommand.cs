/*
 * Books goods report by report but XP as one sum, and names all the reports to the server in a
 * single task.
 */
namespace Ostrel.Game.Commands;

/// <summary>Collects all trade reports at once.</summary>
public sealed class ConfirmSocialContractRewardsCommand : GuardedCommand
{
    public override bool IsAllowed => GameContext.SocialContracts.RewardsCount > 0;

    protected override void Act()
    {
        var reports = GameContext.SocialContracts.GetRewards();
        var goods = reports.FindAll(static report => report.ObjType == ObjectType.Material);
        // Each addition holds back its update; one is dispatched after the last.
        foreach (var report in goods)
            Materials.AddMaterialPlayer(report.DefId, report.Amount, update: false);
        if (goods.Count > 0)
            Materials.DispatchUpdate();
        Tasks.AddTask(new ConfirmSocialContractRewardsTask { ObjectIds = string.Join(',', reports.Select(static report => report.ObjectId)) });
        // Reports of 10 and 15 XP are booked as 25.
        Book(ObjectType.Xp, 0, reports.Where(static report => report.ObjType == ObjectType.Xp).Sum(static report => (double)report.Amount));
        // Comes last, once goods, ids and XP have been read from the reports.
        GameContext.SocialContracts.RemoveAllRewards();
    }
}
