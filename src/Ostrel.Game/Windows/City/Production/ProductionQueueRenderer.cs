/*
 * Draws one queue place and carries out its buttons, while subclasses settle where gains and hints
 * appear. Draw picks the view state from the place and starts a repeating trigger only for a
 * running batch at index 0; UpdateProgress then moves time, bar and price until the batch is done.
 * The purchase handlers capture the batch or slot before they ask the player, and pass a Price
 * function that looks at the live queue again.
 */
namespace Ostrel.Game.Windows;

/// <summary>One place of a queue, where a batch is hurried or collected, or the place itself is bought. Only the first one counts down.</summary>
public abstract class ProductionQueueRenderer : Row<QueuePlace>
{
    [Component] private Image imgMaterial = null!;
    [Component] private Label lblAmount = null!, lblTime = null!, lblCost = null!;
    [Component] private Button? btnSpeedup, btnCollect, btnBuySlot, btnFree;
    [Component] private Group grpProgress = null!;
    [Component] private Scroller scrProgress = null!;

    protected Image ImgMaterial => imgMaterial;

    /// <summary>Of gains and hints over the row's controls.</summary>
    protected abstract UILayerType HintLayer { get; }

    private static int Now => GameContext.SynchronizedTime.Timestamp;

    /// <summary>At least one gem while any time is left, and the same draw of the formula's spread for the same batch.</summary>
    public static int GetSpeedupCost(ProductionQueueItem batch)
    {
        if (Now >= batch.ProductionEnd)
            return 0;
        var equation = GameContext.Definitions.GetDefinition<EquationDefinition>(ObjectType.Equation, EquationDefinition.SpeedupEquationDefId)!;
        // The ids are joined as text, not added: batch 12, material 3 and player 45 give the seed
        // 12345. If the result is no number the seed is 0.
        var seed = double.TryParse($"{batch.Id}{batch.MaterialId}{GameContext.PlayerModel.Pid}", out var number) ? number : 0;
        // Rounded down, then raised to one: 7.9 costs 7 and 0.4 costs 1. Finished batches have
        // already returned 0 above.
        return Math.Max(1, (int)Math.Floor(BussinessEquation.GetFunctionValue(batch, equation, seed)));
    }

    protected override void Begin(QueuePlace place)
    {
        MapButton(btnSpeedup, OnBtnSpeedUp);
        MapButton(btnCollect, OnBtnCollect);
        MapButton(btnBuySlot, OnBtnBuySlot);
        MapButton(btnFree, () => HintAt(btnFree!, TextHint.FreeSlot));
    }

    protected override void Draw(QueuePlace place)
    {
        // A batch is tested before a sale offer, and counts as finished from the very moment Now
        // equals ProductionEnd.
        View.CurrentState = place switch
        {
            { Batch: { } made } => Now < made.ProductionEnd ? "PRODUCTION" : "COLLECT",
            { ForSale: not null } => "BUY_SLOT",
            _ => "default",
        };
        lblCost.Text = place.ForSale is { } forSale ? Utils.FormatNumber(forSale.GemPrice) : "";
        // Emptied before the early returns, so that a place without a running batch keeps no
        // height from an earlier draw.
        scrProgress.Height = 0;
        if (place.Batch is not { } batch)
            return;
        imgMaterial.Picture.ShowMaterial(batch.MaterialId);
        lblAmount.Text = Utils.FormatNumber(batch.MaterialAmount);
        lblTime.Text = Utils.CreateTimeString(0, batch.Duration);
        // Rows further back keep the full duration as their time and get no trigger.
        if (Index > 0 || Now >= batch.ProductionEnd)
            return;
        MapTrigger(UpdateProgress, 1, repeat: true);
        UpdateProgress();
    }

    /// <summary>The control over which the goods of a hurried batch rise.</summary>
    protected abstract IBaseControl PlaceOfSpeedupGain(Button speedup);

    protected abstract void ShowNoRoom(string hint, Button collect);

    protected void HintAt(IBaseControl control, string code) => TextHint.ShowAt(control, code, HintLayer);

    private void UpdateProgress()
    {
        var batch = Item.Batch!;
        // Kept between 0 and the duration: with start 100 and duration 60, Now 130 gives 30 and
        // half a bar, while 175 gives 60 and a full one.
        var elapsed = Math.Clamp(Now - batch.StartTime, 0, batch.Duration);
        lblTime.Text = Utils.CreateTimeString(elapsed, batch.Duration);
        scrProgress.Height = grpProgress.Height * elapsed / batch.Duration;
        // GetSpeedupCost gives 0 at the end of the batch, but the button still reads at least 1.
        btnSpeedup?.Text = Utils.FormatNumber(Math.Max(1, GetSpeedupCost(batch)));
        if (elapsed == batch.Duration)
            UnmapTrigger(UpdateProgress);
    }

    private void OnBtnSpeedUp()
    {
        // The row may show another batch by the time the player has answered.
        if (Item is not (var factory, { } batch, _))
            return;
        GemPurchase.Ask(GemPurchase.NoMoreWaiting(Material.NameLoc(batch.MaterialId)), "productionQueueSpeedup", Price, gems =>
        {
            // Only the display depends on the row being alive; the command below runs either way,
            // on the batch captured before the question.
            if (IsStarted)
                ShowGain(batch, PlaceOfSpeedupGain(btnSpeedup!));
            new SpeedupProductionQueueCommand(factory.ObjectId, batch, gems).Execute();
        }, sound: FxKey.SpeedUp);

        // Gives 0 once the queue has another batch in production, or none, so the price is never
        // that of a different batch.
        int Price() => GameContext.BuildablesModel.GetProductionQueue(factory.ObjectId)?.GetInProductionItem() == batch ? GetSpeedupCost(batch) : 0;
    }

    private void OnBtnCollect()
    {
        // A place without a batch, or a batch that may not be collected now, ends here without a
        // hint. Lack of room is tested separately below, because it has a text to show.
        if (Item is not (var factory, { } batch, _) || new CollectProductionFromQueueCommand(factory.ObjectId, batch) is not { IsAllowed: true } collect)
            return;
        if (ProductionRules.NoRoomHint(batch) is { } hint)
        {
            PlayFx(FxKey.UiClicked);
            ShowNoRoom(hint, btnCollect!);
            return;
        }
        PlayFx(ProductionRules.TakeSound(batch.MaterialId));
        ShowGain(batch, btnCollect!);
        collect.Execute();
    }

    private void OnBtnBuySlot()
    {
        PlayFx(FxKey.UiClicked);
        if (Item is not (var factory, _, { } slot))
            return;
        GemPurchase.Ask("GEMS_PLACE".Localized(factory.NameLoc.Localized()), "productionQueueNewSlot", Price, _ =>
        {
            new BuyProductionQueueSlotCommand(factory.ObjectId, slot).Execute();
            if (IsStarted)
                HintAt(btnBuySlot!, TextHint.NewSlot);
        });

        // The place for sale stands last in the list from QueuePlace.Of. If the last place offers
        // another slot or is not for sale, or the list is empty, the price is 0.
        int Price() => QueuePlace.Of(factory) is [.., var last] && last.ForSale == slot ? slot.GemPrice : 0;
    }

    private void ShowGain(ProductionQueueItem batch, IBaseControl control) => GameContext.UI.ShowUIViewAtControl(
        new OneResourceChangeData { ObjectType = ObjectType.Material, DefId = batch.MaterialId, Amount = batch.MaterialAmount },
        control,
        UIView.CollectResourceAndXp,
        HintLayer);
}
