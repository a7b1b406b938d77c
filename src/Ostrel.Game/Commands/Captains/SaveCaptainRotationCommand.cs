/*
 * Queues the rotation as the captains model holds it now, so the draw must be stored there first;
 * the ids travel as one comma-separated string.
 */
namespace Ostrel.Game.Commands;

/// <summary>Tells the server whom the older tavern has drawn.</summary>
public sealed class SaveCaptainRotationCommand : BaseCommand
{
    protected override void Run()
    {
        var captains = GameContext.CaptainsModel;
        Tasks.AddTask(new SaveCaptainRotationTask
        {
            PlayerLevel = Player.Level,
            RotTime = captains.CptRotTime,
            Seed = captains.CptSeed,
            DefIds = string.Join(',', captains.CptNewDefIds),
            FromVideoReward = captains.CptRotFromVideoReward,
        });
    }
}
