using System.Text.Json;
using Ostrel.Game.Definitions;
using Ostrel.Game.Foundation;

namespace Ostrel.Game.Models;

/// <summary>The lessons of the player's guide. The server keeps which are done, the game which the player has put off.</summary>
public sealed class PersonalGuideModelNew : ContextEventDispatcher, ISavedModel
{
    private readonly SavedList _putOff = new("put_off_lesson");

    /// <summary>Also lessons that only the other way of sending ships has: the player may go back to it.</summary>
    private readonly HashSet<int> _done = [];

    public int DefId { get; private set; }

    /// <summary>Null when there is nothing to teach.</summary>
    public IReadOnlyList<PersonalTaskNew>? Tasks { get; private set; }

    public void Init(JsonView login)
    {
        var guide = login.Object("personal_guide") ?? default;
        var done = guide.Text("tasks");
        // Whoever has come this far without a lesson began before there was a guide.
        if (done is null && GameContext.PlayerModel.Level > 1)
            return;
        _done.UnionWith(Definition.GetValueIntArray(done));
        Begin(guide.Int("guide_id"));
        _putOff.Read(login, ReadPause);
    }

    public void Write(Utf8JsonWriter json)
    {
        using var list = _putOff.Write(json);
        for (var i = 0; i < Tasks?.Count; i++)
        {
            if (Tasks[i] is not { Done: false, Pause: > 0 } task)
                continue;
            json.WriteStartObject();
            json.WriteNumber("id", task.Id);
            json.WriteNumber("until", task.PutOffUntil);
            json.WriteNumber("pause", task.Pause);
            json.WriteEndObject();
        }
    }

    /// <summary>Goes over to the lessons for the player's way of sending ships.</summary>
    /// <returns>False: they are these.</returns>
    public bool FollowShipflow()
    {
        var wanted = PersonalGuideDefinition.IdFor(GameContext.Features.IsEnabled(Feature.NewShipflow));
        if (Tasks is not { } last || wanted == DefId)
            return false;
        _done.ExceptWith(last.Select(static task => task.Id));
        _done.UnionWith(last.Where(static task => task.Done).Select(static task => task.Id));
        Begin(wanted);
        foreach (var task in last)
            Find(task.Id)?.Rest(task.PutOffUntil, task.Pause);
        return true;
    }

    public bool IsTaskDone(int id) => Find(id)?.Done ?? false;

    private PersonalTaskNew? Find(int id) => Tasks?.FirstOrDefault(task => task.Id == id);

    private bool ReadPause(JsonView row)
    {
        // A lesson that is no longer taught has nothing to wait for.
        Find(row.Int("id"))?.Rest(row.Int("until"), row.Int("pause"));
        return true;
    }

    private void Begin(int defId)
    {
        DefId = defId;
        Tasks = GameContext.Definitions.GetDefinition<PersonalGuideDefinition>(ObjectType.PersonalGuide, defId)?.Tasks
            .Select(task => new PersonalTaskNew(task) { Done = _done.Contains(task.Id) })
            .ToList();
    }
}
