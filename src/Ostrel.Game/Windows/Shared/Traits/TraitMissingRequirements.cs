namespace Ostrel.Game.Windows;

/// <summary>A press on the grey button of a window that sends ships says what is missing, such as room for what she brings. It leads to missing goods, and to the ships while none is chosen.</summary>
public sealed class TraitMissingRequirements(Func<Errand> errand) : BaseViewController
{
    [Component] private Button? btnSendDisabled;

    public override void Start()
    {
        base.Start();
        MapButton(btnSendDisabled, Explain);
    }

    public void Explain()
    {
        if (errand().Ship is null)
        {
            ChooseShip();
            return;
        }
        var reason = MiniFleetController.ObstacleTo(errand()) ?? (VoyageCosts.ShortageOf(errand()) == Shortage.None ? "SEND_WHICH_WISH" : "MUI005");
        if (reason == TextHint.MissingMaterial)
            MaterialSource.Explain(errand().Costs.MaterialId);
        else
            GameContext.UI.Show(UIView.TextHint, UILayerType.TooltipLayer, new TextHintData(reason), ViewBounds);
    }

    /// <summary>A window that covers the list gives way to it.</summary>
    private void ChooseShip()
    {
        errand().KeepChoice();
        if (GameContext.UI.IsModal(Id))
            GameContext.UI.Hide(Id);
        FleetWindows.ShowFleetOverview(errand().Location);
    }
}
