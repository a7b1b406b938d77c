namespace Ostrel.Game.Windows;

/// <summary>The pilot introduces a running event that names this lesson.</summary>
public sealed class IntroSpeechControllerNew(PersonalTaskNew task) : PersonalTaskControllerNew(task)
{
    public override bool IsStartable() => CityIsFree && GameContext.EventsModel.GetActiveEvents().Exists(running => running.GuideTaskId == GuideTaskId);

    protected override Task Run() => Step();
}
