/*
 * Covers contracts from friends: when they are read, which one a place shows, where goods end up
 * and how trade reports are paid. Contract writes a server row whose start is relative to the
 * current time, and StartWithLighthouse starts a game in which the feature is active. Rows reach
 * the model either through Have, before the start, or through Push while the game runs.
 */
using System.Text.Json.Nodes;

namespace Ostrel.Game.Tests;

public sealed class SocialContractTests : SeaTest
{
    private static SocialContractsModel Social => GameContext.SocialContracts;

    /// <summary>
    /// Single throws when the place does not exist, so this can be read only in a game with a
    /// lighthouse.
    /// </summary>
    private static SocialContractorModel Place => Social.GetContractors().Single(place => place.DefId == 900);

    [Fact]
    public void WithoutALighthouseNothingIsReadAskedForOrOverwritten()
    {
        Have("social_contract", Contract(1, 0));
        Start();
        // Gives a request for new contracts time to go out. The key must also be missing from the
        // save, since an empty list there would replace the contracts the server holds.
        Wait(10);

        Assert.Empty(Social.GetContractors());
        Assert.DoesNotContain("regenerate_social_contracts", Actions);
        Assert.DoesNotContain("social_contract", Save());
    }

    [Fact]
    public void APlaceShowsTheOpenContractThatBeginsFirstAndAsksForMoreAfterTheLast()
    {
        StartWithLighthouse();
        var events = Record(Social, SocialContractsModelEvent.ContractorUnhided, SocialContractsModelEvent.ActivateTrigger, SocialContractsModelEvent.ContractorConfirmed, SocialContractsModelEvent.ContractorHided);
        Assert.True(Place.IsHidden);

        // Contract 2 begins first, in 10 seconds, and is shown although it comes second. Its
        // repeated row is dropped with a warning: had it won, ActivateTime would be Now and not
        // Now + 10.
        Push($$$"""{"social_contract":{"item":[{{{Contract(1, 30, "Velmora_Player_7")}}},{{{Contract(2, 10)}}},{{{Contract(2, 0)}}}]}}""");
        Assert.Equal((2, "Port Puddle", 2, Now + 10), (Place.ObjectId, Place.Firstname, Social.CountUnconfirmed(), Social.ActivateTime));
        Assert.Equal(["Double contractor info received."], Warnings);
        Wait(9);
        Assert.False(GameContext.NotificationModel.HasNotification(Place));
        Wait(1);
        Assert.True(GameContext.NotificationModel.HasNotification(Place));

        // Filling the contract to its goal makes it ready to confirm. Confirming pays the 80 coins
        // and moves the place on to contract 1, whose friend's name is shown as "John Doe".
        Place.UpdateProgress(Place.GoalProgress);
        new ConfirmSocialContractCommand(Place).Execute();
        Assert.Equal((1, "John Doe", 80, "2"), (Place.ObjectId, Place.Firstname, Amount(Material.Coin), Queued<ConfirmSocialContractTask>().ObjectIds));
        // Thirty seconds have now passed since the push, so contract 1 begins too. While it is
        // open, no new contracts are asked for.
        Wait(20);
        Assert.DoesNotContain("regenerate_social_contracts", Actions);
        Place.UpdateProgress(Place.GoalProgress);
        new ConfirmSocialContractCommand(Place).Execute();
        Wait(1);

        Assert.Contains("regenerate_social_contracts", Actions);
        // The two triggers are the starts after 10 and 30 seconds. The second confirmation leaves
        // nothing to show and so ends in CONTRACTOR_HIDED.
        Assert.Equal(["CONTRACTOR_UNHIDED", "ACTIVATE_TRIGGER", "CONTRACTOR_CONFIRMED", "ACTIVATE_TRIGGER", "CONTRACTOR_HIDED"], events.Select(e => e.Type.Split('.')[1]));
        Restart();
        Assert.DoesNotContain("Port Puddle", Save());
    }

    [Fact]
    public void GoodsGoToTheContractThatTheShipLeftFor()
    {
        Have("social_contract", Contract(1, 0));
        StartWithLighthouse();
        new SendShipSocialContractorCommand(GameContext.VesselsModel.GetShip(1)!, Place, 20, 0).Execute();

        // Contract 2 began five seconds ago, before contract 1, so it takes over the place while
        // the ship is at sea.
        Push($$$"""{"social_contract":{"item":[{{{Contract(2, -5)}}}]}}""");
        Wait(30);
        Restart();

        // The 20 tons are booked on contract 1, found by its id, while the contract on show has
        // neither progress nor goods under way.
        Assert.Equal((2, 0, 0, 20), (Place.ObjectId, Place.Progress, Place.ProgressOnTheWay, Place.GetContractor(1)!.Progress));
    }

    [Fact]
    public void TradeReportsAreKeptAndCollectedTogether()
    {
        StartWithLighthouse();
        Push("""
            {"social_contract_reward":{"item":[{"inst_id":7,"type":"material","def_id":1,"amount":30},{"inst_id":5,"type":"xp","amount":4},
              {"inst_id":6,"type":"material","def_id":1,"amount":12},{"inst_id":8,"type":"sailor","amount":9}]}}
            """);
        Restart();
        var updates = Record(GameContext.MaterialModel, MaterialModelEvent.Updated);

        new ConfirmSocialContractRewardsCommand().Execute();

        // The ids keep the order of arrival. The two coin rewards add up to 30 + 12 = 42 and raise
        // a single update, not one for each report.
        Assert.Equal(("7,5,6,8", 42, 4, 1), (Queued<ConfirmSocialContractRewardsTask>().ObjectIds, Amount(Material.Coin), GameContext.PlayerModel.Xp, updates.Count));
        Restart();
        Assert.Equal(0, Social.RewardsCount);
    }

    /// <summary>
    /// The start is worked out when the method is called, so time that passes before the row is
    /// pushed counts against it. A negative value means that the contract has already begun.
    /// </summary>
    private string Contract(int id, int beginsIn, string name = "Port Puddle") => $$"""
        {"inst_id":{{id}},"def_id":900,"amount":20,"material_id":4,"material_koef":1,"activate":{{Now + beginsIn}},
         "reward_type":"material","reward_id":1,"reward_amount":80,"friend_first_name":"{{name}}"}
        """;

    /// <summary>
    /// Place and building must be in the login data before Start reads it. Rows given with Have
    /// also have to be set before this call.
    /// </summary>
    private void StartWithLighthouse()
    {
        DefinePlace("social_contract", 900, """ "travel_time":40 """);
        Login["building"]!["item"]!.AsArray().Add(JsonNode.Parse("""{"inst_id":2,"def_id":10,"level":1,"grid_x":25,"grid_y":30}"""));
        Start("""{"ai_building":3}""");
    }
}
