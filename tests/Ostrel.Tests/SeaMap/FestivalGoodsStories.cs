/*
 * Sends three wheat to a festival's place whose order stays unfinished, and checks that they come
 * back as one present. The cases cross two questions: whether the ship arrives before the festival
 * ends, and whether the player is away when it does. After either path the present must name the
 * place and the amount, and a further start must show none.
 */
using Ostrel.Game.Commands;

namespace Ostrel.Tests;

public sealed class FestivalGoodsStories : Story
{
    private const int Wheat = 42, Given = 3;

    [Theory]
    [InlineData("plum_hall", Festival.Harvest, true, false)]
    [InlineData("gull_nest", Festival.GullCount, false, false)]
    [InlineData("finish_line", Festival.Regatta, true, true)]
    [InlineData("long_table", Festival.Harvest, false, true)]
    public void WhatWasGivenForAnOrderThatStaysUnfinishedComesBackOnce(string texture, int festival, bool isThere, bool isAway)
    {
        // 24.0145 hours is about 52 seconds past the end of the last day. The other cases start at
        // 23:00 and wait 50 minutes, which still ends before midnight.
        using var player = Play(City.AtLevel(22).With(Wheat, Given).OnLastDayOf(festival, hour: isThere ? 23 : 24.0145));
        player.WaitForServer();
        var (ship, place) = (ShipsInService[0], player.Places.Single(place => place.Texture == texture));
        SendShipCommand send = place switch
        {
            ContractorModel contractor => new ContractorSendShipCommand(ship, contractor, Given, Given),
            GlobalContractorModel many => new GlobalContractorSendShipCommand(ship, many, Given, Given),
            EndlessContractorModel envoy => new EndlessContractorSendShipCommand(ship, envoy, envoy.GetRequirement(1, 1)!, Given, Given),
            _ => new OutpostSendShipCommand(ship, (OutpostModel)place, Given),
        };
        send.Execute();
        player.Wait(minutes: isThere ? 50 : 0, seconds: 1);
        // Guards the setup: the ship must really be before or past her halfway point, as the case
        // claims.
        Assert.Equal(isThere, ship.HalfwayPassed || !ShipActions.IsUnderWay(ship));

        if (isAway)
        {
            player.KillAndStartAgain(after: TimeSpan.FromHours(10));
        }
        else
        {
            player.WaitFor(() => place.IsHidden, seconds: 3600);
            Assert.Equal(0, ShipActions.RecallSecondsLeft(ship));
        }
        player.WaitFor(() => player.Sees(UIView.PushItem));
        player.Wait(seconds: 1);
        var present = player.In(UIView.PushItem);
        player.Picture($"given-{texture}");
        Assert.Equal((player.Says(place.NameLoc!), $"{Given}"), (present.TextOf("lblTitle"), present.TextOf("lblAmountOrName")));
        player.TakePresents();

        // A present that was taken but not saved as taken would show up again here.
        player.KillAndStartAgain();
        player.WaitForServer();
        Assert.False(player.Sees(UIView.PushItem));
    }
}
