/*
 * Writes notice-board rows into a saved city before the game starts, then drives the board's
 * windows once it runs. A story pins contracts and perhaps renown on the City, starts a player
 * from it, and calls OpenBoard, Choose and HandIn in that order, since the later two look for a
 * board that is already open. Contracts and Cycles read the running game's models, to compare with
 * what the windows did.
 */
using System.Text.Json.Nodes;

namespace Ostrel.Tests;

/// <summary>What the stories of the notice board share.</summary>
public abstract class BoardStory : Story
{
    protected const int Endless = 1, MarketDays = 2, FirstMarketDay = 6;

    protected static BoardContractsModel Contracts => GameContext.BoardContracts;

    protected static BoardContractsCycleModel Cycles => GameContext.BoardContractsCycle;

    /// <summary>Slot 1 wants 40 wood and 10 fish, and gives 500 coins and 10 renown.</summary>
    protected static City WithOrder(City city) => Pin(city, 1, "standard", 0, (Material.Wood, 40), (Material.Fish, 10)).With(Material.Wood, 100).With(Material.Fish, 50);

    /// <summary>
    /// The slot number serves as the contractor's id too, and the contract counts from the city's
    /// start in whole Unix seconds. Whatever is wanted, the reward is 500 coins and 10 renown.
    /// </summary>
    protected static City Pin(City city, int slot, string type, int duration, params (int Material, int Amount)[] wanted) => city.Edit(saved => Owned(saved, "board_contract").Add(SavedRows.Row(new
    {
        slot_id = slot,
        type,
        generated_at = city.Start.ToUnixTimeSeconds(),
        duration,
        board_contractor_id = slot,
        prestige_points = 10,
        requirements = wanted.Select(static one => new { material_id = one.Material, amount = one.Amount }),
        rewards = new[] { new { type = "material", material_id = Material.Coin, amount = 500 } },
    })));

    protected static City WithRenown(City city, int cycle, int points) =>
        city.Edit(saved => Owned(saved, "board_contract_cycle").Add(SavedRows.Row(new { cycle_id = cycle, prestige_points = points })));

    protected static ViewOnScreen OpenBoard(GamePlayer player)
    {
        player.In(UIView.MainHud).Press("btnBoardContracts");
        return player.In(UIView.BoardContracts);
    }

    /// <summary>
    /// Slots count from 1 and list rows from 0, so slot 1 is row 0.
    /// </summary>
    protected static void Choose(GamePlayer player, int slot) => player.In(UIView.BoardContracts).Row("lstContracts", slot - 1).Press("btnOpen");

    protected static void HandIn(GamePlayer player)
    {
        player.In(UIView.BoardContracts).Press("btnSend");
        player.In(UIView.BoardContractsCollectReward).Press("btnOk");
        player.WaitForServer();
    }

    protected static void OpenChest(GamePlayer player)
    {
        player.In(UIView.BoardContractsChestOpen).Press("btnOk");
        player.In(UIView.BoardContractsChestOpened).Press("btnCollect");
        player.WaitForCounters();
    }

    private static JsonArray Owned(JsonObject saved, string key) => saved["owned"]!.AsObject().Rows(key);
}
