using Ostrel.Game.Foundation;
using Ostrel.Game.Services;

namespace Ostrel.Game.UI;

/// <summary>Moves the scene that is shown, except where a window lies over it.</summary>
public sealed class ScreenInteractionService(IStage stage, double dragTolerance, UIService uiService)
    : UIInteractionService(stage, dragTolerance)
{
    protected override bool IsBlocked(double x, double y) => uiService.HitTest(x, y);
}
