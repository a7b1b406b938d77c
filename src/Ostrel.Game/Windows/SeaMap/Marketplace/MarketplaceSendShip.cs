/*
 * Drives the older send window of a marketplace, where goods and a trade are chosen in lists and a
 * ship carries the load. The lists write each choice into the errand and ask for a redraw; Draw
 * lets them refresh first, then shows costs, load and profit of the chosen trade. Without a trade
 * only the default state is set. The description panel has its own small cycle: a button opens it,
 * and it listens for clicks on the stage only until it is closed.
 */
namespace Ostrel.Game.Windows;

/// <summary>A marketplace in the older flow. Without a ship it is a list of prices for one unit.</summary>
public sealed class MarketplaceSendShip : BaseSendShip<MarketplaceModel, MarketplaceErrand>
{
    private const int BaseInput = 1;
    private const int FullHold = 0xFFFFFF, HalfEmptyHold = 0xEC3F51, CaptainsHold = 0xF9CF01;

    /// <summary>So that the click which opens the description does not close it too.</summary>
    private const int LeastInfoMilliseconds = 200;

    private static readonly Logger Log = Logger.Of<MarketplaceSendShip>();

    private readonly OpensBuySailors _opensBuySailors;
    private MarketplaceLists _lists = null!;
    private VoyageCosts _costs = null!;
    /// <summary>
    /// Timer reading from when the description opened.
    /// </summary>
    private int _shownInfo;

    [Component] private Label lblTitle = null!;
    [Component] private Label? lblRatio;
    [Component] private IHaveText lblMaterialNumber = null!, lblProfitNumber = null!, lblBonusAmount = null!, lblInfo = null!;
    [Component] private IHaveText? lblMaterial, lblProfit;
    [Component] private IHaveSkin imgMaterial = null!, imgProfit = null!;
    [Component] private Image? imgCaptain, imgIsland;
    [Component] private ListControl lstMaterials = null!, lstProfit = null!;
    [Component] private IBaseControl grpInfo = null!;
    [Component] private Button? btnInfo, btnBack;

    /// <summary>
    /// The lambda reads Errand when the trait asks for it, not during construction.
    /// </summary>
    public MarketplaceSendShip() => _opensBuySailors = AddTrait(new OpensBuySailors(() => Errand, Answer));

    protected override string CaptainState => Errand.Trade is null ? CaptainUse.None.State : base.CaptainState;

    protected override MarketplaceErrand CreateErrand(MarketplaceModel place) => new(place, olderFlow: true);

    protected override void Begin(MarketplaceErrand errand)
    {
        PlayFx(FxKey.MarketplaceOpen);
        lblTitle.Text = Data.NameLoc.Localized();
        imgIsland?.Picture.Show(Thumbnail.MapLocation, Data.Texture);
        _costs = new VoyageCosts(View);
        _lists = Own(new MarketplaceLists(this, errand, lstMaterials, lstProfit, Redraw));
        btnInfo?.Visible = true;
        MapButton(btnInfo, OnBtnInfo);
        MapPanel(() => grpInfo.Visible, CloseInfo);
        MapButton(btnBack, _lists.Back);
    }

    protected override void Draw(MarketplaceErrand errand)
    {
        // Must come before the trade is read, because the refresh inside can drop a trade whose
        // goods have become locked.
        _lists.Show();
        if (errand.Trade is not { } trade)
        {
            View.CurrentState = "default";
            return;
        }
        // The costs are drawn in any case, as they are the subject of the switch. Without a ship
        // their result is passed over for INFO.
        View.CurrentState = _costs.Show(errand, _opensBuySailors) switch
        {
            _ when Ship is null => "INFO",
            Shortage.Both => "MISSING_MATERIAL_SAILOR",
            Shortage.Goods => "MISSING_MATERIAL",
            Shortage.Sailors => "BUY_SAILORS",
            _ => "SEND",
        };
        lblRatio?.Text = $"1:{errand.Ratio}";
        View.Fill(lblBonusAmount, errand.InputKoef);
        lblMaterial?.Text = Material.NameLoc(trade.InputId).Localized();
        imgMaterial.Picture.ShowMaterial(trade.InputId);
        View.Fill(lblMaterialNumber, Utils.FormatNumber(Ship is null ? BaseInput : errand.Load.Total));
        // With a capacity of 50 and an InputKoef of 2 a full hold is 100. Without a ship it is 0,
        // so the load never counts as half empty.
        MarkLoad(errand.Load, fullHold: (Ship?.Capacity ?? 0) * errand.InputKoef);
        View.Fill(lblProfitNumber, Utils.FormatNumber(errand.ProfitOf(trade)));
        // An unknown kind of output ends the drawing here, with the profit number set but its name
        // and picture left as they were.
        if (MarketplaceLists.OutputName(trade) is not { } output)
            return;
        lblProfit?.Text = output;
        imgProfit.Picture.ShowReward(trade.OutputType, trade.OutputId);
    }

    protected override void OnSending() => PlayFx(FxKey.UiClicked);

    private void MarkLoad(Load load, int fullHold)
    {
        // A captain's bonus outranks a hold that is not full, and an own load of 0 gets the colour
        // of a full one.
        lblMaterialNumber.TextColor = load.Bonus >= 1 ? CaptainsHold : load.Own > 0 && load.Own < fullHold ? HalfEmptyHold : FullHold;
        imgCaptain?.Visible = load.Bonus >= 1;
        // Puts the picture's right edge 5 past the start of centred text. With a label at 100, 80
        // wide, text 40 wide and a picture 20 wide, X is 100 + 20 - 20 + 5 = 105, so the picture
        // ends at 125 and the text begins at 120.
        if (lblMaterialNumber is IBaseControl label)
            imgCaptain?.X = label.X + (label.Width - lblMaterialNumber.TextWidth) / 2 - imgCaptain.Width + 5;
    }

    private void OnBtnInfo()
    {
        if (Errand.Trade is not { } trade)
            return;
        Log.Debug("Show info.");
        PlayFx(FxKey.UiClicked);
        grpInfo.Visible = true;
        lblInfo.Text = trade.DescLoc.Localized();
        _shownInfo = SynchronizedTime.GetTimer();
        MapSignal(GameContext.UIFramework.OnMouseClick, OnClickedOnStage);
    }

    private void OnClickedOnStage(double x, double y)
    {
        // A click 150 ms after opening is ignored; from 200 ms on it closes the panel.
        if (SynchronizedTime.GetTimer() - _shownInfo >= LeastInfoMilliseconds)
            CloseInfo();
    }

    private void CloseInfo()
    {
        Log.Debug("Close info.");
        PlayFx(FxKey.UiClose);
        grpInfo.Visible = false;
        // Otherwise later clicks on the stage would go on closing a panel that is already hidden,
        // with its sound.
        UnmapSignal(GameContext.UIFramework.OnMouseClick, OnClickedOnStage);
    }
}
