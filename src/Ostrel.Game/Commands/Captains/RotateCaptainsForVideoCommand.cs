namespace Ostrel.Game.Commands;

/// <summary>A watched video brings other captains into the older tavern before their time.</summary>
public sealed class RotateCaptainsForVideoCommand : BaseCommand
{
    protected override void Run()
    {
        GameContext.CaptainsModel.UpdateRotate(fromVideoReward: true);
        GameContext.CaptainsModel.UpdateRotatedCaptains();
    }
}
