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
        Refund(place);
        GameContext.VesselsModel.CancelShip(ship.ObjectId);
    }

    private void Refund(MapLocationModel place)
    {
        switch (place)
        {
            case EndlessContractorModel endless:
                if (endless.GetRequirement(ship.TargetSubId, ship.MapLocationLevel) is { } slot)
                    Refund(slot);
                break;
            case ContractorModel or GlobalContractorModel or OutpostModel when place.ObjectiveType != ObjectType.Material:
                place.ProgressOnTheWay -= ship.SailorsUsed;
                GameContext.SailorsModel.AddSailors(ship.SailorsUsed);
                break;
            case SocialContractorModel neighbour when neighbour.GetContractor(ship.SocialContractorId) is { } contract:
                place.ProgressOnTheWay -= ship.CapacityUsed;
                Return(contract.MaterialId, ship.CapacityUsed, contract.Sailors);
                break;
            case ContractorModel or GlobalContractorModel or SocialContractorModel:
                place.ProgressOnTheWay -= ship.CapacityUsed;
                Return(place.MaterialId, ship.CapacityUsed, place.Sailors);
                break;
            case DealerModel:
                Return(ship.DealerTradeDef!.GetInputById(ship.DealerTradeInputId)!.DefId, ship.TradeAmount, place.Sailors);
                break;
            case MarketplaceModel:
                Return(ship.MkpOutputDef!.InputId, ship.TradeAmount, place.Sailors);
                break;
            default:
                place.ProgressOnTheWay -= place is SalvageModel ? 1 : ship.CapacityUsed;
                ReturnCrew(place.Sailors);
                break;
        }
    }

    private void Refund(EndlessObjectiveRequirementData slot)
    {
        slot.AddProgressOnTheWay(-ship.SailorsUsed, -ship.CapacityUsed);
        if (slot.IsObjectiveType(ObjectType.Material))
            Return(slot.ObjectiveDefId, ship.CapacityUsed, slot.Sailors);
        else
            GameContext.SailorsModel.AddSailors(ship.SailorsUsed);
    }

    private void Return(int materialId, int amount, int crewAsked)
    {
        Materials.AddMaterialPlayer(materialId, amount);
        ReturnCrew(crewAsked);
    }

    /// <summary>Those whom the captain saved never left.</summary>
    private void ReturnCrew(int crewAsked) => GameContext.SailorsModel.AddSailors(Math.Max(0, crewAsked - (ship.Captain?.SailorsFlat ?? 0)));
}
