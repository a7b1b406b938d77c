using System.Text.Json.Nodes;

namespace Ostrel.Server;

/// <summary>The other harbours of the sea. They stand in for other people, and all about them follows from the player's level.</summary>
internal static class Neighbours
{
    private const int Friends = 8;

    /// <summary>Below every player's id, which has seven digits.</summary>
    private const int FirstId = 101;

    /// <summary>So many of them are a little behind the player.</summary>
    private const int Behind = 4;

    private static readonly string[] Names =
    [
        "Port Puddle", "Little Dunking", "Kettle Quay", "Gullhaven", "Saltspoon", "Great Dunking", "Herring Cross", "Port Pudding",
        "Limpet End", "Teacup Bay", "Soggy Sands", "Barnacle Green", "Nether Drizzle", "Cape Crumb", "Winkle Wharf", "Old Bucket",
        "Mussel Mouth", "Upper Drizzle", "Port Ladle",
    ];

    public static int Count => Names.Length;

    public static string Name(int neighbour) => Names[neighbour];

    public static string Id(int neighbour) => (FirstId + neighbour).ToString();

    /// <summary>One of those that the player's list shows.</summary>
    public static int DrawFriend(Random random) => random.Next(Friends);

    public static JsonObject FriendList(int playerLevel) => new()
    {
        ["friend"] = new JsonObject { ["item"] = Enumerable.Range(0, Friends).Select(neighbour => Friend(neighbour, playerLevel)).ToJsonArray() },
    };

    private static JsonObject Friend(int neighbour, int playerLevel)
    {
        var level = Math.Max(1, playerLevel + neighbour - Behind);
        return new JsonObject
        {
            ["friend_id"] = Id(neighbour),
            ["first_name"] = Name(neighbour),
            ["level"] = level,
            ["xp"] = 0,
            ["ships_count"] = 1 + level / 2,
            ["global_contractor_quests"] = level * level / 25,
            ["coins"] = (40 + 7 * neighbour) * level * level,
        };
    }
}
