/*
 * Lists a building's products and starts the one that is pressed. Begin settles one
 * RefineryContext for all rows and gives the list a signal, through which a row hands back a
 * product id. OnProductChoosed looks that id up in the building's present level, then explains
 * missing inputs or starts production and closes the window.
 */
namespace Ostrel.Game.Windows;

public sealed record RefineryData(RefineryState State, BuildingModel Building);

/// <summary>All that the machine shop makes, now and at later levels.</summary>
public sealed class Refinery : Window<RefineryData>
{
    /// <summary>The one factory that has this window in the place of the usual one.</summary>
    public const int DefId = 11;

    private readonly UISignal1<object?> _controlSignal = new();

    [Component] private Label lblTitle = null!;
    [Component] private ListControl lstProducts = null!;
    [Component] private Image imgBuilding = null!;

    private RefineryContext _context = null!;

    public Refinery() => AddTrait(KeyboardTrait.CloseStatic());

    protected override void Begin(RefineryData data)
    {
        var lacksStorage = data.State == RefineryState.Production && !GameContext.BuildablesModel.StorageBuilt;
        View.CurrentState = lacksStorage ? "MISSING_STORAGE" : "default";
        // Missing storage takes the place of Production only, so Info and Upgrade open as usual.
        // MayStart accepts no state but Production, so nothing can be started without a
        // storehouse.
        _context = new RefineryContext(lacksStorage ? RefineryState.MissingStorage : data.State, CommoditiesTotal: StorageRoom.Taken);
        lblTitle.Text = data.Building.NameLoc.Localized();
        imgBuilding.Picture.Show(Thumbnail.Building, data.Building.Texture);
        MapSignal(_controlSignal, OnProductChoosed);
        (lstProducts.RendererContext, lstProducts.ControlSignal) = (_context, _controlSignal);
        lstProducts.Show<RefineryRenderer>(RefineryProductData.GetListData(data.Building));
    }

    private void OnProductChoosed(object? productId)
    {
        if (Data.Building.LevelDefinition?.GetProductionById((int)productId!) is not { } product)
            return;
        // Missing inputs come first and leave the window open; it closes only when Start reports
        // success.
        if (ProductionRules.FindShort(product) is [_, ..] missing)
            MaterialSource.Explain(missing);
        else if (_context.MayStart(product) && ProductionRules.Start(Data.Building, product))
            Close();
    }
}
