using Ostrel.Game.Foundation;
using Ostrel.Game.Services;
using Ostrel.UI;

namespace Ostrel.Game.UI;

/// <summary>Moves the scene that is shown, except where a window lies over it.</summary>
public sealed class ScreenInteractionService(IStage stage, UIService uiService)
    : UIInteractionService(stage, UIFactory.DpiTolerance)
{
    protected override bool IsBlocked(double x, double y) => uiService.HitTest(x, y);
}
