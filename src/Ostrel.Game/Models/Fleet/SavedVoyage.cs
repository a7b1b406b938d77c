/*
 * Turns a ship's voyage into flat keys of its saved row and back. Write stores the place as a type
 * and an id; Read looks that place up in the game's models, fills a new voyage and then lets
 * ReadTrade resolve the goods against what the place has now. Some keys carry a different value by
 * kind of place, so Read and Write must make the same distinctions. Read returns null when the
 * place or its trade cannot be found.
 */
using System.Text.Json;

namespace Ostrel.Game.Models;

/// <summary>The keys of a ship's row that tell its voyage.</summary>
internal static class SavedVoyage
{
    /// <summary>Finds the voyage's place, and counts what the ship has not yet brought there as being on its way again.</summary>
    /// <param name="missing">What does not exist, when there is no voyage.</param>
    public static BaseShipData? Read(JsonView row, out string missing)
    {
        var (type, targetId, materialId) = (row.Text("type"), row.Int("target_id"), row.Int("material_id"));
        var (place, name) = Find(ObjectType.From(type), targetId);
        // Set before the check, for the caller to report; an unknown kind has no name, so the raw
        // type stands in.
        missing = $"{name ?? type} id {targetId}";
        if (place is null)
            return null;
        // For a dealer, target_level holds the input id, which ReadTrade copies from
        // MapLocationLevel.
        var voyage = new BaseShipData
        {
            MapLocation = place,
            MapLocationLevel = place is SupplierModel ? 0 : row.Int("target_level"),
            SentTimestamp = row.Int("sent"),
            SailorsUsed = row.Int("crew"),
            HalfwayPassed = row.Flag("loaded"),
            PlayerLevel = row.Int("player_level"),
            TargetSubId = place is EndlessContractorModel ? row.Int("target_sub_id") : 0,
            SocialContractorId = place is SocialContractorModel ? targetId : 0,
        };
        if (IsTrade(place))
            voyage.TradeAmount = row.Int("cargo");
        else
            voyage.CapacityUsed = row.Int("cargo");
        // Needs the place, level and player level set above, and runs before Expect so that a
        // rejected voyage is not counted at the place.
        if (!ReadTrade(voyage, materialId))
        {
            missing = $"{name} trade id {materialId}";
            return null;
        }
        if (!voyage.HalfwayPassed)
            place.Expect(voyage);
        return voyage;
    }

    public static void Write(Utf8JsonWriter json, BaseShipData? voyage)
    {
        // Without a voyage the row gets only this 0 and none of the keys below.
        json.WriteNumber("sent", voyage?.SentTimestamp ?? 0);
        if (voyage is null)
            return;
        var place = voyage.MapLocation;
        json.WriteString("type", place.ObjectType.ToString());
        // A social contractor's id is taken from the voyage, and Read puts target_id back there.
        json.WriteNumber("target_id", place is SocialContractorModel ? voyage.SocialContractorId : place.UniqueId);
        json.WriteNumber("target_level", place is DealerModel ? voyage.DealerInputId : voyage.MapLocationLevel);
        json.WriteNumber("target_sub_id", voyage.TargetSubId);
        // The first that is set wins: dealer trade, then marketplace output, then the supplier's
        // material.
        json.WriteNumber("material_id", voyage.DealerTradeDef?.DefId ?? voyage.MkpOutputDef?.DefId ?? voyage.SupplierMaterialId);
        json.WriteNumber("cargo", IsTrade(place) ? voyage.TradeAmount : voyage.CapacityUsed);
        json.WriteNumber("crew", voyage.SailorsUsed);
        json.WriteNumber("player_level", voyage.PlayerLevel);
        json.WriteFlag("loaded", voyage.HalfwayPassed);
    }

    /// <summary>
    /// Decides for both directions whether cargo means TradeAmount or CapacityUsed.
    /// </summary>
    private static bool IsTrade(MapLocationModel place) => place is DealerModel or MarketplaceModel;

    /// <summary>The place, and what the log calls its kind.</summary>
    private static (MapLocationModel? Place, string? Name) Find(ObjectType? kind, int id) => kind?.ToString() switch
    {
        "contractor" => (GameContext.ContractorsModel.GetContractor(id), "contractor"),
        "global_contractor" => (GameContext.GlobalContractorsModel.GetContractor(id), "globalContractor"),
        "outpost" => (GameContext.OutpostsModel.GetOutpost(id), "outpost"),
        "treasure" => (GameContext.OutpostsModel.GetShiptreasure(id), "treasure"),
        "social_contract" => (GameContext.SocialContracts.GetContractor(id), "social contractor"),
        "endless_contractor" => (GameContext.MapModel.GetLocation(id, kind), "endless contractor"),
        "wreck" => (GameContext.MapModel.GetLocation(id, kind), "shipwreck"),
        ("supplier" or "upgradeable" or "refresheable" or "dealer" or "marketplace") and var name => (GameContext.MapModel.GetLocation(id, kind), name),
        _ => (null, null),
    };

    /// <summary>False when the place no longer has what the ship was sent for.</summary>
    private static bool ReadTrade(BaseShipData voyage, int materialId)
    {
        switch (voyage.MapLocation)
        {
            case DealerModel dealer:
                voyage.DealerTradeDef = dealer.GetTradeByDefId(materialId);
                voyage.DealerInputId = voyage.MapLocationLevel;
                // A trade that is gone gives a null price, and null > 0 is false, so it fails just
                // as a price of 0 does.
                return voyage.DealerTradeDef?.GetPrice(voyage.DealerInputId, voyage.PlayerLevel, GameContext.PlayerFigures) > 0;
            case MarketplaceModel marketplace:
                voyage.MkpOutputDef = marketplace.Definition.GetOutputByDefId(materialId);
                return voyage.MkpOutputDef is not null;
            case SupplierModel supplier:
                voyage.SupplierMaterialId = materialId;
                return supplier.Definition.GetMaterialById(materialId) is not null;
            default:
                // Other places have no trade to look up, so material_id is ignored.
                return true;
        }
    }
}
