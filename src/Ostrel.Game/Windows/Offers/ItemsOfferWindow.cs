/*
 * Sells chests from a visiting ship and explains what they may hold. Begin wires the window once,
 * and Draw sets price, button and list again after a purchase, a new level or the end of the
 * countdown. A click on a card reaches OnControlSignal and opens the info panel, and a click on
 * the button leads through OnBtnBuy to OpenChest, directly or by way of a gem purchase. The two
 * classes at the end choose the row type and the views given to ToggleVisibilityOnUI.
 */
namespace Ostrel.Game.Windows;

/// <summary>The chest of a visiting ship: what it may hold, and the button that opens one, free at first and then for gems.</summary>
public abstract class ItemsOfferWindow<TRow> : Window<ItemsOfferCargoModel>
    where TRow : ItemsOfferRenderer, new()
{
    private readonly UISignal1<object?> _controlSignal = new();

    [Component] private Label lblTitle = null!, lblSpoiler = null!, lblCostAmount = null!, lblCountdown = null!, lblChance = null!;
    [Component] private Image imgChest = null!;
    [Component] private Button btnBuy = null!;
    [Component] private ListControl lstRewards = null!;
    [Component] private Group grpInfo = null!;

    /// <summary>The click that opens the panel must not close it too.</summary>
    private bool _infoWasSet;

    protected ItemsOfferWindow(params IReadOnlyList<UIView> hiddenBy)
    {
        AddTrait(KeyboardTrait.CloseStatic());
        AddTrait(new ToggleVisibilityOnUI(hiddenBy));
    }

    /// <summary>
    /// Checked when drawing and again on the click, as time may run out in between. The end time
    /// itself no longer counts as open for sale.
    /// </summary>
    private bool IsForSale => Data is { Interactable: true, Depleted: false } && GameContext.SynchronizedTime.Timestamp < Data.EndTime;

    protected override void Begin(ItemsOfferCargoModel cargo)
    {
        PlayFx(FxKey.ChestDestinationOpen);
        lblTitle.Text = cargo.NameLoc.Localized();
        View.Fill(lblSpoiler, cargo.SpoilerLoc.Localized());
        imgChest.Picture.ShowChest(cargo.Chest, isOpen: false);
        Own(new Countdown(time => lblCountdown.Write("SPMO002".Localized(), time))).Start(cargo.EndTime, onOver: Redraw, CountdownStyle.Clock);
        lstRewards.ControlSignal = _controlSignal;
        lstRewards.RendererContext = cargo.PlayerLevel;

        MapSignal(_controlSignal, OnControlSignal);
        // The panel is handled on the next tick, so that a card clicked now can first set
        // _infoWasSet. The panel then stays, and the click after that finds the flag cleared and
        // closes it.
        MapSignal(GameContext.UIFramework.OnMouseClick, (_, _) => MapTicker(UpdateInfo));
        MapListener(GameContext.PlayerModel, PlayerModelEvent.LevelChanged, Redraw);
        MapButton(btnBuy, OnBtnBuy);
        MapRefusal(btnBuy, () => TextHint.ShowAt(btnBuy, TextHint.ShipSailingAway));
        MapPanel(() => grpInfo.Visible, () => grpInfo.Visible = false);
    }

    protected override void Draw(ItemsOfferCargoModel cargo)
    {
        View.CurrentState = cargo.IsForFree ? "FOR_FREE" : "default";
        lblCostAmount.Text = Utils.FormatNumber(cargo.GemPrice);
        btnBuy.Enabled = IsForSale;
        lstRewards.Show<TRow>(PossibleRewardView.SortByType(cargo.GeneratePossibleRewards()));
    }

    private void OnControlSignal(object? message)
    {
        if (message is not ItemsOfferRewardDefinition reward)
            return;
        new PossibleRewardView(View).Show(reward, Data.PlayerLevel, inPanel: true);
        // A chance of 0.256 shows as 26. Math.Round takes halves to the even number, so 0.125
        // shows as 12.
        View.Fill(lblChance, Math.Round(100 * Data.ChanceOf(reward)));
        grpInfo.Visible = _infoWasSet = true;
    }

    /// <summary>After a click, when its button has had it.</summary>
    private void UpdateInfo(double elapsed)
    {
        // Unmapped at once, so that it runs one time for a click and not on every tick.
        UnmapTicker(UpdateInfo);
        grpInfo.Visible = _infoWasSet;
        _infoWasSet = false;
    }

    private void OnBtnBuy()
    {
        // A click puts an open panel away, and buys nothing.
        if (grpInfo.Visible || !IsForSale)
            return;
        if (Data.IsForFree)
            OpenChest();
        else
            GemPurchase.Ask(Data.NameLoc.Localized(), Id.ModelName, () => IsForSale ? Data.GemPrice : 0, _ => OpenChest());
    }

    private void OpenChest()
    {
        PlayFx(FxKey.UiClicked);
        var rewards = Data.GenerateRewards();
        // Ships come first, then captains, then the rest, and equals keep their order: material,
        // captain, ship becomes ship, captain, material. Only the display is sorted, as the
        // command gets the rewards as they were generated.
        var shown = rewards.OrderBy(static reward => reward.ObjectType == ObjectType.Ship ? 0 : reward.ObjectType == ObjectType.Captain ? 1 : 2);
        // Shown before the command runs, so that the new window is already listening to the
        // delivery when the answer comes.
        GameContext.UI.Show(
            UIView.ItemsOfferOpened, UILayerType.Window, new OpenedItemsOffer(Data, [.. shown], new ItemsOfferDelivery(rewards)));
        new BuyItemsOfferCommand(Data, rewards).Execute();
        if (Data.Depleted)
            Close();
        Redraw();
    }
}

public sealed class ItemsOfferMobile() : ItemsOfferWindow<ItemsOfferMobileRenderer>(UIView.ItemsOfferOpened);

public sealed class ItemsOffer() : ItemsOfferWindow<ItemsOfferRenderer>(UIView.ItemsOfferSpoiler, UIView.ItemsOfferOpened);
