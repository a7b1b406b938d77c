namespace Ostrel.Game.Models;

/// <summary>One lesson of the guide.</summary>
public sealed class PersonalTaskNew(PersonalTaskDefinition definition)
{
    public int Id => definition.Id;

    public string? Type => definition.Type;

    /// <summary>The lesson that must come first; 0 for none.</summary>
    public int RequiredTaskId => definition.ReqTaskId;

    public PersonalTaskSpeechDefinition? Reminder => definition.Reminder;

    public bool Done { get; set; }

    /// <summary>Null past the last one.</summary>
    public PersonalTaskSpeechDefinition? GetSpeech(int index) => definition.Speeches.ElementAtOrDefault(index);
}
