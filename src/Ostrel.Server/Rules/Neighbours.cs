using System.Text.Json.Nodes;
using Ostrel.Game.Definitions;
using Ostrel.Game.Foundation;

namespace Ostrel.Server;

/// <summary>The other harbours of the sea. They stand in for other people: each grows at a pace of its own, whatever the player does.</summary>
internal sealed class Neighbours : Rule
{
    public const int Count = 19;

    private const int Friends = 8;

    /// <summary>Below every player's id, which has seven digits.</summary>
    private const int FirstId = 101;

    private const string Key = "neighbours";

    /// <summary>So many are a little behind the player in a city from the days when all of them kept step with him.</summary>
    private const int Behind = 4;

    /// <summary>Whoever comes every day is at level 8 after the first, 20 after ten and 41 after seventy.</summary>
    private const double FirstDay = 7.56, Slowing = 0.4;

    private static readonly Figures Tuned = Tuning.Section<Figures>(Key);

    public static string Name(World world, int neighbour) => world.Text($"NEIGHBOUR_{neighbour + 1}");

    /// <param name="id">As <see cref="Id"/> makes it.</param>
    public static string NameOf(World world, string id) => Name(world, int.Parse(id) - FirstId);

    public static string Id(int neighbour) => (FirstId + neighbour).ToString();

    /// <summary>One of those that the player's list shows, and another than these.</summary>
    public static int DrawFriend(Random random, IEnumerable<int> others) => Enumerable.Range(0, Friends).Except(others).ToArray() switch
    {
        [] => random.Next(Friends),
        var free => free[random.Next(free.Length)],
    };

    /// <param name="owned">Says since when the player has had them, and where they stood then.</param>
    public static JsonObject FriendList(World world, JsonView owned, int now) => new()
    {
        ["friend"] = new JsonObject { ["item"] = Enumerable.Range(0, Friends).Select(neighbour => Friend(world, neighbour, owned.Object(Key)!.Value, now)).ToJsonArray() },
    };

    public override void Login(Turn turn)
    {
        if (turn.Owned.ContainsKey(Key))
            return;
        var levels = turn.Level == 1 ? Tuned.Levels : Enumerable.Range(turn.Level - Behind, Friends).Select(static level => Math.Max(1, level));
        turn.Owned[Key] = new JsonObject { ["since"] = turn.Now, ["levels"] = string.Join(',', levels) };
    }

    /// <summary>Where somebody stands who was at that level and has played on for so many days.</summary>
    private static int LevelAfter(int level, double days)
    {
        var before = Math.Pow((level - 1) / FirstDay, 1 / Slowing);
        return Math.Max(level, 1 + (int)(FirstDay * Math.Pow(before + days, Slowing)));
    }

    private static JsonObject Friend(World world, int neighbour, JsonView start, int now)
    {
        var days = Math.Max(0, now - start.Int("since")) / (double)ServerClock.SecondsPerDay;
        // Whoever has reached the last level stands above them all.
        var last = world.RulesOf(world.Season).GetAll<LevelupDefinition>(ObjectType.LevelUp).Max(static level => level.DefId);
        var level = Math.Min(last - 1, LevelAfter(int.Parse(start.Text("levels")!.Split(',')[neighbour]), days * Tuned.Paces[neighbour]));
        return new JsonObject
        {
            ["friend_id"] = Id(neighbour),
            ["first_name"] = Name(world, neighbour),
            ["level"] = level,
            ["xp"] = 0,
            ["ships_count"] = 1 + level / 2,
            ["global_contractor_quests"] = SharedOrders(world, neighbour, now),
            ["coins"] = (40 + 7 * neighbour) * level * level,
        };
    }

    /// <summary>What the neighbour has brought to the present festival's shared work. Whoever finishes it all stands above them.</summary>
    private static int SharedOrders(World world, int neighbour, int now)
    {
        var rules = world.RulesOf(world.Season);
        foreach (var place in rules.GetAll<GlobalContractorDefinition>(ObjectType.GlobalContractor))
        {
            if (place.EventId == 0 || rules.GetDefinition<EventDefinition>(ObjectType.Event, place.EventId) is not { } festival)
                continue;
            var most = (place.ObjectiveAmount / Math.Max(1, place.Milestones[0].ProgressKoef)) - 1;
            var gone = Math.Clamp((double)(now - festival.StartTime) / (festival.EndTime - festival.StartTime), 0, 1);
            return (int)Math.Ceiling(most * gone * (neighbour + 1) / Friends);
        }
        return 0;
    }

    /// <param name="Levels">Where a new player finds them.</param>
    /// <param name="Paces">Their days beside those of somebody who comes every day.</param>
    private sealed record Figures(int[] Levels, double[] Paces);
}
