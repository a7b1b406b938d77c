/*
 * Decides what a tap on one map tile leads to. Act tries its cases in order and the first that
 * fits wins: the ship's own tile, a chest, a visible island, three reasons against sailing, and
 * last the voyage. Looking into a chest and moving the ship are left to commands of their own.
 * Without a treasure hunt screen no hint appears, but the sounds still play.
 */
namespace Ostrel.Game.Commands;

/// <summary>A tap on a tile: the ship sails there, a chest shows what opens it, or the player learns why nothing happens.</summary>
public sealed class TreasureHuntClick(IsoPoint tile) : TreasureHuntCommand
{
    private const string NoWay = "SPPI068";
    private const string TooFar = "HUNT_STEP";
    private const string Scenery = "HUNT_SCENERY";
    private const string Taken = "HUNT_TAKEN";
    private const string NoFuel = "SPXP002";

    protected override void Act()
    {
        // The order matters. Chests and islands are answered before the distance check, so a chest
        // far from the ship can still be looked at. An obstacle under fog is not treated as an
        // island and goes on to the sailing checks.
        var (x, y) = tile;
        if (tile == Hunt.LastShipPosition)
            SpawnFeedback(isWaterTile: false);
        else if (Hunt.IsChestTileAt(x, y))
            TapChest(tile);
        else if (Hunt.IsObstacleAt(x, y) && Hunt.TileAt(x, y) is { HasFog: false })
            TapIsland();
        else if (!Hunt.IsInTravelDistance(x, y))
            Refuse(TooFar, isWaterTile: !Hunt.IsObstacleAt(x, y));
        else if (!Hunt.CanNavigateToTileAt(x, y))
            Refuse(NoWay, isWaterTile: false);
        else if (!Hunt.HasFuelFor(x, y))
            RefuseWithoutFuel();
        else
            Sail();
    }

    private static void SpawnFeedback(bool isWaterTile)
    {
        GameContext.TreasureHuntScreen?.SpawnFeedback(isWaterTile);
        GameContext.SoundService.PlayFx(FxKey.WaterClick);
    }

    /// <summary>All of an island stands for the chest on it.</summary>
    private void TapIsland()
    {
        // The tap may hit any tile of the island, so the treasure brings its own position. No
        // treasure gives the scenery hint, and one whose tile is not a chest tile gives the taken
        // hint.
        if (Hunt.TreasureOfIslandAt(tile.X, tile.Y) is not { } treasure)
            Refuse(Scenery, isWaterTile: false);
        else if (Hunt.IsChestTileAt(treasure.X, treasure.Y))
            TapChest(treasure);
        else
            Refuse(Taken, isWaterTile: false);
    }

    private void TapChest(IsoPoint chest)
    {
        // Both callers have found a chest tile here, so the tile is taken to exist.
        if (Hunt.TileAt(chest.X, chest.Y)!.HasFog)
        {
            Log.Debug("This tile is still hidden by fog");
            SpawnTextHint(NoWay);
            return;
        }
        new TreasureHuntOpenChest(chest).Execute();
    }

    private void Sail()
    {
        // The cost goes in as a negative amount, so 12 units of fuel are passed as -12.
        SpawnFuelCost(Hunt.MovementMaterialId, -Hunt.CalculateFuelCostFor(tile.X, tile.Y));
        new TreasureHuntMoveShip(tile).Execute();
    }

    private void RefuseWithoutFuel()
    {
        // Null gives HUNT_NO_OIL, a wait of 90 gives HUNT_OIL_LATER with 90 written as a time, and
        // 0 or less gives the plain fuel hint.
        if (GameContext.TreasureHuntShop.TimeUntilSaleOf(Hunt.MovementMaterialId) is not { } wait)
            Refuse("HUNT_NO_OIL", isWaterTile: true);
        else if (wait > 0)
            Refuse("HUNT_OIL_LATER", isWaterTile: true, Utils.CreateTimeString(0, wait));
        else
            Refuse(NoFuel, isWaterTile: true);
    }

    private void Refuse(string reason, bool isWaterTile, params IReadOnlyList<object?> values)
    {
        SpawnTextHint(reason, values);
        SpawnFeedback(isWaterTile);
    }

    private void SpawnTextHint(string code, params IReadOnlyList<object?> values)
    {
        if (ShowAtTile(UIView.TextHint, UILayerType.World, new TextHintData(code) { Replace = values }) is null)
            Log.Debug("Unable to create text hint controller");
    }

    private void SpawnFuelCost(int materialId, double amount)
    {
        var view = UIView.CollectResourceAndXp.Clone().ViewRelative(0.5, 1).TargetRelative(0.5, 0);
        var cost = new OneResourceChangeData { ObjectType = ObjectType.Material, DefId = materialId, Amount = amount };
        if (ShowAtTile(view, UILayerType.AlwaysOn, cost) is null)
            Log.Debug("Unable to create fuel cost controller");
        GameContext.SoundService.PlayFx(FxKey.WaterClick);
    }

    private BaseViewController? ShowAtTile(UIView view, UILayerType layer, object data)
    {
        if (GameContext.TreasureHuntScreen is not { } screen)
            return null;
        var point = TileMapUtils.IsoToScreenVirtual(tile.X, tile.Y, screen.ConfigData);
        // The rectangle has no width or height, so the view is anchored to a single point.
        return UI.Show(view, layer, data, new UIRectangle(point.X, point.Y, 0, 0));
    }
}
