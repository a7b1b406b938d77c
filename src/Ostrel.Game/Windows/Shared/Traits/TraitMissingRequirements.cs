using Ostrel.Game.Foundation;
using Ostrel.Game.UI;
using Ostrel.UI;

namespace Ostrel.Game.Windows;

/// <summary>A press on the grey button of a window that sends ships says what is missing: goods, or a ship at all.</summary>
public sealed class TraitMissingRequirements : BaseViewController
{
    [Component] private Button? btnSendDisabled;

    public override void Start()
    {
        base.Start();
        if (btnSendDisabled is not null)
            MapSignal(btnSendDisabled.OnMouseUp, Explain);
    }

    public void Explain() => GameContext.UI.Show(
        UIView.TextHint,
        UILayerType.TooltipLayer,
        new TextHintData(GameContext.VesselsModel.GetSendShipData() is null ? "SEND_SHIP_FIRST" : "MUI005"),
        ViewBounds);
}
