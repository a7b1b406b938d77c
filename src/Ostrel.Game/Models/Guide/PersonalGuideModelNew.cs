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
        DefId = guide.Int("guide_id");
        Tasks = GameContext.Definitions.GetDefinition<PersonalGuideDefinition>(ObjectType.PersonalGuide, DefId)?.Tasks
            .Select(task => new PersonalTaskNew(task) { Done = done?.Contains($"{task.Id}") == true })
            .ToList();
    }

    public bool IsTaskDone(int id) => Tasks?.FirstOrDefault(task => task.Id == id)?.Done ?? false;
}
