/*
 * Reads from JSON how one set of chests is drawn, badged and rewarded, and which materials open
 * it. TileMapDefinition builds one for each chestset_properties item and files it under
 * ChestsetDefId. The values are taken while the object is constructed and cannot be set
 * afterwards. The string converters turn an unknown or missing word into a default instead of
 * failing.
 */
using System.Text.Json;

namespace Ostrel.Game.Definitions;

/// <summary>How a set of chests looks on an island, and what opens it.</summary>
public sealed class TileMapChestsetPropertiesDefinition(JsonView data)
{
    public int ChestsetDefId { get; } = data.Int("chestset_def_id");

    public string? Texture { get; } = data.Text("texture");

    public string? Model { get; } = data.Text("model");

    public int UiChestDefId { get; } = data.Int("ui_chest_def_id_ref");

    public TileMapItemRenderType RenderType { get; } =
        StringToRenderType(data.Element.GetStringField("render_type", mandatory: false));

    public TileMapItemBadgeType BadgeType { get; } =
        StringToBadgeType(data.Element.GetStringField("badge_type", mandatory: false));

    public TileMapRewardDialogType RewardDialogType { get; } =
        StringToRewardDialogType(data.Element.GetStringField("reward_dialog_type", mandatory: false));

    public IReadOnlyList<OpenRequirementMaterial> OpenRequirements { get; } = ReadRequirements(data.Element);

    /// <summary>
    /// Only the exact lower-case word "texture" picks Texture; null, "Texture" or anything else
    /// gives Model.
    /// </summary>
    public static TileMapItemRenderType StringToRenderType(string? value) =>
        value == "texture" ? TileMapItemRenderType.Texture : TileMapItemRenderType.Model;

    public static TileMapItemBadgeType StringToBadgeType(string? value) =>
        value == "dynamite" ? TileMapItemBadgeType.Dynamite : TileMapItemBadgeType.None;

    public static TileMapRewardDialogType StringToRewardDialogType(string? value) =>
        value == "animated" ? TileMapRewardDialogType.Animated : TileMapRewardDialogType.Default;

    /// <summary>
    /// The list sits two levels deep, an open_requirement array inside an open_requirements object.
    /// If either comes back null the result is an empty list, so callers need no null check.
    /// </summary>
    private static List<OpenRequirementMaterial> ReadRequirements(JsonElement data) =>
        data.GetObjectField("open_requirements", mandatory: false) is { } holder
        && holder.GetArrayField("open_requirement") is { } items
            ? [.. items.EnumerateArray().Select(item => new OpenRequirementMaterial(new JsonView(item)))]
            : [];
}

public sealed class OpenRequirementMaterial(JsonView data)
{
    public const string ObtainableFromDefault = "default";
    public const string ObtainableFromTilemapShop = "tilemap_shop";
    public const string ObtainableFromTilemapQuest = "tilemap_quest";

    public int MaterialId { get; } = data.Int("material_id");

    public double Amount { get; } = data.Number("amount");

    /// <summary>
    /// ObtainableFromDefault is passed as the fallback for a missing field, whereas ObtainableLoca
    /// is read without one.
    /// </summary>
    public string? ObtainableFrom { get; } =
        data.Element.GetStringField("obtainable_from", mandatory: false, ObtainableFromDefault);

    public string? ObtainableLoca { get; } = data.Element.GetStringField("obtainable_loca", mandatory: false);
}
