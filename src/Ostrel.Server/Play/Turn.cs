using System.Runtime.InteropServices;
using System.Text.Json.Nodes;
using Devari2D;
using Ostrel.Game.Definitions;
using Ostrel.Game.Foundation;

namespace Ostrel.Server;

/// <summary>A batch or a login while it is worked off, on a copy of the owned state: all that a <see cref="Rule"/> sees and changes.</summary>
internal sealed class Turn(int playerId, JsonView document, JsonView owned, World world)
{
    public World World => world;

    /// <summary>The player's state as the game saved it last: after all the tasks of this turn.</summary>
    public JsonView Document => document;

    /// <summary>What the server alone decides and remembers. A rule that fails has it replaced, so nobody keeps a part of it.</summary>
    public JsonObject Owned { get; private set; } = owned.Thaw();

    /// <summary>What the game is told, by key: the pushes of an answer, or the server's own keys of a login.</summary>
    public JsonObject Push { get; private set; } = [];

    public DefinitionsDatabase Definitions { get; } = world.RulesOf(world.Season);

    /// <summary>The time of the task that is worked off, or of the closing step. It never runs backwards.</summary>
    public int Now => Owned.Int("clock");

    /// <summary>In a closing step, the level after this answer.</summary>
    public int Level { get; set; } = document.Int("level");

    public ServerPlayer Player => new(playerId, Level, Now, Definitions);

    /// <summary>For all draws.</summary>
    public Random Random { get; } = world.Options.Seed is { } seed ? new Random(seed ^ (int)Digest.Crc32(JsonMarshal.GetRawUtf8Value(owned.Element))) : Random.Shared;

    /// <summary>In a closing step, what the document already shows and no rule has heard of yet.</summary>
    public IReadOnlyList<PlayerTask> StillOpen { get; private set; } = [];

    public void Run(IEnumerable<PlayerTask> tasks, int now)
    {
        foreach (var task in tasks)
        {
            MoveClock(task.Time, now);
            Try($"Task {task.Action}", () =>
            {
                foreach (var rule in world.Rules)
                    rule.OnTask(this, task);
            });
        }
    }

    /// <summary>Makes the pushes. The clock stops at the first task still open, which would otherwise count as late.</summary>
    public void Close(IReadOnlyList<PlayerTask> stillOpen, int now)
    {
        StillOpen = stillOpen;
        MoveClock(stillOpen.Count > 0 ? stillOpen[0].Time : now, now);
        Each(static (rule, turn) => rule.Close(turn));
    }

    public void MoveClock(int time, int now) => Owned["clock"] = Math.Max(Now, Math.Min(time, now));

    public void Each(Action<Rule, Turn> step)
    {
        foreach (var rule in world.Rules)
            Try(rule.GetType().Name, () => step(rule, this));
    }

    /// <summary>So many of some things, each at most once.</summary>
    public T[] Draw<T>(IEnumerable<T> things, int count)
    {
        var all = things.ToArray();
        Random.Shuffle(all);
        return all[..Math.Min(count, all.Length)];
    }

    /// <summary>Notes, in a task, that the next closing step is to make a push. Kept in the owned state, it outlasts a kill.</summary>
    public void Ask(string push) => Owned.Part("asked")[push] = Owned.Part("asked").Int(push) + 1;

    /// <summary>How often a push was asked for since it was last made.</summary>
    public int TakeAsked(string push)
    {
        var times = Owned.Part("asked").Int(push);
        Owned.Part("asked").Remove(push);
        return times;
    }

    /// <summary>An instance id that nothing of this list has had before.</summary>
    public int NextId(string list)
    {
        var counters = Owned.Part("last_ids");
        var id = Document.Rows(list).Select(static row => row.Int("inst_id")).Append(counters.Int(list)).Max() + 1;
        counters[list] = id;
        return id;
    }

    /// <summary>One odd task or rule must not cost the player his session: what it has done is undone, and the rest goes on.</summary>
    private void Try(string what, Action work)
    {
        var (ownedBefore, pushBefore) = (Owned.DeepClone().AsObject(), Push.DeepClone().AsObject());
        try
        {
            work();
        }
        catch (Exception error)
        {
            (Owned, Push) = (ownedBefore, pushBefore);
            world.Options.Log($"{what} failed and was skipped: {error}");
        }
    }
}
