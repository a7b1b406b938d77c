namespace Ostrel.Game.Windows;

/// <summary>Whatever shows a task: its text, its picture, and a small picture in front of that.</summary>
public interface IQuestTaskRenderer
{
    Image ImgBackRef { get; }

    Image ImgFrontRef { get; }

    /// <param name="mainPart">The task.</param>
    /// <param name="extPart">What follows it, if anything.</param>
    void SetText(string mainPart, string? extPart);

    /// <summary>The rarity of the captain whom the task asks for, as a number.</summary>
    void SetState(string name);
}
