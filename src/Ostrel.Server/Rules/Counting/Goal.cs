using Ostrel.Game.Definitions;
using static Ostrel.Game.Definitions.ProgressTypes;

namespace Ostrel.Server;

/// <summary>
/// What a quest's task, an achievement or a challenge counts. Most goals count what the player does, task by task; the others
/// look at what he has. Where the text of a goal says "any", all counts that a player would call so.
/// </summary>
/// <param name="Type">One of <see cref="ProgressTypes"/>.</param>
/// <param name="ObjectId">What it is about; 0 for any, and among materials for any that needs room in the store.</param>
internal readonly record struct Goal(string? Type, int ObjectId = 0)
{
    public bool IsAboutMaterial => Type is CollectTimesOfMaterialXFromShip or CollectAmountOfMaterialXFromShip
        or CollectAmountOfMaterialXAnywhere or CollectTimesMaterialXFromAnyBuilding;

    /// <summary>What the saved city shows of it, whenever that was gained; 0 for goals that count tasks.</summary>
    public int HeldIn(Turn turn) => Possessions.Count(Type, ObjectId, turn.Document, turn.Definitions);

    /// <summary>What one task adds; 0 for goals that look at what the player has.</summary>
    /// <param name="book">Who counts: what he has counted for voyages that were called back has to be made up for first.</param>
    public int CountIn(Turn turn, PlayerTask task, string book) => Recalls.Count(turn, task, book, this);

    /// <summary>The same, whatever was called back before.</summary>
    public int AllIn(Turn turn, PlayerTask task)
    {
        var (action, isSend) = (task.Action, task.IsSend);
        // A delivery at the far end is an unloading too, but has no deed.
        var isHome = task.Deed is not null
            && (action.StartsWith("dock_ship_", StringComparison.Ordinal) || action.StartsWith("unload_ship_", StringComparison.Ordinal));
        // The catch lies at the pier, and the museum is a building, too.
        var isFromBuilding = action is "finish_building_prod" or "speedup_building_prod" or "collect_from_production_queue" or "speedup_production_queue"
            or "finish_boat_prod" || (action == "confirm_museum" && task.Deed is not null);
        var (doer, rarity) = (task.Deed?.DefId ?? 0, task.Deed?.Rarity ?? 0);
        return Type switch
        {
            // Its text names no market.
            SendShipToMarketplaceX => Once(action == "send_ship_marketplace"),
            SendShipToUpgradeableX when ObjectId == 0 => Once(action is "send_ship_upgradeable" or "send_ship_refresheable" or "send_ship_supplier"),
            SendShipToUpgradeableX => Once(action == "send_ship_upgradeable" && Names(task.Data.Int("dest_id"))),
            SendShipToWreckX => Once(action == "send_ship_wreck"),
            SendShipToTreasureX => Once(action == "send_ship_treasure"),
            UseSailorsAmount when isSend => task.Deed?.Crew ?? 0,
            UseChargeOfCaptainX => Once(isSend && rarity > 0),
            UseAnyCaptainOfRarityX => Once(isSend && rarity > 0 && (ObjectId == 0 || rarity == RarityAskedFor(turn))),
            FinishShipSailAnywhere => Once(isHome),
            CollectTimesAnythingFromShipX => Once(isHome && Names(doer)),
            CollectTimesOfMaterialXFromShip => Once(isHome && AmountIn(turn, task) > 0),
            CollectAmountOfMaterialXFromShip when isHome => AmountIn(turn, task),
            CollectAmountOfMaterialXAnywhere => AmountIn(turn, task),
            CollectTimesFromAnyBoat => Once(action == "finish_boat_prod"),
            StartProductionInBuildingX when ObjectId == 0 && action == "start_boat_prod" => 1,
            StartProductionInBuildingX =>
                Once((action == "start_building_prod" || (action == "add_to_production_queue" && task.Data.Int("id") != -1)) && Names(doer)),
            CollectTimesAnythingFromBuildingX => Once(isFromBuilding && Names(doer)),
            CollectTimesMaterialXFromAnyBuilding => Once(isFromBuilding && AmountIn(turn, task) > 0),
            // Events swap the barrel, so any one counts.
            CollectBarrelX => Once(action == "confirm_barrel"),
            FinishAnyQuestOfContractorX when ObjectId == 0 =>
                Once(action is "confirm_contractor_quest" or "confirm_global_contractor_quest" or "confirm_endless_contractor"),
            FinishAnyQuestOfContractorX => Once(action == "confirm_contractor_quest" && Names(task.Data.Int("def_id"))),
            CollectSocialContracts => Once(action == "confirm_social_contract"),
            FinishAnyBoardContract => Once(action == NoticeBoard.Finish),
            CollectPrestigePoints when action == NoticeBoard.Finish => NoticeBoard.PointsOf(turn, task),
            _ => 0,
        };
    }

    private static int Once(bool counts) => counts ? 1 : 0;

    private bool Names(int defId) => ObjectId == 0 || ObjectId == defId;

    private int? RarityAskedFor(Turn turn) => turn.Definitions.GetDefinition<CaptainRarityDefinition>(ObjectType.CaptainRarity, ObjectId)?.Rarity;

    private int AmountIn(Turn turn, PlayerTask task)
    {
        var material = ObjectId;
        return (int)(task.Deed?.Goods ?? []).Where(goods => material == 0 ? KnownGoods.IsGood(turn, goods.Id) : goods.Id == material).Sum(static goods => goods.Amount);
    }
}
