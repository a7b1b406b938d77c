using System.Text.Json;
using Ostrel.Game.Definitions;

namespace Ostrel.Game.Models;

/// <summary>
/// Rewards that are earned but not yet booked, because a window still shows them. They are saved with the city, and come as a
/// present at the next login if the game ends before the window closes.
/// </summary>
public sealed class PendingRewards
{
    private readonly List<(object Claim, Entry Reward)> _entries = [];

    /// <summary>To be called where the claim is used up. The same claim again replaces its rewards.</summary>
    /// <param name="claim">Anything that the booking command will have in hand too; compared by <see cref="object.Equals(object)"/>.</param>
    /// <param name="playerLevel">The level that a rewarded ship is made for.</param>
    public void Add(object claim, IEnumerable<IReward> rewards, int playerLevel)
    {
        Remove(claim);
        foreach (var reward in rewards)
        {
            if (reward.ObjectType is { } type)
                _entries.Add((claim, new Entry(type.ToString(), reward.DefId, reward.Amount, reward.BonusAmount, playerLevel)));
        }
    }

    /// <summary>To be called where the rewards are booked.</summary>
    public void Remove(object claim) => _entries.RemoveAll(entry => entry.Claim.Equals(claim));

    public bool Has(object claim) => _entries.Exists(entry => entry.Claim.Equals(claim));

    /// <summary>The rows of a list, in the shape of pushed items.</summary>
    public void WriteRows(Utf8JsonWriter json)
    {
        foreach (var (_, reward) in _entries)
        {
            json.WriteStartObject();
            json.WriteString("type", reward.Type);
            json.WriteNumber("id", reward.Id);
            json.WriteNumber("amount", reward.Amount);
            json.WriteNumber("bonus_amount", reward.BonusAmount);
            json.WriteNumber("player_level", reward.PlayerLevel);
            json.WriteEndObject();
        }
    }

    private readonly record struct Entry(string Type, int Id, double Amount, int BonusAmount, int PlayerLevel);
}
