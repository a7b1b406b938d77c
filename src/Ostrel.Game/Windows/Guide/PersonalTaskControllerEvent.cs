namespace Ostrel.Game.Windows;

public sealed class PersonalTaskControllerEvent(EventType<PersonalTaskControllerEvent> type) : ContextEvent(type.Name)
{
    /// <summary>The lesson has left the screen, finished or not.</summary>
    public static readonly EventType<PersonalTaskControllerEvent> FinishedTask = new("PersonalTaskControllerEvent.FINISHED_TASK");
}
