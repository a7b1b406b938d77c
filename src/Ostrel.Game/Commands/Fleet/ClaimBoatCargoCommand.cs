/*
 * Reports a boat's catch, removes it from the quay, restarts the boat's turns from now and adds
 * the goods to the stock. A cargo that the fleet no longer holds for its boat is refused, so it
 * cannot be claimed twice.
 */
namespace Ostrel.Game.Commands;

/// <summary>Takes a boat's catch off the quay and lets its run begin anew.</summary>
public sealed class ClaimBoatCargoCommand(BoatCargoModel cargoModel) : CityCommand
{
    public override bool IsAllowed => GameContext.VesselsModel.GetBoatCargoByObjectId(cargoModel.BoatObjectId) == cargoModel;

    protected override void Act()
    {
        var boat = cargoModel.Boat;
        // Turns with the same material are added up: 5, 5 and 3 of one material are reported as
        // 13.
        var goods = cargoModel.Cargo.GroupBy(static turn => turn.MaterialId, static turn => turn.Amount);
        // Built before the turns are reset, because it reads the boat's turn counters.
        Tasks.AddTask(new FinishBoatProductionTask
        {
            ObjectId = boat.ObjectId,
            Turns = cargoModel.Turns,
            TurnsDebug = boat.TurnsCount - boat.TurnsLeftDebug,
            Deed = new Deed(Goods: [.. goods.Select(static material => new Goods(material.Key, material.Sum()))]),
        });
        GameContext.VesselsModel.ClaimBoatCargo(boat.ObjectId);
        boat.ResetTurns(Now);
        Materials.AddBoatCargo(cargoModel.Cargo);
    }
}
