using Ostrel.Game.Definitions;
using Ostrel.Game.Foundation;
using Ostrel.Game.Models;
using Ostrel.Game.Server;

namespace Ostrel.Game.Commands;

/// <summary>Calls a ship back, and returns what it took along. Once it has reached its place it is too late.</summary>
public sealed class CancelShipCommand(ShipModel ship) : BaseCommand
{
    protected override void Run()
    {
        if (ship.MapLocation is not { } place || ship.HalfwayPassed)
            return;
        Tasks.AddTask(new CancelShipTask { ObjectId = ship.ObjectId });
        // As many as have left, not as many as the place asks for: that may have changed since, and a captain may have saved some.
        GameContext.SailorsModel.AddSailors(ship.SailorsUsed);
        ReturnLoad(place);
        GameContext.VesselsModel.CancelShip(ship.ObjectId);
    }

    /// <summary>The place no longer waits for it.</summary>
    private void ReturnLoad(MapLocationModel place)
    {
        switch (place)
        {
            case EndlessContractorModel endless:
                var slot = endless.GetRequirement(ship.TargetSubId, ship.MapLocationLevel);
                slot?.AddProgressOnTheWay(-ship.SailorsUsed, -ship.CapacityUsed);
                if (slot?.IsObjectiveType(ObjectType.Material) == true)
                    Materials.AddMaterialPlayer(slot.ObjectiveDefId, ship.CapacityUsed);
                break;
            case ContractorModel or GlobalContractorModel or OutpostModel when place.ObjectiveType != ObjectType.Material:
                place.ProgressOnTheWay -= ship.SailorsUsed;
                break;
            case ContractorModel or GlobalContractorModel or SocialContractorModel:
                place.ProgressOnTheWay -= ship.CapacityUsed;
                var contract = (place as SocialContractorModel)?.GetContractor(ship.SocialContractorId);
                Materials.AddMaterialPlayer(contract?.MaterialId ?? place.MaterialId, ship.CapacityUsed);
                break;
            case DealerModel:
                var trade = ship.DealerTradeDef!;
                Materials.AddMaterialPlayer(trade.GetInputById(ship.DealerTradeInputId)?.DefId ?? trade.InputId, ship.TradeAmount);
                break;
            case MarketplaceModel:
                Materials.AddMaterialPlayer(ship.MkpOutputDef!.InputId, ship.TradeAmount);
                break;
            default:
                place.ProgressOnTheWay -= place is SalvageModel ? 1 : ship.CapacityUsed;
                break;
        }
    }
}
