using Ostrel.Game.Definitions;

namespace Ostrel.Game.Models;

/// <summary>One lesson of the guide.</summary>
public sealed class PersonalTaskNew(PersonalTaskDefinition definition)
{
    // In seconds.
    private const int ShortestPause = 60;
    private const int LongestPause = 600;

    public int Id => definition.Id;

    public string? Type => definition.Type;

    /// <summary>The lesson that must come first; 0 for none.</summary>
    public int RequiredTaskId => definition.ReqTaskId;

    public PersonalTaskSpeechDefinition? Reminder => definition.Reminder;

    public bool Done { get; set; }

    /// <summary>The player wants to be left alone with it until then.</summary>
    public int PutOffUntil { get; private set; }

    /// <summary>How long the last pause was; 0 before the first.</summary>
    public int Pause { get; private set; }

    /// <summary>Null past the last one.</summary>
    public PersonalTaskSpeechDefinition? GetSpeech(int index) => definition.Speeches.ElementAtOrDefault(index);

    /// <param name="isSentAway">Else the player was only busy with something else. The first time he is asked again soon, and each time later.</param>
    public void PutOff(int now, bool isSentAway)
    {
        var pause = isSentAway ? LongestPause : Math.Clamp(2 * Pause, ShortestPause, LongestPause);
        Rest(now + pause, pause);
    }

    public void Rest(int until, int pause) => (PutOffUntil, Pause) = (until, pause);
}
