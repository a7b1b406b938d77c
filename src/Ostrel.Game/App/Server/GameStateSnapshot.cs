/*
 * Copies level, experience, sailors, materials and captains from the models into a new
 * StateSnapshot. Level-ups that the experience already pays for are worked out on the copy, so the
 * models themselves are not changed by them.
 */
namespace Ostrel.Game.App;

/// <summary>Works out what the player should have once the server has seen all that he did, the levels that are due included.</summary>
public static class GameStateSnapshot
{
    public static StateSnapshot Take()
    {
        var player = GameContext.PlayerModel;
        var snapshot = new StateSnapshot { Level = player.Level, Xp = player.Xp, Sailors = GameContext.SailorsModel.SailorsCount };
        // Each turn pays for one level. With level 5, 250 Xp and costs of 100 and then 120, it
        // ends at level 7 with 30 Xp left. A level without a definition ends the loop.
        while (player.GetDefinitionForLevel(snapshot.Level) is { } level && snapshot.Xp >= level.Xp)
        {
            snapshot.Level++;
            snapshot.Xp -= level.Xp;
            AddRewards(snapshot, player.Rewards);
        }
        foreach (var material in GameContext.MaterialModel.GetAllPlayerMaterials().Values)
            snapshot.AddMaterial(material.Id, material.Amount);
        foreach (var captain in GameContext.CaptainsModel.GetMyCaptains())
            snapshot.AddCaptain(captain.ObjectId, captain.DefId, captain.Charges, captain.BonusType ?? "");
        return snapshot;
    }

    private static void AddRewards(StateSnapshot snapshot, IReadOnlyList<RewardDefinition> rewards)
    {
        foreach (var reward in rewards)
        {
            // Ships are passed over silently; other unknown types are logged as a warning and not
            // counted.
            if (reward.ObjectType == ObjectType.Material)
                snapshot.AddMaterial(reward.ObjectDefId, reward.GetAmount(0, GameContext.PlayerFigures));
            else if (reward.ObjectType == ObjectType.Sailor)
                snapshot.Sailors += reward.GetAmount(0, GameContext.PlayerFigures);
            else if (reward.ObjectType != ObjectType.Ship)
                Logger.Of(typeof(GameStateSnapshot)).Warn("Unhandled reward type {0}", reward.ObjectType);
        }
    }
}
