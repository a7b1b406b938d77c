/*
 * Works out town, fleet, sea and stock for a level, then writes them into the saved city. The
 * constructor sets the defaults; a story's changes act on the parts afterwards, and Write must
 * come last to include them.
 */
using System.Text.Json.Nodes;
using Ostrel.Gallery;

namespace Ostrel.Tests;

/// <summary>What a player of some level has, worked out from the definitions.</summary>
internal sealed class CityPlan
{
    /// <summary>In loads of the level's median ship.</summary>
    private const int Coins = 100;

    private readonly int _level;

    public CityPlan(int level, int now)
    {
        var highest = World.GetAll<LevelupDefinition>(ObjectType.LevelUp).Max(static record => record.DefId);
        // Checked before the parts are built, so a level that is too high fails with a clear
        // message.
        if (level > highest)
            throw new ArgumentException($"The game has {highest} levels, not {level}.");
        _level = level;
        Town = new TownPlan(level, now);
        Fleet = new FleetPlan(level, now);
        // Needs the town's fleet size, so Town comes first. One place stays free: size 5 is filled
        // up to 4, but size 1 stays 1.
        Fleet.FillUp(Math.Max(1, Town.FleetSize - 1));
        Sea = new SeaPlan(level);

        // A set, because a good both made and wanted must count once in the division below: a
        // store of 1000 and 10 goods give 50 each.
        var goods = Town.Products.Concat(Sea.Wanted).Append(Material.Wood)
            .Where(static id => Get<MaterialDefinition>(ObjectType.Material, id).Limited).ToHashSet();
        foreach (var good in goods)
            Stock[good] = Town.Store / 2 / goods.Count;
        Stock[Material.Coin] = Coins * Get<LevelupDefinition>(ObjectType.LevelUp, level).MedianCapacity;
        Stock[Material.Gem] = 15 + 5 * level;
    }

    public static DefinitionsDatabase World { get; } = DefinitionsDatabase.LoadArchive(PackedContent.Read("definitions_json.zip"));

    public static IEnumerable<int> AllGuideTasks => World.GetAll<PersonalGuideDefinition>(ObjectType.PersonalGuide)
        .SelectMany(static guide => guide.Tasks).Select(static task => task.Id).Distinct();

    public TownPlan Town { get; }

    public FleetPlan Fleet { get; }

    public SeaPlan Sea { get; }

    public SortedDictionary<int, double> Stock { get; } = [];

    public static T Get<T>(ObjectType kind, int defId)
        where T : Definition =>
        World.GetDefinition<T>(kind, defId, logMissingDefinition: false) ?? throw new ArgumentException($"There is no {kind} {defId}.");

    public void Write(JsonObject city)
    {
        city["level"] = _level;
        city["active_event_start_level"] = _level;
        city.SetRows("material", Stock.Select(static good => new { def_id = good.Key, amount = good.Value }));
        // Get throws here if the stock holds an id that is no material.
        city["owned"]!["known_goods"] = SavedRows.Row(Stock.Keys.Where(static id => Get<MaterialDefinition>(ObjectType.Material, id).Limited));
        Town.Write(city);
        // Reads the fleet size only now, so changes to the town decide which ships find a place.
        Fleet.Write(city, Town.FleetSize);
        Sea.Write(city);
        QuestPlan.Write(city, _level);
    }
}
