using System.Globalization;
using System.Text.Json.Nodes;
using Ostrel.Game.Definitions;

namespace Ostrel.Server;

/// <summary>
/// Once the lighthouse shines, the neighbours ask for help, in as many places as its level says. Whoever was helped says thank you
/// with the next request.
/// </summary>
internal sealed class SocialContracts : Rule
{
    private const string List = "social_contract";
    private const string Thanks = "social_contract_reward";
    private const string Next = "next_social_contract";
    private const string Places = "social_contract_place";
    private const string Confirm = "confirm_social_contract";
    private const string Helped = "neighbour_helped";

    private static readonly Figures Tuned = Tuning.Section<Figures>("social");

    public override void OnTask(Turn turn, PlayerTask task)
    {
        if (task.Action != Confirm)
            return;
        var contract = task.Data.Int("inst_id");
        foreach (var served in turn.Document.Rows(List).Where(row => row.Int("inst_id") == contract))
            NextWishes(turn)[$"{served.Int("def_id")}"] = turn.Now + Tuned.Hours * ServerClock.SecondsPerHour;
        turn.Ask(Next);
        if (Senders(turn).Remove($"{contract}", out var neighbour))
            turn.Owned[Helped] = string.Join(',', [.. HelpedNeighbours(turn), (int)neighbour!]);
    }

    public override void Close(Turn turn)
    {
        if (turn.TakeAsked(Next) > 0)
            TellTimes(turn);
        if (IdlePlaces(turn) is not [_, ..] places)
            return;
        foreach (var place in places)
        {
            turn.Push.AddRow(List, Draw(turn, place));
            NextWishes(turn).Remove($"{place.DefId}");
        }
        foreach (var neighbour in HelpedNeighbours(turn))
            turn.Push.AddRow(Thanks, DrawThanks(turn, neighbour));
        turn.Owned.Remove(Helped);
    }

    public override void Login(Turn turn)
    {
        turn.TakeAsked(Next);
        TellTimes(turn);
        // The player may have chosen another language since they were drawn.
        foreach (var key in (string[])[List, Thanks])
        {
            if (turn.Document.Object(key) is not { } saved)
                continue;
            var rows = new JsonObject { [key] = saved.Thaw() };
            foreach (var row in rows.Rows(key).Where(static row => row.Text("friend_id") != ""))
                row["friend_first_name"] = Neighbours.NameOf(turn.World, row.Text("friend_id"));
            turn.Push[key] = rows[key]!.DeepClone();
        }
    }

    /// <summary>None before the lighthouse shines.</summary>
    public static IEnumerable<SocialContractorDefinition> OpenPlaces(Turn turn)
    {
        var lighthouse = Town.LevelOf(turn, BuildingType.Lighthouse);
        return turn.Definitions.GetAll<SocialContractorDefinition>(ObjectType.SocialContractor).Where(place => place.IsOpen(lighthouse));
    }

    /// <summary>Which neighbour has sent each of the open contracts.</summary>
    private static JsonObject Senders(Turn turn) => turn.Owned.Part("social_senders");

    /// <summary>Those who still have to say thank you.</summary>
    private static List<int> HelpedNeighbours(Turn turn) => Definition.GetValueIntArray(turn.Owned.Text(Helped));

    /// <summary>When the neighbours ask again at the places where one was helped.</summary>
    private static JsonObject NextWishes(Turn turn) => turn.Owned.Part("next_wishes");

    private static void TellTimes(Turn turn)
    {
        var times = NextWishes(turn);
        turn.Push[Next] = times.Select(static place => place.Value!.GetValue<int>()).DefaultIfEmpty().Min();
        foreach (var (place, time) in times)
            turn.Push.AddRow(Places, new JsonObject { ["def_id"] = int.Parse(place, CultureInfo.InvariantCulture), ["next_contract"] = time!.DeepClone() });
    }

    /// <summary>A wish that the player leaves lying holds up only its own place.</summary>
    private static List<SocialContractorDefinition> IdlePlaces(Turn turn)
    {
        if (turn.StillOpen.Any(static task => task.Action == Confirm))
            return [];
        return
        [
            .. OpenPlaces(turn)
                .Where(place => turn.Now >= NextWishes(turn).Int($"{place.DefId}")
                    && turn.Document.Rows(List).All(contract => contract.Flag("done") || contract.Int("def_id") != place.DefId)),
        ];
    }

    private static JsonObject Draw(Turn turn, SocialContractorDefinition place)
    {
        // Two places with one name would be taken for the same.
        var senders = Senders(turn);
        var neighbour = Neighbours.DrawFriend(turn.Random, senders.Select(static sender => sender.Value!.GetValue<int>()));
        var (id, player) = (turn.NextId(List), turn.Player);
        var good = KnownGoods.DrawOne(turn);
        senders[id.ToString()] = neighbour;
        return From(turn, neighbour, new JsonObject
        {
            ["inst_id"] = id,
            ["def_id"] = place.DefId,
            ["done"] = 0,
            ["progress"] = 0,
            ["amount"] = Tuned.Loads.Draw(turn.Random) * player.LoadOf(good),
            ["material_id"] = good,
            ["material_koef"] = 1,
            ["reward_type"] = ObjectType.Material.ToString(),
            ["reward_id"] = Material.Coin,
            ["reward_amount"] = Tuned.Purses * player.Purse,
            ["activate"] = turn.Now,
            ["sailors"] = player.CrewOfAVoyage,
        });
    }

    private static JsonObject DrawThanks(Turn turn, int neighbour) => From(turn, neighbour, new JsonObject
    {
        ["inst_id"] = turn.NextId(Thanks),
        ["type"] = ObjectType.Material.ToString(),
        ["def_id"] = Material.Coin,
        ["amount"] = Tuned.ThanksPurses * turn.Player.Purse,
    });

    private static JsonObject From(Turn turn, int neighbour, JsonObject row)
    {
        row["friend_id"] = Neighbours.Id(neighbour);
        row["friend_first_name"] = Neighbours.Name(turn.World, neighbour);
        row["friend_last_name"] = "";
        return row;
    }

    private sealed record Figures(int Hours, Between Loads, int Purses, int ThanksPurses);
}
