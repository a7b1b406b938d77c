namespace Ostrel.Game.Commands;

/// <summary>The player prefers the other way of sending ships. It holds at once; the server hears of it for the next login.</summary>
public sealed class SwitchShipFlowCommand(bool enabled) : BaseCommand
{
    protected override void Run()
    {
        Tasks.AddTask(new SwitchShipFlowTask { Enabled = enabled ? 1 : 0 }, triggerUpdate: true);
        ((FeatureModel)GameContext.Features).Switch(Feature.NewShipflow, enabled);
    }
}
