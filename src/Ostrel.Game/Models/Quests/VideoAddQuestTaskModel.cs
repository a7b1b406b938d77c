namespace Ostrel.Game.Models;

/// <summary>A watched video, which counts as one finished task of its quest whatever the server lists.</summary>
public sealed class VideoAddQuestTaskModel() : QuestTaskModel(ProgressTypes.Videoadd)
{
    public override void SetIsFinished(bool value, bool dispatch = true)
    {
    }
}
