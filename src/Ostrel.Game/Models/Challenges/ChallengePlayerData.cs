namespace Ostrel.Game.Models;

/// <summary>One entry in the ranking of a group.</summary>
public sealed record ChallengePlayerData
{
    private const double Everybody = 100;

    public string? PlayerId { get; init; }

    public string Name { get; init; } = "";

    public string? AvatarUrl { get; init; }

    /// <summary>The place, from 1; 0 without one.</summary>
    public int Rank { get; set; }

    public double Progress { get; init; }

    /// <summary>The top share of the group in which the place lies.</summary>
    public double TopPercents { get; init; } = Everybody;

    public bool IsCurrentPlayer { get; init; }

    public static ChallengePlayerData Read(JsonView data, string? ownId) => new()
    {
        PlayerId = data.Text("player_id"),
        Name = data.Text("player_name") ?? "",
        AvatarUrl = data.Text("player_image_url"),
        Rank = data.Int("rank_id"),
        Progress = data.Amount("progress"),
        TopPercents = data.Has("top_percents") ? data.Amount("top_percents") : Everybody,
        IsCurrentPlayer = data.Text("player_id") == ownId,
    };
}
