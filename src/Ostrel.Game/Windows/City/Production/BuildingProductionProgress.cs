/*
 * Shows the running work of one building as a material, an amount and a countdown. Begin resolves
 * either kind of data to _building and creates _progress, so it must run before Draw. Draw takes
 * the figures from the building or from the batch in production and hands them to Show; a queue
 * with no such batch closes the bubble.
 */
namespace Ostrel.Game.Windows;

/// <summary>Over a factory at work: the time left, and of a queue how many batches are still to finish. Its data is the factory or its queue.</summary>
public sealed class BuildingProductionProgress() : BuildingBubble<object>(new InvisibleOnBuilderAndSpeedup())
{
    private const int AmountGap = 10;

    [Component] private Image? imgMaterial;
    [Component] private Label? lblAmount;
    [Component] private Group? grpProduce;
    [Component] private Label lblQueueWaiting = null!;

    private BuildingModel _building = null!;
    private WorkProgress _progress = null!;

    protected override void Begin(object production)
    {
        var queue = production as ProductionQueue;
        // Data that is no queue must be a BuildingModel, or the cast throws.
        _building = queue is null ? (BuildingModel)production : GameContext.BuildablesModel.GetBuilding(queue.BuildingInstId)!;
        _progress = Own(new WorkProgress(View));
        // A queue passes no state to follow, because Draw itself finds out when its work has
        // ended.
        Follow(_building, queue is null ? BuildingModel.Producing : null);
        MapListener(_building, BuildingModelEvent.SelectionChanged, Redraw);
        foreach (var change in queue is null ? [] : QueuePlace.Changes)
            MapListener(GameContext.BuildablesModel, change, OnQueueChanged);
    }

    protected override void Draw(object production)
    {
        View.CurrentState = _building.IsSelected ? "SELECTED" : "default";
        if (production is not ProductionQueue queue)
        {
            Show(_building.ProductionOutputId, _building.ProductionOutputAmount, _building.ProductionStart, _building.ProductionTime);
        }
        else if (queue.GetInProductionItem() is { } batch)
        {
            View.CurrentState = "QUEUE";
            lblQueueWaiting.Text = UIText.Of(queue.GetItemsWaitingCount());
            Show(batch.MaterialId, batch.MaterialAmount, batch.StartTime, batch.Duration);
        }
        else
        {
            Close();
        }
    }

    private void Show(int materialId, int amount, int start, int duration)
    {
        imgMaterial?.Picture.ShowMaterial(materialId);
        View.Fill(lblAmount, Utils.FormatNumber(amount));
        // Measured after the label is filled, since the width depends on its text: text 34, image
        // 30 and gap 10 make 74. A missing control counts as 0.
        grpProduce?.Width = (lblAmount?.TextWidth ?? 0) + (imgMaterial?.Width ?? 0) + AmountGap;
        _progress.Start(start, duration);
    }

    private void OnQueueChanged(BuildablesModelEvent changed)
    {
        // The event comes from the shared model and may concern other factories only.
        if (changed.Buildings.Contains(_building))
            Redraw();
    }
}
