namespace Ostrel.Game.Windows;

/// <summary>Bobs over goods that are ready, and floats away when they are taken. Its data is the factory or its queue.</summary>
public sealed class BuildingProductionFinished : BuildingBubble<object>
{
    private const int TweenOffsetY = 40;
    private const double BobSeconds = 1.2;

    /// <summary>A queue works on while its goods wait, so their bubble stands above that of the work: by this share of its height.</summary>
    private const double LiftOverProgress = 0.35;

    [Component] private Group grpInner = null!;
    [Component] private IHaveText lblValue = null!;
    [Component] private Image imgMaterial = null!;
    [Component] private Button btnApply = null!;

    private BuildingModel _building = null!;
    private ProductionQueueItem? _queueItem;
    private GTweenStep? _upDownTween;
    private bool _isCollected;

    public Button BtnApply => btnApply;

    private int MaterialId => _queueItem?.MaterialId ?? _building.ProductionOutputId;

    private CityCommand Collect =>
        _queueItem is null ? new FinishBuildingProductionCommand(_building) : new CollectProductionFromQueueCommand(_building.ObjectId, _queueItem);

    protected override void Begin(object production)
    {
        var queue = production as ProductionQueue;
        _building = queue is null ? (BuildingModel)production : GameContext.BuildablesModel.GetBuilding(queue.BuildingInstId)!;
        _queueItem = queue?.GetCollectableItem();
        lblValue.Text = "+" + Utils.FormatNumber(_queueItem?.MaterialAmount ?? _building.ProductionOutputAmount);
        imgMaterial.Picture.ShowMaterial(MaterialId);
        Follow(_building);
        MapButton(btnApply, () => CollectProduction(clickedAtBuilding: false));
        foreach (var change in QueuePlace.Changes)
            MapListener(GameContext.BuildablesModel, change, Redraw);
        MapListener(_building, BuildingModelStateEvent.StateChanged, Redraw);

        // A tap on a factory with a queue opens its menu.
        if (_building.Type != BuildingType.RecipeFactory)
            MapTapOn(_building, () => CollectProduction(clickedAtBuilding: true));
        _upDownTween = MapTween(GTween.Create(grpInner)).Id(nameof(grpInner))
            .MoveY(grpInner.Y + TweenOffsetY, BobSeconds, GQuad.EaseIn)
            .Then().MoveY(grpInner.Y, BobSeconds, GQuad.EaseOut).Goto(nameof(grpInner), int.MaxValue);
    }

    protected override void Draw(object production)
    {
        if (_isCollected)
            return;
        // The goods were taken some other way, as in the factory's menu.
        if (!Collect.IsAllowed)
        {
            Close();
            return;
        }
        var isLifted = (production as ProductionQueue)?.GetInProductionItem() is not null;
        Id.ViewRelativeY = UIView.BuildingProductionFinished.ViewRelativeY + (isLifted ? LiftOverProgress : 0);
        GameContext.UI.UpdatePosition(Id);
    }

    private void CollectProduction(bool clickedAtBuilding)
    {
        if (_isCollected)
            return;
        if (_queueItem is not null && ProductionRules.NoRoomHint(_queueItem) is { } hint)
        {
            PlayFx(FxKey.UiClicked);
            TextHint.ShowAt(_building.Bounds, UILayerType.BuildingMenuLayer, hint);
            return;
        }
        _isCollected = true;
        btnApply.Enabled = false;
        RemoveTrait(GivesWay);
        GTween.Abort(_upDownTween);
        GameContext.UI.RemoveViewTarget(Id);
        PlayFx(ProductionRules.TakeSound(MaterialId));
        Collect.Execute();

        // A new player is led straight to the next production.
        if (!clickedAtBuilding && BuildingWindows.PlayerIsNew)
            GameContext.Control.City?.HandleUp(_building);
        MapTween(GameContext.UI.AnimateY(Id)).OnComplete(Close);
    }
}
