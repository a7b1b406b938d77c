/*
 * Gives each slot definition an empty data object under its DefId, then adds the leaderboard slot
 * under a reserved id.
 */
namespace Ostrel.Game.Commands;

/// <summary>Makes the slots, still without challenges.</summary>
public sealed class ChallengeInitializeCommand : BaseCommand
{
    protected override void Run()
    {
        var model = GameContext.Challenges;
        foreach (var slot in GameContext.Definitions.GetAll<ChallengeSlotDefinition>(ObjectType.ChallengeSlot))
            model.SetSlot(slot.DefId, new ChallengeSlotData(slot));
        // This slot has its own data class and is added apart from the definitions.
        model.SetSlot(LeaderboardChallengeData.ReservedId, new LeaderboardChallengeSlotData());
    }
}
