namespace Ostrel.Game.Windows;

/// <summary>What a recruitment slot gave. It is booked, and paid, the moment it is shown.</summary>
public sealed class ShardChestOpened : Window<CaptainGachaSlot>
{
    /// <summary>The player need not wait longer for a draw that does not come.</summary>
    private const double PatienceSeconds = 10;

    [Component] private Label lblTitle = null!;
    [Component] private Image imgChest = null!;
    [Component] private ListControl lstItems = null!;
    [Component] private Button btnCollect = null!;

    private KeyboardTrait? _trait;
    private bool _cmdExecuted;

    protected override void Begin(CaptainGachaSlot slot)
    {
        lblTitle.Text = slot.Def.NameLoc.Localized();
        View.CurrentState = HasShards(slot) ? "CHEST_OFFER" : "TOKEN_OFFER";
        btnCollect.Visible = false;
        MapButton(btnCollect, Close);
        MapTrigger(AllowClosing, PatienceSeconds);
        MapListener(GameContext.CaptainsNewModel, CaptainsNewModelEvent.GachaSlotsUpdated, Redraw);
    }

    protected override void Draw(CaptainGachaSlot slot)
    {
        if (_cmdExecuted)
            return;
        View.CurrentState = slot.IsLoading ? "LOADING" : "default";
        SlotContents.ShowPicture(imgChest.Picture, slot, isOpen: !slot.IsLoading);
        if (slot.IsLoading)
            return;
        // The price was checked when the chest was opened, which may be a while ago.
        if (!SlotRules.CanTake(slot))
        {
            Close();
            return;
        }

        if (HasShards(slot))
            lstItems.Show<ShardChestRenderer>(TavernGachaUIData.GetData(slot).OrderBy(static line => line.Type != TavernGachaUIData.Shard).Select(ShardChestLine.Of));
        else
            lstItems.Show<TokenOfferRenderer>(slot.GetRewards(GameContext.PlayerModel.Level));
        View.CurrentState = UIText.Of(lstItems.DataProvider!.Length);
        AllowClosing();
        _cmdExecuted = true;
        new BuyCaptainShardCommand(slot).Execute();
    }

    protected override void OnClosing() => new CollectPaidSlotsCommand().Execute();

    private static bool HasShards(CaptainGachaSlot slot) => slot.IsChest || slot.IsShard;

    private void AllowClosing()
    {
        btnCollect.Visible = true;
        _trait ??= AddTrait(KeyboardTrait.CloseStatic());
    }
}
