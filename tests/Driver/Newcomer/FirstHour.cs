namespace Ostrel.Tests;

/// <summary>A newcomer follows the pilot until he is on his own, and the same thing goes wrong again and again.</summary>
public sealed class FirstHour(bool newerFlow, Mishap? mishap = null)
{
    private const int MostActions = 2000;

    /// <summary>The game tries a lost batch again every half a minute.</summary>
    private const double LongestTrouble = 300;

    /// <summary>The only click before which it happens; without one it happens before each.</summary>
    public int? Only { get; init; }

    /// <summary>Clicks that it took.</summary>
    public int Clicks { get; private set; }

    private City City => newerFlow
        ? City.New
        : City.New.WithFeature("new_shipflow", false).WithFeature("new_ship_shop", false).WithFeature("new_quests", false);

    /// <summary>All that the player has in the end. The time that it took may not matter.</summary>
    public string Play()
    {
        using var player = GamePlayer.Play(City);
        if (mishap is not null)
        {
            player.LongestWait = LongestTrouble;
            Array.ForEach(mishap.Complaints, player.Tolerate);
        }
        // A lesson begins anew after a kill, so each one comes a click later than the last.
        for (var (lesson, clicks, mishaps) = (0, 0, 0); player.AwaitTheHand(() => player.HasLearnt(GamePlayer.EndOfTheTour)); Clicks++)
        {
            if (Clicks == MostActions)
                throw player.Failure($"Lesson {player.Lesson} does not end.");
            if (player.Lesson != lesson)
                (lesson, clicks, mishaps) = (player.Lesson, 0, 0);
            if (mishap is not null && (Only is { } only ? Clicks == only && mishaps == 0 : clicks >= mishaps))
            {
                (clicks, mishaps) = (0, mishaps + 1);
                mishap.Befall(player);
                if (!player.AwaitTheHand(() => player.HasLearnt(GamePlayer.EndOfTheTour)))
                    break;
            }
            player.FollowTheHand(() => false);
            clicks++;
        }
        player.MendTheLine();
        player.WaitForServer();
        return Describe(player);
    }

    private static string Describe(GamePlayer player)
    {
        var stock = GameContext.MaterialModel.GetAllPlayerMaterials().Values.Where(static material => material.Amount != 0);
        var places = GameContext.ContractorsModel.GetContractors().Where(static place => place.Done || place.Progress > 0);
        string[] facts =
        [
            $"level {player.Level} with {GameContext.PlayerModel.Xp}",
            .. stock.Select(static material => $"{material.Name} {material.Amount}"),
            .. GameContext.VesselsModel.Ships.Select(static ship => $"ship {ship.Definition.DefId}").Order(),
            .. GameContext.BuildablesModel.Buildings.Select(static building => $"{building.Definition.Type} {building.DefId} at {building.Level}").Order(),
            .. places.Select(static place => $"{place.DefId} served {place.Progress}"),
            .. GameContext.OutpostsModel.GetOutposts().Where(static outpost => outpost.Done).Select(static outpost => $"outpost {outpost.DefId}"),
            player.BuildingModel("sawmill").HasProduction ? "the sawmill works" : "the sawmill stands idle",
            player.In(UIView.MainHud).Sees("btnSettings") ? "free" : "without buttons",
        ];
        return string.Join(", ", facts);
    }
}
