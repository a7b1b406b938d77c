/*
 * Marks a boat as sent in the vessels model from the current second, with its dispatch already
 * started, then queues its production task.
 */
namespace Ostrel.Game.Commands;

public sealed class SendBoatFishingCommand(BoatModel boat) : BaseCommand
{
    private static readonly Logger Log = Logger.Of<SendBoatFishingCommand>();

    protected override void Run()
    {
        Log.Info("Sending boat fishing: {0}", boat.ObjectId);
        GameContext.VesselsModel.SetBoatForSail(boat.ObjectId, Now, Now, dispatchStarted: true);
        Tasks.AddTask(new StartBoatProductionTask { ObjectId = boat.ObjectId });
    }
}
