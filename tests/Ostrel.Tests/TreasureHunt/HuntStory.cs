/*
 * Gives the stories of the hunt their common start, a city of level 12 on day 19, and the steps
 * they share. Open joins Approach and Collect: sail beside the chest, tap it, press the button,
 * take the contents. Most helpers expect the player to be in the lagoon already.
 */
namespace Ostrel.Tests;

/// <summary>What stories of the treasure hunt do again and again.</summary>
public abstract class HuntStory : Story
{
    protected const int Oil = 50, Key = 51;

    /// <summary>More than that is paid in coins when the hunt is over.</summary>
    protected const double OilAtTheStart = 18;

    protected static readonly City FogDay = City.AtLevel(12).OnDay(19);

    /// <summary>
    /// Fetched anew at each use, since a restart in the middle of a story may bring a new model.
    /// </summary>
    protected static TreasureHuntModel Hunt => GameContext.TreasureHunt;

    /// <summary>
    /// Follows the size of the current map, so it must be read again after a change of map.
    /// </summary>
    protected static IEnumerable<IsoPoint> Board => [.. new TileMapIterator(Hunt.Size)];

    /// <summary>
    /// The tile must lie on the board; outside it the null is passed on unnoticed.
    /// </summary>
    protected static TreasureHuntTile TileAt(IsoPoint tile) => Hunt.TileAt(tile.X, tile.Y)!;

    /// <summary>The nearest chest of a set, also under the clouds.</summary>
    protected static IsoPoint Chest(GamePlayer player, int chestset) => Board
        .Where(tile => TileAt(tile).IsChest && TileAt(tile).ChestsetProps!.ChestsetDefId == chestset)
        .MinBy(tile => player.WayBeside(tile.X, tile.Y)?.Count ?? int.MaxValue);

    /// <summary>
    /// The ship goes first, because the window offers btnOpen for a chest within reach.
    /// </summary>
    protected static ViewOnScreen Approach(GamePlayer player, IsoPoint chest)
    {
        player.SailBeside(chest.X, chest.Y);
        player.TapTile(chest.X, chest.Y);
        return player.In(UIView.TreasureHuntChestMessage);
    }

    protected static void Open(GamePlayer player, IsoPoint chest)
    {
        Approach(player, chest).Press("btnOpen");
        Collect(player);
    }

    protected static void Collect(GamePlayer player)
    {
        // Which window appears depends on whether the chest is animated.
        var window = player.In(player.Sees(UIView.AnimatedChest) ? UIView.AnimatedChest : UIView.ChestRewardOpened);
        player.Wait(seconds: 5);
        window.Press("btnCollect");
    }

    /// <summary>Leaves the window open.</summary>
    protected static ViewOnScreen ClaimQuests(GamePlayer player)
    {
        player.Press("btnTreasureHuntProgressInfo");
        var window = player.In(UIView.TreasureHuntProgress);
        // Looks at the first row again after each claim and stops when it has no button, which
        // relies on claimable quests standing on top.
        while (window.Row("lstItems", 0).Sees("btnClaim"))
            window.Row("lstItems", 0).Press("btnClaim");
        return window;
    }

    protected static ScreenPart Slot(GamePlayer player, int slotId)
    {
        // Opens the shop if needed, so callers may use it right after closing. Slot ids begin at 1
        // and rows at 0.
        if (!player.Sees(UIView.TreasureHuntShop))
            player.Press("btnShopTreasureHunt");
        return player.In(UIView.TreasureHuntShop).Row("lstItems", slotId - 1);
    }
}
