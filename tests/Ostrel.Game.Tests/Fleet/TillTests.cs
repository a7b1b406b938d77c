using System.Text.Json;
using Ostrel.Game.Commands;
using Ostrel.Game.Definitions;
using Ostrel.Game.Foundation;
using Ostrel.Game.Models;

namespace Ostrel.Game.Tests;

/// <summary>Windows may call twice, and whoever writes the next one need not know that: a claim pays once.</summary>
public sealed class TillTests : FleetTest
{
    private const int Wreck = 77;
    private const int InHarbour = 20;

    private static readonly IReadOnlyList<IReward> Goods = [new GeneratedRewardData(ObjectType.Material, Material.Coin, 5), new GeneratedRewardData(ObjectType.Ship, Own, 1)];

    private static readonly Dictionary<string, Func<TillTests, BaseCommand>> Claims = new()
    {
        ["a level"] = static _ =>
        {
            var level = new LevelupDTO();
            GameContext.PendingRewards.Hold(level, Goods, new RewardTerms(SourceType.Reward));
            return new ClaimLevelupCommand(level);
        },
        ["a chest"] = static _ =>
        {
            GameContext.PendingRewards.HoldChest(Goods);
            return new CollectChestRewardCommand(Goods);
        },
        ["a present"] = static _ =>
        {
            var item = new PushItemData(new JsonView(JsonElement.Parse("""{"type":"sailor","amount":3}""")), claim: true);
            GameContext.PendingRewards.Hold(item, [item], new RewardTerms(SourceType.Reward));
            return new PushItemClaimCommand(item);
        },
        ["a purchase"] = static _ => new ClaimPurchaseCommand(gems: 10).Reserve(),
        ["a source's goods"] = static test => new ClaimShipCargoCommand(test.Fetch()),
        ["the goods of all ships"] = static test => new ClaimAllCollectableShipCargoCommand([test.Fetch()]),
        ["a wreck's chest"] = static test => new UnloadWreckAndTreasureCommand(
            test.Return(new SendShipWreckCommand(Ship, PlaceOf<ShipwreckModel>(ObjectType.Shipwreck, Wreck), Crew))),
        ["a treasure"] = static test => new UnloadWreckAndTreasureCommand(
            test.Return(new SendShiptreasureCommand(Ship, GameContext.OutpostsModel.GetShiptreasure(Own)!, Crew))),
    };

    public static TheoryData<string> Names => [.. Claims.Keys];

    [Theory]
    [MemberData(nameof(Names))]
    public void AClaimPaysOnce(string name)
    {
        Start();
        var claim = Claims[name](this);
        var before = Owned();

        claim.Execute();
        var (paid, reported) = (Owned(), Tasks.Count);
        claim.Execute();

        Assert.NotEqual(before, paid);
        Assert.Equal((paid, reported), (Owned(), Tasks.Count));
    }

    private static string Owned() =>
        $"{string.Join(' ', GameContext.MaterialModel.GetPlayerMaterials().Select(static material => $"{material.Id}:{material.Amount}"))} {Sailors} {Xp} {Fleet.Ships.Count}";

    private ShipCargoModel Fetch() => Return(new UpgradeableSendShipCommand(Ship, PlaceOf<UpgradeableModel>(ObjectType.Upgradeable), 80, Crew));

    private ShipCargoModel Return(SendShipCommand voyage)
    {
        voyage.Execute();
        WaitUntil(Now + Travel + InHarbour);
        return Ship.Cargo!;
    }
}
