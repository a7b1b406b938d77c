/*
 * Plays the contract board against a test server: tasks go out through Send, and the tests read
 * slots and cycles from the push that answers them. Begin sets the level and the size of the store
 * before the board is read. ComeBack saves, moves the clock and logs in again, so that a test can
 * cover weeks. Finished contracts add points to a cycle, which offers its rewards as a chest that
 * the player has to confirm.
 */
using System.Text.Json.Nodes;
using Ostrel.Game.Definitions;

namespace Ostrel.Server.Tests;

public sealed class BoardTests : IDisposable
{
    private const string Board = "board_contract", Cycle = "board_contract_cycle";
    private const int Store = 400, Endless = 1, MarketDays = 2;

    private readonly Played _played = new();

    public void Dispose() => _played.Dispose();

    [Fact]
    public async Task ForSixtyDaysTheBoardIsFullAndCanBeServedAndItsRenownEndsInChests()
    {
        int[] known = [Material.Fish, Material.Wood, Material.Stone];
        await Begin();
        await _played.Send("{}", _played.Task("finish_boat_prod", deed: """{"goods":[{"id":3,"amount":1},{"id":5,"amount":1}]}"""));
        var (kinds, chests) = (new HashSet<string>(), new List<int>());
        for (var day = 0; day < 60; day++)
        {
            var login = await ComeBack(TimeSpan.FromDays(1));
            var slots = login.Rows(Board).ToList();
            Assert.Equal([1, 2, 3, 4, 5, 6], slots.Select(static slot => slot.Int("slot_id")));
            foreach (var waiting in login.Rows(Cycle).Where(static cycle => cycle.List("rewards").Count > 0))
                await Collect(waiting);

            foreach (var slot in slots)
            {
                kinds.Add(slot.Text("type"));
                var wanted = slot.List("requirements").OfType<JsonObject>().ToList();
                Assert.InRange(wanted.Count, 1, 3);
                Assert.All(wanted, one => Assert.Contains(one.Int("material_id"), known));
                // The amounts of one contract, taken together, may fill at most half the store,
                // here 200 units.
                Assert.InRange(wanted.Sum(static one => one.Int("amount")), 1, Store / 2);

                // One slot a day is exchanged and the other five are finished: day 0 skips slot 1,
                // day 5 slot 6, and day 6 slot 1 again.
                var skips = slot.Int("slot_id") == day % 6 + 1;
                var push = await _played.Send("{}", OnSlot(skips ? "exchange_board_contract" : "finish_board_contract", slot.Int("slot_id")));
                var answered = Assert.Single(push.Rows(Board));
                Assert.Equal((slot.Int("slot_id"), skips), (answered.Int("slot_id"), answered.Text("type") == "exchange_cooldown"));
                Assert.True(skips || push.Part(Cycle).Int("prestige_points") >= slot.Int("prestige_points"));
                if (push.Part(Cycle).List("rewards").Count > 0)
                    await Collect(push.Part(Cycle));
            }
        }

        // The kinds were noted at each login, and exchange_cooldown is not among them: an
        // exchanged slot has a new contract by the next day.
        Assert.Equal(["guide", "standard", "time_limited"], kinds.Order());
        Assert.Equal(2, chests.Count(static id => id == MarketDays));
        Assert.InRange(chests.Count(static id => id == Endless), 8, 24);

        async Task Collect(JsonObject cycle)
        {
            Assert.InRange(cycle.List("rewards").Count, 1, 5);
            chests.Add(cycle.Int("cycle_id"));
            await _played.Send("{}", _played.Task("confirm_board_contract_chest", $$"""{"cycle_id":{{cycle.Int("cycle_id")}}}"""));
        }
    }

    [Fact]
    public async Task ATaskThatComesTooLateIsAnsweredAndChangesNothing()
    {
        var before = (await Begin()).Rows(Board).First().ToJsonString();
        // Slot 1 is not in a pause, so there is nothing to speed up, and the answer repeats the
        // slot unchanged.
        Assert.Equal(before, (await _played.Send("{}", OnSlot("speedup_board_contract_cd_by_gems", 1))).Rows(Board).Single().ToJsonString());

        var pause = (await _played.Send("{}", OnSlot("exchange_board_contract", 1))).Rows(Board).Single().ToJsonString();
        // Slot 1 is now in its pause and no chest has been earned, so neither task may have an
        // effect. The slot is still sent back, once.
        var push = await _played.Send("{}", OnSlot("finish_board_contract", 1), _played.Task("confirm_board_contract_chest", """{"cycle_id":1}"""));

        Assert.Equal(pause, push.Rows(Board).Single().ToJsonString());
        Assert.Equal((0, 0), (push.Part(Cycle).Int("prestige_points"), push.Part(Cycle).Int("confirmed_chest")));
    }

    [Fact]
    public async Task AChestOfTheMarketDaysThatOutlastsItsSeasonIsLeftOnTheQuay()
    {
        await Begin();
        // Five and a half days into the next season, or 33.5 days after the start of this one, so
        // the target lies ahead of the clock on whatever day the test begins.
        var fifthDay = SeasonCalendar.StartOf(_played.Now) + (28 + 5.5) * ServerClock.SecondsPerDay;
        await ComeBack(TimeSpan.FromSeconds(fifthDay - _played.Now));
        await _played.Send("{}", [.. Enumerable.Range(1, 6).Select(slot => OnSlot("finish_board_contract", slot))]);

        // The chest was not confirmed. A season later its cycle stands at zero points, and the
        // goods come as items, coins among them.
        var login = await ComeBack(TimeSpan.FromDays(28));

        Assert.Equal((MarketDays, 0), login.Rows(Cycle).Select(static cycle => (cycle.Int("cycle_id"), cycle.Int("prestige_points"))).First());
        Assert.Contains((await _played.Send()).Rows("items"), static item => item.Int("id") == Material.Coin);
    }

    private async Task<JsonObject> Begin()
    {
        await _played.Start();
        return await _played.Send($$"""{"level":9,"mat_slot_max":{{Store}}}""");
    }

    private async Task<JsonObject> ComeBack(TimeSpan after)
    {
        await _played.Save("{}");
        _played.Server.Clock.Time += after;
        return await _played.Start();
    }

    private JsonObject OnSlot(string action, int slot) => _played.Task(action, $$"""{"slot_id":{{slot}}}""");
}
