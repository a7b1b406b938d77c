/*
 * Turns a quest task into one line of text, and for a captain rarity task also into the name and
 * view state of that rarity, and passes them to the renderer it was given. Update is the way in:
 * it asks TextOf for the text, which picks a localization code by the kind of task. TextOf leaves
 * the filling in of names to Naming, and places to Visiting, which builds on Naming. Each of these
 * helpers answers null when the named thing is not there, and Update alone turns that null into
 * the fallback text.
 */
using static Ostrel.Game.Definitions.ProgressTypes;

namespace Ostrel.Game.Windows;

/// <summary>Puts a task into words.</summary>
public sealed class QuestsWindowLocalizationTool(IQuestTaskRenderer window)
{
    /// <summary>
    /// Stands in whenever there is no text, be it for a null task, an unknown kind, or a building,
    /// ship or place that cannot be found.
    /// </summary>
    private const string Missing = "missing loca";

    private static readonly Logger Log = Logger.Of<QuestsWindowLocalizationTool>();

    public void Update(IQuestTask? task)
    {
        // A null task is logged but not refused: it still reaches SetText, so the renderer shows
        // the fallback and not the text of an earlier task.
        if (task is null)
            Log.Warn("update: taskModel is null");
        // Stays null for every other kind of task, and also when a rarity task has no
        // CaptainRarity; the rarity text is then null and the state is left alone.
        var rarity = task?.ProgressType == UseAnyCaptainOfRarityX ? task.CaptainRarity?.Rarity : null;
        window.SetText((task is null ? null : TextOf(task)) ?? Missing, rarity is null ? null : RarityCode(rarity.Value).Localized());
        // The state is named by the bare number, so a rarity of 2 sets the state "2". Without a
        // rarity the renderer keeps the state it has.
        if (rarity is not null)
            window.SetState($"{rarity}");
    }

    /// <summary>Null for an unknown kind of task, and when there is nothing of what it names.</summary>
    private static string? TextOf(IQuestTask task)
    {
        // An ObjectId of 0 means that any object will do, so there is no name to fill in. The arms
        // below are tried from the top, which is why the ones with a guard stand before the plain
        // arm of the same kind. For HaveFinishedContractorQuestX, ObjectId 0 gives SPTL056, a
        // named contractor with amount 1 gives SPTL061, and with amount 3 gives SPTL008 with the
        // name and the 3.
        var (isAny, amount) = (task.ObjectId == 0, task.RequiredProgress);
        return task.ProgressType switch
        {
            HaveTotalBoughtBuildingX => Naming("SPTL038", task.Building?.NameLoc, amount),
            HaveBuildingXUpgradedOnLevel => Naming("SPTL012", task.Building?.NameLoc, amount),
            HaveTotalBoughtShipX => Naming("SPTL016", task.Ship?.NameLoc),
            HaveShipXUpgradedOnLevel => Naming("SPTL017", task.Ship?.NameLoc, amount),
            HaveFullyUpgradedShipX => Naming("SPTL022", task.Ship?.NameLoc),
            HaveFinishedOutpostX => Visiting("SPTL015", ObjectType.Outpost, task),
            FinishAnyQuestOfContractorX or HaveFinishedContractorQuestX when isAny => "SPTL056".Localized(),
            FinishAnyQuestOfContractorX => Naming("SPTL061", task.Contractor?.NameLoc),
            HaveFinishedContractorQuestX when amount == 1 => Naming("SPTL061", task.Contractor?.NameLoc),
            HaveFinishedContractorQuestX => Naming("SPTL008", task.Contractor?.NameLoc, amount),
            StartProductionInBuildingX => isAny ? "SPTL055".Localized() : Naming("SPTL060", task.Building?.NameLoc),
            CollectTimesAnythingFromBuildingX when isAny => "SPTL066".Localized(),
            CollectTimesAnythingFromBuildingX => task.FirstProduct is { } product ? Naming("SPTL070", Material.NameLoc(product)) : null,
            CollectTimesMaterialXFromAnyBuilding => Naming("DC035", task.Goods?.NameLoc),
            CollectTimesOfMaterialXFromShip => Naming("SPTL042", task.Goods?.NameLoc),
            CollectAmountOfMaterialXAnywhere => Naming("SPTL058", task.Goods?.NameLoc),
            CollectAmountOfMaterialXFromShip => task.Goods is { } goods ? "SPTL026".Localized(amount, goods.NameLoc.Localized()) : null,
            CollectBarrelX => Naming("SPTL065", GameContext.Barrels.NameLoc),
            SendShipToUpgradeableX => isAny ? "SPTL069".Localized() : Visiting("SPTL062", ObjectType.Upgradeable, task),
            SendShipToMarketplaceX => task.Place(ObjectType.Marketplace) is null ? null : "SPTL054".Localized(),
            SendShipToWreckX => "SPTL049".Localized(),
            SendShipToTreasureX => "SPTL003".Localized(),
            CollectSocialContracts => "SPTL025".Localized(),
            CollectTimesFromAnyBoat => "SPTL050".Localized(),
            CollectTimesAnythingFromShipX => "SPTL059".Localized(),
            UseChargeOfCaptainX => "SPTL051".Localized(),
            UseAnyCaptainOfRarityX => "DC027".Localized(),
            UseSailorsAmount => "SPTL068".Localized(),
            FinishShipSailAnywhere => "DC080".Localized(),
            FinishAnyBoardContract => "SPTL052".Localized(),
            CollectPrestigePoints => "DC037".Localized(amount),
            Videoadd => "SPSQ112".Localized(),
            _ => null,
        };
    }

    /// <summary>
    /// The localized name is always the first argument and the further ones follow, so a building
    /// with amount 5 fills the text with its name, then 5. A text that wants the amount first, such
    /// as SPTL026, cannot come through here. A null name gives null and not a sentence with a gap.
    /// </summary>
    private static string? Naming(string code, string? nameLoc, params object?[] further) =>
        nameLoc is null ? null : code.Localized([nameLoc.Localized(), .. further]);

    /// <summary>While somebody's contracts keep the place out of sight, the task says so, because its button leads to them.</summary>
    private static string? Visiting(string code, ObjectType kind, IQuestTask task)
    {
        // An unknown place makes the text null, and the check below then skips the search for the
        // way to it.
        var text = Naming(code, task.Place(kind)?.NameLoc);
        return text is not null && BoardContractsLocationsUtil.GetLocationOrWayTo(kind, task.ObjectId) is ContractorModel contractor
            ? "QUEST_OUT_OF_SIGHT".Localized(text, contractor.NameLoc.Localized())
            : text;
    }

    /// <summary>
    /// Any number that is not one of the four named rarities falls to DC028, so this never fails on
    /// a new value.
    /// </summary>
    private static string RarityCode(int rarity) => rarity switch
    {
        CaptainRarityDefinition.Legendary => "DC032",
        CaptainRarityDefinition.Epic => "DC031",
        CaptainRarityDefinition.Rare => "DC030",
        CaptainRarityDefinition.Uncommon => "DC029",
        _ => "DC028",
    };
}
