namespace Ostrel.Game.Definitions;

/// <summary>A barrel at a spot of its own that opens the offer wall.</summary>
public sealed class OfferwallBarrelDefinition : BarrelDefinition
{
    /// <summary>The player type of barrels for everyone.</summary>
    public const string All = "all";

    /// <summary>The player type of barrels for those who never paid.</summary>
    public const string Group = "group";

    public string? PlayerType { get; private set; }

    public string? Picture { get; private set; }

    public Vector2D Position { get; private set; }

    public int StartTime { get; private set; }

    public int EndTime { get; private set; }

    public bool ActiveOnCurrentPlatform { get; private set; }

    public override void InitBy(JsonView data, ObjectType type, int defId)
    {
        base.InitBy(data, type, defId);
        PlayerType = data.Text("player_type");
        Picture = data.Text("picture");
        Position = GetVector2D(data.RequiredText("position"));
        StartTime = data.Int("start_time");
        EndTime = data.Int("end_time");
        ActiveOnCurrentPlatform = IsActive(GetValueArray(data.Text("platform")) ?? []);
    }

    private static bool IsActive(List<string> platforms) =>
        platforms.Contains("all")
        || (platforms.Contains("ios") && AppConfig.IsIos())
        || (platforms.Contains("android") && AppConfig.IsGooglePlay())
        || (platforms.Contains("amazon") && AppConfig.IsAmazon());
}
