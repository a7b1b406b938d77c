using Ostrel.Game.Definitions;
using Ostrel.Game.Foundation;
using Ostrel.Game.Models;
using Ostrel.Game.UI;

namespace Ostrel.Tests;

public sealed class ContractorStories : Story
{
    [Fact]
    public void AShipIsChosenSentAndUnloaded()
    {
        using var player = Play(City.AtLevel(12).WithOpen(ObjectType.Contractor, 655));
        var contractor = (ContractorModel)player.Visit(ObjectType.Contractor, 655);
        var window = player.In(UIView.ContractorSendShip2);
        var ship = (ShipModel)window.Items("lstShips")[0]!;
        var row = window.Row<ShipModel>("lstShips", other => other == ship);
        var stock = player.Amount(contractor.MaterialId);

        row.Press("btnSelect");
        player.Picture("chosen");
        row.Press("btnAction");
        player.Wait(seconds: 1);

        Assert.Equal(stock - ship.CapacityUsed, player.Amount(contractor.MaterialId));
        Assert.Null(GameContext.VesselsModel.GetSendShipData());
    }
}
