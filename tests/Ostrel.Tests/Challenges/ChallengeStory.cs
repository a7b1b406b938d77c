namespace Ostrel.Tests;

public abstract class ChallengeStory : Story
{
    private const int PebbleIsle = 263;

    /// <summary>The week of the leaderboard that counts stone begins on this day.</summary>
    protected const int StoneWeek = 22;

    protected static City Harbour(int level) => City.AtLevel(level).OnDay(StoneWeek).With(Material.Stone, 0).WithSailors(500);

    protected static ChallengeData InSlot(ChallengeType type) =>
        GameContext.Challenges.GetActiveChallengeInSlot(GameContext.Challenges.GetSlotByType(type)!.DefId)!;

    protected static ScreenPart Card(GamePlayer player, ChallengeType type) =>
        player.In(UIView.Challenges).Row<IChallengeSlotData>("lstSlots", slot => slot.Type == type);

    /// <summary>From the city to the window of a slot.</summary>
    protected static void Open(GamePlayer player, ChallengeType type)
    {
        player.Press("btnChallenges");
        Card(player, type).Press("btnOpen");
        player.WaitForServer();
    }

    /// <summary>Voyages of one ship for a few stones, one after the other.</summary>
    protected static void Sail(GamePlayer player, int voyages, int stone = 5)
    {
        var quarry = (UpgradeableModel)player.PlaceOf(ObjectType.Upgradeable, PebbleIsle);
        for (var voyage = 0; voyage < voyages; voyage++)
        {
            new UpgradeableSendShipCommand(GameContext.VesselsModel.Ships[0], quarry, stone, quarry.Sailors).Execute();
            while (GameContext.VesselsModel.GetShipCargo().Count == 0)
                player.Wait(minutes: 5);
            var cargo = GameContext.VesselsModel.GetShipCargo().Single();
            new ClaimShipCargoCommand(cargo).Execute();
        }
        player.WaitForServer();
    }

    /// <summary>Takes what the chest behind that button holds.</summary>
    /// <returns>The coins that it brought.</returns>
    protected static double EmptyTheChest(GamePlayer player, ScreenPart part, string button)
    {
        var coins = player.Amount(Material.Coin);
        part.Press(button);
        player.In(UIView.ChestRewardOpened).Press("btnCollect");
        // Until the next save.
        player.Wait(seconds: 1.1);
        player.WaitForCounters();
        return player.Amount(Material.Coin) - coins;
    }
}
