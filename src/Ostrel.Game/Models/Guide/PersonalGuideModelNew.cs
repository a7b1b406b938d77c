using Ostrel.Game.Definitions;
using Ostrel.Game.Foundation;

namespace Ostrel.Game.Models;

/// <summary>The lessons of the player's guide. The server keeps which are done.</summary>
public sealed class PersonalGuideModelNew : ContextEventDispatcher
{
    public int DefId { get; private set; }

    /// <summary>Null when there is nothing to teach.</summary>
    public IReadOnlyList<PersonalTaskNew>? Tasks { get; private set; }

    public void Init(JsonView login)
    {
        var guide = login.Object("personal_guide") ?? default;
        var done = guide.Text("tasks")?.Split(',');
        // Whoever has come this far without a lesson began before there was a guide.
        if (done is null && GameContext.PlayerModel.Level > 1)
            return;
        Begin(guide.Int("guide_id"), id => done?.Contains($"{id}") == true);
    }

    /// <summary>Goes over to the lessons for the player's way of sending ships.</summary>
    /// <returns>False: they are these.</returns>
    public bool FollowShipflow()
    {
        var wanted = PersonalGuideDefinition.IdFor(GameContext.Features.IsEnabled(Feature.NewShipflow));
        if (Tasks is not { } last || wanted == DefId)
            return false;
        Begin(wanted, id => last.Any(task => task.Id == id && task.Done));
        return true;
    }

    public bool IsTaskDone(int id) => Tasks?.FirstOrDefault(task => task.Id == id)?.Done ?? false;

    private void Begin(int defId, Predicate<int> isDone)
    {
        DefId = defId;
        Tasks = GameContext.Definitions.GetDefinition<PersonalGuideDefinition>(ObjectType.PersonalGuide, defId)?.Tasks
            .Select(task => new PersonalTaskNew(task) { Done = isDone(task.Id) })
            .ToList();
    }
}
