/*
 * Queues the server's items in Begin and shows them screen by screen, each close by the player
 * leading to the next until the queue is empty. Items leave the queue only through TakeNextItem,
 * which also runs the claim command of those marked for it, so an item is claimed once.
 * ShowNextItem chooses the view state by the kind of item, and OnClosing empties what is left so
 * that unseen presents are still claimed.
 */
namespace Ostrel.Game.Windows;

/// <summary>
/// Presents and messages of the server, one at a time; goods that come with the same words, together and added up. A present is booked
/// as it comes on screen.
/// </summary>
public sealed class PushItem : Window<IReadOnlyList<PushItemData>>
{
    private const int LayoutColor = -1;

    /// <summary>So many goods stand side by side.</summary>
    private const int MostTogether = 3;

    private readonly Queue<PushItemData> _items = [];

    [Component] private Label lblTitle = null!, lblSubtitle = null!, lblText = null!, lblAmountOrName = null!, lblName = null!;
    [Component] private Label lblSailors = null!, lblCapacity = null!, lblSlotUsage = null!;
    [Component] private BoundsImage imgReward = null!;
    [Component] private ListControl lstItems = null!;

    public PushItem() => AddTrait(KeyboardTrait.CloseStatic("btnOk").SetCloseMethod(HandleClose));

    protected override void Begin(IReadOnlyList<PushItemData> items)
    {
        foreach (var item in items)
            _items.Enqueue(item);
        // An empty list closes the window here, before the sound and before ShowNextItem, which
        // would fail on an empty queue.
        if (_items.Count == 0)
        {
            Close();
            return;
        }
        PlayFx(FxKey.UiOpen);
        ShowNextItem();
    }

    /// <summary>Somebody else may close the window before the player has seen everything.</summary>
    protected override void OnClosing()
    {
        while (_items.Count > 0)
            TakeNextItem();
    }

    /// <summary>
    /// Captains and ships are left out because each gets a screen of its own and cannot be added up
    /// with others.
    /// </summary>
    private static bool AreGoods(PushItemData item) => item.IsPresent && item.ObjectType != ObjectType.Captain && item.ObjectType != ObjectType.Ship;

    private PushItemData TakeNextItem()
    {
        var item = _items.Dequeue();
        if (item.Claim)
            new PushItemClaimCommand(item).Execute();
        return item;
    }

    private void ShowNextItem()
    {
        var item = TakeNextItem();
        List<PushItemData> together = [item];
        // Peeks before it takes, so an item that does not fit stays queued and unclaimed. The
        // limit counts different pairs of type and DefId, not items: with A, B, A, C, D waiting
        // under the same words, the second A needs no new place, so A, B, A, C go together and D
        // opens the next screen.
        while (AreGoods(item) && _items.TryPeek(out var next) && AreGoods(next) && next.Words == item.Words
            && together.Append(next).DistinctBy(static one => (one.ObjectType, one.DefId)).Count() <= MostTogether)
        {
            together.Add(TakeNextItem());
        }
        // Reset for each item, because ShowCaptain gives this label the captain's own colour,
        // which would otherwise stay for whatever follows.
        lblAmountOrName.TextColor = LayoutColor;
        if (!item.IsPresent)
            View.CurrentState = item.ObjectType == ObjectType.CmMessage ? "default" : "GIFT";
        else if (item.ObjectType == ObjectType.Captain)
            ShowCaptain(item, GameContext.Definitions.GetDefinition<CaptainDefinition>(ObjectType.Captain, item.DefId)!);
        else if (item.ObjectType == ObjectType.Ship)
            ShowShip(item, GameContext.Definitions.GetDefinition<ShipDefinition>(ObjectType.Ship, item.DefId)!);
        else
            ShowGoods(together);
        View.Fill(lblTitle, item.TitleLoc.Localized());
        View.Fill(lblSubtitle, item.SubtitleLoc.Localized());
        View.Fill(lblText, item.FlavourLoc.Localized());
    }

    private void ShowThing(IReward item, string state, string amountOrName)
    {
        View.CurrentState = state;
        lblAmountOrName.Text = amountOrName;
        lblName.Text = RewardName.Of(item);
        imgReward.Picture.ShowReward(item);
    }

    private void ShowGoods(List<PushItemData> together)
    {
        var sum = new TreasureHuntQuestRewardSum<TreasureHuntQuestReward>();
        sum.Add(together);
        var goods = sum.Sum();
        // The entries are counted after adding up, so several presents of one kind can still use
        // the screen for a single thing, with their total.
        if (goods is [var one])
        {
            ShowThing(one, "MATERIAL", Utils.FormatNumber(one.Amount));
            return;
        }
        View.CurrentState = "GOODS";
        lstItems.Show<RewardRenderer>(goods);
    }

    private void ShowCaptain(PushItemData item, CaptainDefinition captain)
    {
        ShowThing(item, "CAPTAIN", captain.NameLoc.Localized());
        lblAmountOrName.TextColor = CaptainUtil.GetCaptainColor(captain);
        new CaptainBonusView(View).Show(captain);
    }

    private void ShowShip(PushItemData item, ShipDefinition ship)
    {
        ShowThing(item, "SHIP", ship.NameLoc.Localized());
        // Sailors and capacity are worked out for the ship's start level and the player level that
        // the item carries.
        lblSailors.Text = Utils.FormatNumber(ship.GetSailors(ship.StartLevel, item.PlayerLevel, GameContext.PlayerFigures));
        lblCapacity.Text = Utils.FormatNumber(ship.GetCapacity(ship.StartLevel, item.PlayerLevel, GameContext.PlayerFigures));
        lblSlotUsage.Text = UIText.Of(ship.SlotUsage);
    }

    private void HandleClose()
    {
        // The item on screen has already left the queue, so a count of zero means that the player
        // has just seen the last one.
        PlayFx(_items.Count == 0 ? FxKey.UiClose : FxKey.UiClicked);
        if (_items.Count == 0)
            Close();
        else
            ShowNextItem();
    }
}
