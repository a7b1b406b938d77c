namespace Ostrel.Game.Models;

/// <summary>The lessons of the player's guide. The server keeps which are done.</summary>
public sealed class PersonalGuideModelNew : ContextEventDispatcher
{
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
        return true;
    }

    public bool IsTaskDone(int id) => Tasks?.FirstOrDefault(task => task.Id == id)?.Done ?? false;

    private void Begin(int defId)
    {
        DefId = defId;
        Tasks = GameContext.Definitions.GetDefinition<PersonalGuideDefinition>(ObjectType.PersonalGuide, defId)?.Tasks
            .Select(task => new PersonalTaskNew(task) { Done = _done.Contains(task.Id) })
            .ToList();
    }
}
