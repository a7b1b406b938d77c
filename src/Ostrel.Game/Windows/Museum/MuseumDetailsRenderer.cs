/*
 * Draws one page of the museum's details: a ship model, its name and stars, and a story that opens
 * over it. Begin wires the row and hands the model over, Draw fills in the texts and can run again
 * when they arrive, and End lets the model go. Museum reads IsInfoShown and calls HideInfo to
 * close an open story from outside.
 */
namespace Ostrel.Game.Windows;

/// <summary>One exhibit as a model that the player can turn, and its story.</summary>
public sealed class MuseumDetailsRenderer : Row<MuseumVO>
{
    [Component] private ModelRenderer modelShip = null!;
    [Component] private Label lblShipName = null!;
    [Component] private Button btnOpenInfo = null!, btnHideInfo = null!;
    [Component] private ScrollText lblAbout = null!;
    [Component] private Slider sldAbout = null!;

    private TextSlider _slider = null!;

    public bool IsInfoShown => btnHideInfo.IsShown();

    public void HideInfo() => View.ChangeStateToDefault();

    protected override void Begin(MuseumVO item)
    {
        MapButton(btnOpenInfo, ShowInfo);
        MapButton(btnHideInfo, HideInfo);
        _slider = Own(new TextSlider(lblAbout, sldAbout));
        MapListener(GameContext.UI, UIServiceEvent.ShowView, _ => UpdateModelVisibility());
        // The closing view is passed along because it may still be listed in Views at this point,
        // and would otherwise keep the model hidden.
        MapListener(GameContext.UI, UIServiceEvent.HideView, hidden => UpdateModelVisibility(hidden.Id));
        if (ControlSignal is { } textsArrived)
            MapSignal(textsArrived, Redraw);
        // Museum passes the list itself as context, so that each exhibit fills exactly one page.
        if (Context is ListControl list)
            View.Root!.Width = list.PageWidth;
        modelShip.SetData(item.ShipModel);
        UpdateModelVisibility();
    }

    protected override void Draw(MuseumVO item)
    {
        var marks = new ShopMarks(View);
        marks.ShowDefId(item.DefId);
        marks.ShowNew(item.ShipModel?.Definition);
        lblShipName.Text = item.NameLoc.Localized();
        if (item.ShipModel?.Definition is not { } ship)
            return;
        new Stars(View, gap: 1).ShowShip(ship, item.Level);
        // Until the museum's texts are loaded the story stays empty, and the signal mapped in
        // Begin redraws the row once they are there.
        lblAbout.Text = GameContext.Localization.IsLocaLoaded(LocalizationId.Museum) ? ship.DescLoc.Localized() : "";
        _slider.Update();
    }

    protected override void End(MuseumVO item) => modelShip.SetData(null);

    private void ShowInfo()
    {
        View.CurrentState = "INFO";
        // Repeated after the state change, so that the slider is set for the story as it is now
        // laid out.
        _slider.Update();
    }

    /// <summary>The model is drawn over all windows, so it gives way to any that lies over the museum.</summary>
    private void UpdateModelVisibility(UIView? leaving = null) =>
        modelShip.Visible = modelShip is not Ostrel3DModelRenderer || !GameContext.UI.Views.Any(shown =>
            shown.Layer.LayerType.Id >= UILayerType.Window.Id && shown.Id != leaving && shown.Controller is not Museum);
}
