using System.Text.Json.Nodes;
using Ostrel.Game.Definitions;

namespace Ostrel.Server;

/// <summary>The other harbours of the sea. They stand in for other people, and all about them follows from the player's level.</summary>
internal static class Neighbours
{
    public const int Count = 19;

    private const int Friends = 8;

    /// <summary>Below every player's id, which has seven digits.</summary>
    private const int FirstId = 101;

    /// <summary>So many of them are a little behind the player.</summary>
    private const int Behind = 4;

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

    public static JsonObject FriendList(World world, int playerLevel, int now) => new()
    {
        ["friend"] = new JsonObject { ["item"] = Enumerable.Range(0, Friends).Select(neighbour => Friend(world, neighbour, playerLevel, now)).ToJsonArray() },
    };

    private static JsonObject Friend(World world, int neighbour, int playerLevel, int now)
    {
        // Whoever has reached the last level stands above them all.
        var last = world.RulesOf(world.Season).GetAll<LevelupDefinition>(ObjectType.LevelUp).Max(static level => level.DefId);
        var level = Math.Clamp(playerLevel + neighbour - Behind, 1, last - 1);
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
}
