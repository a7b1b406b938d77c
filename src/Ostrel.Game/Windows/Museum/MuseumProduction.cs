namespace Ostrel.Game.Windows;

/// <summary>The bubble over the museum: the coins that its visitors have left. A tap on it or on the building takes them.</summary>
public sealed class MuseumProduction : BuildingBubble<BuildingModel>
{
    private readonly MuseumModel _museumModel = GameContext.MuseumModel;

    [Component] private Label? lblFirst, lblSecond;
    [Component] private Label lblValue = null!;
    [Component] private Button btnApply = null!;

    private bool _mouseOverBuilding, _mouseOverGUI;

    public bool MouseOver
    {
        get => _mouseOverBuilding || _mouseOverGUI;
        set
        {
            _mouseOverBuilding = value;
            Redraw();
        }
    }

    public void OnMouseOverUI() => SetOverUI(true);

    public void OnMouseOutUI() => SetOverUI(false);

    protected override void Begin(BuildingModel building)
    {
        Follow(building);
        MapListener(_museumModel, MuseumModelEvent.MuseumUpgrade, Redraw);
        MapListener(_museumModel, MuseumModelEvent.ShipsAdded, Redraw);
        MapListener(_museumModel, MuseumModelEvent.ProductionUpdate, Redraw);
        MapTapOn(building, OnBtnApply);
        MapButton(btnApply, OnBtnApply);

        // The city shows a new bubble when the building has coins again, after an upgrade too.
        MapListener(building, BuildingModelStateEvent.StateChanged, _ =>
        {
            if (building.HasProduction)
                Redraw();
            else
                Close();
        });
    }

    protected override void Draw(BuildingModel building)
    {
        View.CurrentState = MouseOver ? "OVER" : "N_OVER";
        View.CurrentState = _museumModel.IsFinished ? "FINISHED" : _museumModel.HasProduction ? "PRODUCT" : "default";
        View.Fill(lblFirst, (long)_museumModel.ProductionAmount, (long)_museumModel.MaxProductAmount);
        if (lblSecond is not null)
            CountdownOf(lblSecond).Start(GameContext.SynchronizedTime.Timestamp + _museumModel.RemainingSeconds);
    }

    private void SetOverUI(bool over)
    {
        _mouseOverGUI = over;
        Redraw();
    }

    private void OnBtnApply()
    {
        if (!_museumModel.HasProduction)
            return;

        // From here on it only floats away: it listens to nothing, and no menu hides it.
        Stop();
        PlayFx(FxKey.CoinsTake);
        View.CurrentState = "N_OVER";
        View.CurrentState = "COLLECTED";
        View.Root!.Visible = true;
        (lblValue.Text, lblValue.Visible) = ("+" + Utils.FormatNumber((long)_museumModel.ProductionAmount), true);
        GameContext.UI.RemoveViewTarget(Id);
        new ClaimMuseumProductionCommand(startNextCycle: true).Execute();
        MapTween(GameContext.UI.AnimateY(Id).OnComplete(Close));
    }
}
