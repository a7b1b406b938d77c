using System.Text.Json.Nodes;

namespace Ostrel.Tests;

/// <summary>Takes one reward after the other in the real program until none is left.</summary>
internal static class Claimant
{
    private const int Level = 20, DayOfThePass = 16, PassTickets = 49, Achievements = 3;

    /// <summary>The server answers every few seconds, and each answer may bring more.</summary>
    private const int LooksAtTheEnd = 3;

    /// <summary>A level-up, presents, the day's gift, achievements, the story's tasks, and the tiers and chests of the pass.</summary>
    public static City RichInRewards()
    {
        var present = new { type = "material", id = Material.Gem, amount = 7 };
        var city = City.AtLevel(Level).OnDay(DayOfThePass).MeetingTheClub().With(PassTickets, 4000)
            .WithXp(CityPlan.World.GetDefinition<LevelupDefinition>(ObjectType.LevelUp, Level)!.Xp)
            .Edit(city => city["owned"]!["owed"] = new JsonArray(SavedRows.Row(present)));
        return Enumerable.Range(1, Achievements).Aggregate(city, static (city, defId) => city.WithAchievement(defId, total: 100_000));
    }

    public static void Play(GamePlayer player)
    {
        Ledger.PressPlayAndKeep(player);
        // Rewards grow with the level, so he takes none before it has risen.
        player.WaitFor(() => player.Level > Level);

        var prizes = new Prizes(player);
        for (var idle = 0; idle < LooksAtTheEnd;)
        {
            var hadWindow = player.Views.Any(static shown => shown.Layer.IsModal);
            player.CloseWindows();
            idle = prizes.Take() > 0 || hadWindow ? 0 : idle + 1;
            Ledger.Write();
            player.Rest();
            if (idle > 0)
                player.WaitForServer();
        }
    }
}
