namespace Ostrel.Game.Commands;

/// <summary>Shows a chest and what opens it.</summary>
public sealed class TreasureHuntOpenChest(IsoPoint position) : TreasureHuntCommand
{
    protected override void Act()
    {
        // A tile that holds no chest, or a chest without properties, opens no window.
        if (Hunt.TileAt(position.X, position.Y) is not { IsChest: true, ChestsetProps: { } chest })
            return;
        var look = GameContext.Definitions.GetDefinition(ObjectType.Chestset, chest.ChestsetDefId) as IChestDefinition;
        // When several materials are missing, the last one in the list decides the advice on where
        // to get more. When none is missing, the advice stays null.
        var lastMissing = chest.OpenRequirements.LastOrDefault(IsMissing);
        List<TreasureHuntChestRequiredItemData> materials =
        [
            .. chest.OpenRequirements.Select(static needed =>
                new TreasureHuntChestRequiredItemData(needed.MaterialId, Materials.GetAmount(needed.MaterialId), needed.Amount, IsMissing(needed))),
        ];
        var data = new TreasureHuntChestOpenViewData(
            position, GetChestsetType(chest), materials, Hunt.IsInTravelDistance(position.X, position.Y), Hunt.ShipModelShop)
        {
            Texture = look?.UiTexture is { } texture ? texture + "_closed" : null,
            TitleLoc = look?.NameLoc,
            ObtainableFrom = lastMissing?.ObtainableFrom,
            ObtainableLoca = lastMissing?.ObtainableLoca,
        };
        UI.Show(UIView.TreasureHuntChestMessage, UILayerType.Popup, data);
    }

    /// <summary>
    /// A material the player has no entry for yields null, and a comparison with null is false, so
    /// it counts as missing. With 2 held and 3 needed it is missing too, while 3 of 3 is enough.
    /// </summary>
    private static bool IsMissing(OpenRequirementMaterial needed) => !(Materials.GetPlayerMaterial(needed.MaterialId)?.Amount >= needed.Amount);

    /// <summary>
    /// The obstacle test comes first, so a dynamite chest on an island is still shown as an island
    /// chest.
    /// </summary>
    private TreasureHuntChestsetType GetChestsetType(TileMapChestsetPropertiesDefinition chest) =>
        Hunt.IsObstacleAt(position.X, position.Y) ? TreasureHuntChestsetType.Island
        : chest.BadgeType == TileMapItemBadgeType.Dynamite ? TreasureHuntChestsetType.Dynamite
        : TreasureHuntChestsetType.Chest;
}
