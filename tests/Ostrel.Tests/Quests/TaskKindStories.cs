/*
 * Plays one long day in which the deeds behind a table of task kinds are done, then compares the
 * counts and the rows in the quest window with that table. The table's order is what ties things
 * together: the position of a kind, plus one, is the id of its task in the save and of its row on
 * the screen. The ships sail first and the harbour work follows, because the social contract
 * finished there is the one a ship was sent to. The counts depend on the starting city and on both
 * helpers, so a deed added to either can change several rows.
 */
using static Ostrel.Game.Definitions.ProgressTypes;

namespace Ostrel.Tests;

/// <summary>Every kind of task: the deed in the game, the count that comes back, and the row that shows it.</summary>
public sealed class TaskKindStories : QuestStory
{
    private const int Sawmill = 3, SlowWaltz = 17, Teaspoon = 1, WoodpeckerIsle = 261, PepperPoint = 656, GullTower = 1334, Pippa = 40, TheX = 1;
    /// <summary>
    /// The goal given to all the tasks, far above the fixed counts in the table, so that those
    /// tasks go on counting instead of being finished midway.
    /// </summary>
    private const int Far = 100_000;

    /// <summary>The count after the day that the story plays; null where that is whatever the ships happen to hold.</summary>
    private static readonly (string Type, int ObjectId, int? Count, string Text)[] Kinds =
    [
        (HaveTotalBoughtBuildingX, Sawmill, 1, "SPTL038"),
        (HaveBuildingXUpgradedOnLevel, Sawmill, 2, "SPTL012"),
        (HaveTotalBoughtShipX, SlowWaltz, 5, "SPTL016"),
        (HaveShipXUpgradedOnLevel, SlowWaltz, 1, "SPTL017"),
        (HaveFullyUpgradedShipX, Teaspoon, 1, "SPTL022"),
        (HaveFinishedOutpostX, GullTower, 1, "SPTL015"),
        (HaveFinishedContractorQuestX, PepperPoint, 1, "SPTL008"),
        (FinishAnyQuestOfContractorX, PepperPoint, 1, "SPTL061"),
        (SendShipToUpgradeableX, WoodpeckerIsle, 1, "SPTL062"),
        (SendShipToMarketplaceX, 1, 1, "SPTL054"),
        (SendShipToWreckX, 0, 1, "SPTL049"),
        (SendShipToTreasureX, 0, 1, "SPTL003"),
        (UseSailorsAmount, 0, 5 * 5, "SPTL068"),
        (UseChargeOfCaptainX, 0, 1, "SPTL051"),
        (UseAnyCaptainOfRarityX, 1, 1, "DC027"),
        (FinishShipSailAnywhere, 0, 5, "DC080"),
        (CollectTimesAnythingFromShipX, SlowWaltz, 5, "SPTL059"),
        (CollectTimesOfMaterialXFromShip, Material.Coin, 2, "SPTL042"),
        (CollectAmountOfMaterialXFromShip, Material.Wood, null, "SPTL026"),
        (CollectAmountOfMaterialXAnywhere, Material.Fish, null, "SPTL058"),
        (CollectTimesFromAnyBoat, 0, 1, "SPTL050"),
        (StartProductionInBuildingX, Sawmill, 1, "SPTL060"),
        (CollectTimesAnythingFromBuildingX, Sawmill, 1, "SPTL070"),
        (CollectTimesAnythingFromBuildingX, 0, 2, "SPTL066"),
        (CollectTimesMaterialXFromAnyBuilding, Material.Wood, 1, "DC035"),
        (CollectBarrelX, 0, 1, "SPTL065"),
        (CollectSocialContracts, 0, 1, "SPTL025"),
        (FinishAnyBoardContract, 0, 0, "SPTL052"),
        (CollectPrestigePoints, 0, 0, "DC037"),
    ];

    /// <summary>
    /// Tasks start at 0 in the save. Kinds about what the city already has, such as the sawmill at
    /// level 2, are therefore expected to be filled in from its state and not only from deeds.
    /// </summary>
    [Fact]
    public void EveryKindIsCountedAndShown()
    {
        // The sawmill's level 2 and the opened contractor are what the table and the helpers rely
        // on, and the treasure and the captain are looked up by the same ids later.
        var city = Roomy(WithLargeShips(City.AtLevel(24))).WithShip(SlowWaltz).WithShip(Teaspoon, level: 3, inDepot: true).WithBuilding(Sawmill, 2).WithXp(0)
            .WithRow("treasure", new { def_id = TheX, sailors = 1 })
            .WithOpen(ObjectType.Contractor, PepperPoint).WithRow("captain_new", new { def_id = Pippa, level = 1, tier = 1 });
        using var player = Play(WithDaily(city, [.. Kinds.Select(static kind => (kind.Type, kind.ObjectId, 0, Far))]));

        SailAndComeHome(player);
        WorkInTheHarbour(player);
        player.WaitForServer();

        var window = OpenQuests(player, daily: true);
        Assert.All(Kinds.Index(), entry =>
        {
            // Ids count from 1 and the index from 0, so the third kind is task 3 at index 2.
            var (task, row) = (Today!.GetTask(entry.Index + 1)!, TaskRow(window, entry.Index + 1));
            // A null count accepts whatever was collected as long as it is at least 1: progress 37
            // is compared with 37, but progress 0 with 1, which fails.
            Assert.Equal(entry.Item.Count ?? Math.Max(1, task.Progress), task.Progress);
            // Both arguments of the text are filled with a bar and the text is cut at the first
            // one, so just the wording before the first inserted value is compared.
            Assert.StartsWith(player.Says(entry.Item.Text, "|", "|").Split('|')[0], row.TextOf("lblTask"));
            Assert.NotNull(row.Control("imgBack").As<Image>().Skin);
            // One picture for five rows and one for the rest: 29 kinds give pictures 0 to 5, the
            // last taken at index 28.
            if (entry.Index % 5 == 4 || entry.Index == Kinds.Length - 1)
                player.Picture($"kinds {entry.Index / 5}");
        });
    }

    private static void SailAndComeHome(GamePlayer player)
    {
        // Five ships with five sailors give the 5 * 5 that the table expects for UseSailorsAmount.
        const int Crew = 5;
        // A wreck has to turn up on the map by itself before a ship can be sent there.
        player.WaitFor(() => player.Places.OfType<ShipwreckModel>().Any(), seconds: 400);
        player.WaitForServer();
        var ships = ShipsInService;
        var market = player.Places.OfType<MarketplaceModel>().First();
        // The captain must be aboard before ships[0] leaves, or the voyage would not count for the
        // captain's tasks.
        new AssignCaptainNewCommand(GameContext.CaptainsNewModel.GetCaptain(Pippa), ships[0]).Execute();
        new UpgradeableSendShipCommand(ships[0], (UpgradeableModel)player.PlaceOf(ObjectType.Upgradeable, WoodpeckerIsle), 10, Crew).Execute();
        new MarketplaceSendShipCommand(ships[1], market, market.Definition.Materials[0], 10, Crew).Execute();
        new SendShipWreckCommand(ships[2], player.Places.OfType<ShipwreckModel>().First(), Crew).Execute();
        new SendShiptreasureCommand(ships[3], (ShiptreasureModel)player.PlaceOf(ObjectType.Shiptreasure, TheX), Crew).Execute();
        new SendShipSocialContractorCommand(ships[4], player.Places.OfType<SocialContractorModel>().First(), 1, Crew).Execute();
        player.Wait(hours: 12);
        foreach (var ship in ships)
        {
            player.WaitFor(() => ship.Cargo is not null);
            // Cargo from a SalvageModel place is unloaded by a command of its own; the other ships
            // go through the ordinary claim.
            BaseCommand claim = ship.Cargo!.MapLocation is SalvageModel ? new UnloadWreckAndTreasureCommand(ship.Cargo) : new ClaimShipCargoCommand(ship.Cargo);
            claim.Execute();
        }
    }

    private static void WorkInTheHarbour(GamePlayer player)
    {
        player.WaitForServer();
        // The claims may have raised the level, and the tap that follows needs a clear screen.
        PassLevelUps(player);
        player.TapOn(player.Catch());
        var sawmill = player.BuildingModel(Sawmill);
        new StartBuildingProductionCommand(sawmill, sawmill.Definition.GetLevelDefinition(0, sawmill.Level)!.Production[0]).Execute();
        // The hour lets the production run out before it is collected.
        player.Wait(hours: 1);
        new FinishBuildingProductionCommand(sawmill).Execute();
        player.Finish(player.PlaceOf(ObjectType.Contractor, PepperPoint));
        player.Finish(player.Places.OfType<SocialContractorModel>().First());
        player.WaitForServer();
        PassLevelUps(player);
        FishOutABarrel(player);
    }
}
