/*
 * Shows stock, goods under way and goods in production for one chosen material out of those the
 * window was opened with. Begin fills up to three toggle buttons once and chooses the first. Draw
 * then works for the chosen one; it runs again on a new choice and on a repeating timer, so the
 * counts keep up. It also stores the source that GoTo visits, so that label and button agree.
 */
namespace Ostrel.Game.Windows;

/// <summary>
/// How much there is of a material that the player wants, how much is coming, and the way to more of it. Of several he sees all at once,
/// and chooses one after the other. An amount of 0 is not told.
/// </summary>
public sealed class BoardContractsRequirementsInfoController : Window<IReadOnlyList<PriceData>>
{
    [Component] private Label lblName = null!, lblOwnAmount = null!, lblInProdAmount = null!, lblEnRoute = null!, lblMoreHere = null!, lblGoTo = null!;
    [Component] private Label lblGoods1 = null!, lblGoods2 = null!, lblGoods3 = null!;
    [Component] private Image imgWay = null!, imgRequirement = null!, imgGoods1 = null!, imgGoods2 = null!, imgGoods3 = null!;
    [Component] private Button btnGoTo = null!;
    [Component] private ToggleButton btnGoods1 = null!, btnGoods2 = null!, btnGoods3 = null!;

    private ToggleGroup _goods = null!;
    private MaterialSource? _source;

    public BoardContractsRequirementsInfoController() => AddTrait(KeyboardTrait.CloseStatic());

    protected override void Begin(IReadOnlyList<PriceData> missing)
    {
        View.SetSwitch("SEVERAL", missing.Count > 1);
        ShowGoods(0, btnGoods1, imgGoods1, lblGoods1);
        ShowGoods(1, btnGoods2, imgGoods2, lblGoods2);
        ShowGoods(2, btnGoods3, imgGoods3, lblGoods3);
        _goods = Own(ToggleGroup.Of(btnGoods1, btnGoods2, btnGoods3));
        // Set before the signal is mapped, so this first choice triggers no Redraw through it.
        _goods.Index = 0;
        MapSignal(_goods.OnSelectedIndexChanged, _ => Redraw());
        MapButton(btnGoTo, GoTo);
        MapTrigger(Redraw, 1, repeat: true);
    }

    protected override void Draw(IReadOnlyList<PriceData> missing)
    {
        // The list must not be empty, since an entry is read even when the toggle buttons are
        // hidden.
        var (wanted, city) = (missing[_goods.Index], GameContext.BuildablesModel);
        var material = wanted.DefId;
        var enRoute = GameContext.VesselsModel.CountCommoditiesOnTheWay(material);
        var inProduction = city.CommoditesCountInProduction(material) + city.CommoditesCountInProductionQueues(material);
        // Goods both under way and in production get the default state, and so does neither.
        View.CurrentState = (enRoute > 0, inProduction > 0) switch
        {
            (true, false) => "EN_ROUTE",
            (false, true) => "IN_PRODUCTION",
            _ => "default",
        };
        imgRequirement.Picture.ShowMaterial(material);
        lblName.Text = Material.NameLoc(material).Localized();
        lblOwnAmount.Text = StockOf(wanted);
        lblEnRoute.Text = Utils.FormatNumber(enRoute);
        lblInProdAmount.Text = Utils.FormatNumber(inProduction);
        // An empty list of sources leaves null: the button then reads DLG_OK, the way image is
        // hidden and GoTo only closes the window.
        _source = MaterialSource.Of(material) is [var nearest, ..] ? nearest : null;
        lblMoreHere.Text = (_source?.WayLoc ?? Material.DescLoc(material)).Localized();
        imgWay.Visible = _source is not null;
        lblGoTo.Text = (_source is null ? "DLG_OK" : _source.NameLoc).Localized();
    }

    private static string StockOf(PriceData wanted)
    {
        // Rounded down, so 9.9 of 10 wanted reads 9/10 and does not look like enough.
        var owned = Utils.FormatNumber(Math.Floor(GameContext.MaterialModel.GetAmount(wanted.DefId)));
        return wanted.Amount > 0 ? $"{owned}/{Utils.FormatNumber(wanted.Amount)}" : owned;
    }

    private void ShowGoods(int index, ToggleButton button, Image icon, Label amount)
    {
        // One material alone gets no toggle button. With two, the third lookup gives null and
        // hides its controls.
        var goods = Data.Count > 1 ? Data.ElementAtOrDefault(index) : null;
        button.Visible = icon.Visible = amount.Visible = goods is not null;
        if (goods is null)
            return;
        icon.Picture.ShowMaterial(goods.DefId);
        amount.Text = StockOf(goods);
    }

    private void GoTo()
    {
        PlayFx(FxKey.UiClicked);
        Close();
        _source?.Visit();
    }
}
