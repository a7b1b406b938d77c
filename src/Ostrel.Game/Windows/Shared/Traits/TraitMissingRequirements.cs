using Ostrel.Game.Commands;
using Ostrel.Game.Foundation;
using Ostrel.Game.UI;
using Ostrel.UI;

namespace Ostrel.Game.Windows;

/// <summary>A press on the grey button of a window that sends ships says what is missing: a ship, or room for what she brings. It leads to missing goods.</summary>
public sealed class TraitMissingRequirements(Func<Errand> errand) : BaseViewController
{
    [Component] private Button? btnSendDisabled;

    public override void Start()
    {
        base.Start();
        if (btnSendDisabled is not null)
            MapSignal(btnSendDisabled.OnMouseUp, Explain);
    }

    public void Explain()
    {
        var reason = errand().Ship is null ? "SEND_SHIP_FIRST" : MiniFleetController.ObstacleTo(errand()) ?? "MUI005";
        if (reason == TextHint.MissingMaterial)
            MaterialSource.Explain(errand().Costs.MaterialId);
        else
            GameContext.UI.Show(UIView.TextHint, UILayerType.TooltipLayer, new TextHintData(reason), ViewBounds);
    }
}
