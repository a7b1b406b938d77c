/*
 * Compares the twelve kinds of destination by which captains help there, which are charged, and
 * what a send reports to the server. Errand turns the name of a kind into its place and a ready
 * send command, always with 150 tons and 8 sailors, which is more than the ship carries by itself.
 * Captain and CaptainNew make a captain with one bonus, and Marks writes the answers for a list of
 * bonuses as a string. Start has to run before Errand, which looks the places up in the running
 * game.
 */
using System.Text.Json.Nodes;

namespace Ostrel.Game.Tests;

/// <summary>The ship holds 100 tons and has 6 sailors.</summary>
public sealed class SendAndCaptainTests : FleetTest
{
    /// <summary>
    /// The order fixes what each position in the expected strings means: "-x--x" stands for
    /// crew_flat and xp_profit_pct. A new bonus in the middle would shift the marks of those behind
    /// it in every row.
    /// </summary>
    private static readonly string[] Older = ["capacity_flat", "crew_flat", "sailors_flat", "material_profit_pct", "xp_profit_pct"];

    /// <summary>
    /// These six are also matched by position, so "x---x-" means flat_cargo_bonus and
    /// supplier_bonus.
    /// </summary>
    private static readonly string[] Newer =
        ["flat_cargo_bonus", "flat_cargo_bonus_for_contractors", "flat_cargo_bonus_on_material", "perc_bonus_on_material", "supplier_bonus", "crew_bonus"];

    /// <summary>One letter for each bonus above that helps, or that is charged for a voyage with 150 tons and 8 sailors.</summary>
    [Theory]
    [InlineData("contractor", "x-x-x", "xx----", "x-x-x")]
    [InlineData("global_contractor", "x-x-x", "xx----", "x-x-x")]
    [InlineData("endless_contractor", "x-x-x", "xx----", "x-x-x")]
    [InlineData("social_contract", "x-x-x", "x-----", "x-x-x")]
    [InlineData("outpost", "-x--x", "-----x", "-x--x")]
    [InlineData("dealer", "x-x-x", "x-----", "--x-x")]
    [InlineData("marketplace", "x-x-x", "x-----", "x-x-x")]
    [InlineData("supplier", "x-xxx", "x---x-", "x-xxx")]
    [InlineData("upgradeable", "x-xxx", "x-xx--", "x-xxx")]
    [InlineData("refresheable", "-----", "x-xx--", "-----")]
    [InlineData("wreck", "--x-x", "------", "--x-x")]
    [InlineData("treasure", "--x-x", "------", "--x-x")]
    public void EachKindOfPlaceHasUseForItsOwnCaptains(string kind, string older, string newer, string charged)
    {
        Start("""{"features":{"new_captains":0}}""");
        var (place, send) = Errand(kind);
        // Sources and contracts have room for more than one load.
        Assert.Equal(older, Marks(Older, bonus => place.IsCaptainUsable(Ship, Captain(bonus), Stock)));
        Assert.Equal(newer, Marks(Newer, bonus => place.IsCaptainNewUsable(Ship, CaptainNew(bonus), Stock)));

        // Charging is judged by the voyage in Ship.Data, so the command must run first. Usable and
        // charged can differ: at the dealer capacity_flat is usable, "x-x-x", but is not charged
        // for this voyage, "--x-x".
        send.Execute();

        Assert.Equal(charged, Marks(Older, bonus => place.ChargeCaptain(Ship, Captain(bonus), Ship.Data!)));
    }

    /// <summary>
    /// With a hold of 100, a stock of 100 leaves nothing for extra room and 101 leaves one ton. In
    /// the last row stock is ample, but the 200 tons under way leave no more than one load missing.
    /// </summary>
    [Theory]
    [InlineData(100, 0, false)]
    [InlineData(101, 0, true)]
    [InlineData(1000, 200, false)]
    public void ALargerHoldHelpsOnlyWithMoreThanOneLoadInStockAndMissing(int stock, int onTheWay, bool helps)
    {
        Start();
        Contractor.ProgressOnTheWay = onTheWay;
        // Gives or takes the difference, so that the player ends up with exactly the wood the row
        // names.
        Give(Material.Wood, stock - Stock);
        Ship.CaptainNew = CaptainNew("flat_cargo_bonus");

        Assert.Equal(helps, MapLocationModel.IsCaptainNewUsableStatic(Ship, Contractor));
    }

    /// <summary>
    /// Each row lists the complete data of the task as JSON members without the outer braces. A
    /// missing key, an extra one or a number sent as text makes the row fail.
    /// </summary>
    [Theory]
    [InlineData("contractor", """ "material_id":4,"inst_id":1,"quest_id":1,"player_level":10,"contractor_id":900,"amount":150 """)]
    [InlineData("global_contractor", """ "objective_type":"material","debug_seed":"-1","material_id":4,"global_contractor_id":900,"objective_amount":300,"ship_inst_id":1,"amount":150,"objective_id":1 """)]
    [InlineData("endless_contractor", """ "ship_inst_id":1,"endless_contractor_id":900,"slot_id":2,"material_id":4,"amount":150 """)]
    [InlineData("social_contract", """ "material_id":4,"inst_id":1,"dest_id":55,"amount":150 """)]
    [InlineData("outpost", """ "inst_id":1,"player_level":10,"crew":8,"outpost_id":900 """)]
    [InlineData("dealer", """ "inst_id":1,"dest_id":900,"player_level":10,"input_id":2,"amount":150,"def_id":7 """)]
    [InlineData("marketplace", """ "inst_id":1,"dest_id":1,"amount":150,"def_id":2 """)]
    [InlineData("supplier", """ "material_id":2,"inst_id":1,"dest_id":900,"amount":150 """)]
    [InlineData("upgradeable", """ "inst_id":1,"dest_id":900,"dest_amount":600,"player_level":10,"dest_material_koef":1,"amount":150,"dest_sailors":4 """)]
    [InlineData("refresheable", """ "player_level":10,"refresheable_def_id":900,"ship_inst_id":1,"amount":150 """)]
    [InlineData("wreck", """ "inst_id":1,"dest_id":77 """)]
    [InlineData("treasure", """ "inst_id":1,"dest_id":900 """)]
    public void ASendTellsTheServerWhatWentWhereAndNotesCrewAndCaptain(string kind, string data)
    {
        Start();
        Ship.CaptainNew = CaptainNew("crew_bonus");
        // Drops what Start has queued, so that the Single below can find just the task of this
        // send.
        ForgetTasks();

        var send = Errand(kind).Send;
        send.Execute();

        // A send may queue notifications as well, which are passed over; a second task of another
        // kind would make Single throw.
        var task = (BaseTask)Tasks.Single(task => task is not NotificationTask);
        var (expected, sent) = (JsonNode.Parse($"{{{data}}}"), JsonNode.Parse($"{{{task.DataAsString()}}}"));
        // DeepEquals ignores the order of keys but not the type of a value. The JSON that was sent
        // serves as the failure message.
        Assert.True(JsonNode.DeepEquals(expected, sent), sent!.ToJsonString());
        // The crew is the 8 sailors of Errand, also for kinds whose data names no crew, and the
        // rarity of 3 comes from the captain that Record defines.
        Assert.Equal(new Deed(Crew: 8, Rarity: 3), task.Deed);
        Assert.NotNull(send.Cost());
    }

    /// <summary>
    /// Keeps the order of the bonuses, with x where the test holds and - where it does not.
    /// </summary>
    private static string Marks(string[] bonuses, Func<string, bool> test) => string.Concat(bonuses.Select(bonus => test(bonus) ? 'x' : '-'));

    private static (MapLocationModel Place, SendShipCommand Send) Errand(string kind)
    {
        const int Load = 150, Hands = 8;
        // Four kinds come from their own models by id, and the rest go through PlaceOf. The wreck
        // and the marketplace have fixed ids, while other kinds use the test's own place.
        MapLocationModel place = kind switch
        {
            "contractor" => Contractor,
            "global_contractor" => GameContext.GlobalContractorsModel.GetContractor(Own)!,
            "social_contract" => GameContext.SocialContracts.GetContractor(55)!,
            "outpost" => GameContext.OutpostsModel.GetOutpost(Own)!,
            "treasure" => GameContext.OutpostsModel.GetShiptreasure(Own)!,
            _ => PlaceOf<MapLocationModel>(ObjectType.From(kind)!, kind switch { "wreck" => 77, "marketplace" => 1, _ => Own }),
        };
        // Chooses by the type of the model, not by the name, so a place of the wrong type would
        // get the wrong command. What matches no case is cast to a treasure, and a kind added
        // above without a case here throws at that cast.
        return (place, place switch
        {
            ContractorModel to => new ContractorSendShipCommand(Ship, to, Load, Hands),
            GlobalContractorModel to => new GlobalContractorSendShipCommand(Ship, to, Load, Hands),
            EndlessContractorModel to => new EndlessContractorSendShipCommand(Ship, to, to.GetRequirement(3, 2)!, Load, Hands),
            SocialContractorModel to => new SendShipSocialContractorCommand(Ship, to, Load, Hands),
            OutpostModel to => new OutpostSendShipCommand(Ship, to, Hands),
            DealerModel to => new DealerSendShipNewCommand(Ship, to, to.GetTradeByDefId(7)!, 2, Load, Hands),
            MarketplaceModel to => new MarketplaceSendShipCommand(Ship, to, to.Definition.GetOutputByDefId(2)!, Load, Hands),
            SupplierModel to => new SupplierSendShipCommand(Ship, to, to.Materials[0], Load, Hands),
            UpgradeableModel to => new UpgradeableSendShipCommand(Ship, to, Load, Hands),
            RefresheableModel to => new RefresheableSendShipCommand(Ship, to, Load, Hands),
            ShipwreckModel to => new SendShipWreckCommand(Ship, to, Hands),
            _ => new SendShiptreasureCommand(Ship, (ShiptreasureModel)place, Hands),
        });
    }

    /// <summary>
    /// Each call defines captain 900 again with another bonus, so the definition has to be fetched
    /// right after it is written, as Record does.
    /// </summary>
    private CaptainModel Captain(string bonus) => new(Record<CaptainDefinition>(ObjectType.Captain, bonus), 1, 5, Now, 10, null);

    private CaptainNewModel CaptainNew(string bonus) => new(Record<CaptainNewDefinition>(ObjectType.CaptainNew, bonus));

    /// <summary>
    /// Serves both generations of captains, since their definitions share these keys; T must be the
    /// definition class that belongs to the object type.
    /// </summary>
    private T Record<T>(ObjectType type, string bonus)
        where T : Definition
    {
        Define(type, $$"""{"def_id":900,"rarity":3,"bonus_type":"{{bonus}}"}""");
        return Rules.GetDefinition<T>(type, Own)!;
    }
}
