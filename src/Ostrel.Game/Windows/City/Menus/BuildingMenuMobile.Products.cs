/*
 * Lists what the building's level can produce, takes the row at the scroll position as the chosen
 * product and shows its inputs as buttons. StartProducts wires the signals once, and ShowProducts
 * fills the rows whenever the menu is drawn. Product, CanProduce and Obstacle are worked out
 * afresh from _shownProducts and _productIndex, so a change of index must be followed by
 * SelectProduct. A press on an input runs a ticker until the mouse is released, and a click or a
 * drop then ends in OnProduction, which checks for obstacles, starts the work and closes the menu.
 */
namespace Ostrel.Game.Windows;

/// <content>A factory's products. A click on their inputs starts the work, and so does dragging them onto the building.</content>
public sealed partial class BuildingMenuMobile
{
    /// <summary>The size of the dragged inputs over the release area and elsewhere.</summary>
    private const double OverScale = 2;
    private const double OutScale = 1.5;

    /// <summary>The release area is the menu's frame less these.</summary>
    private const int Left = 180;
    private const int Right = 0;
    private const int Top = 220;
    private const int Bottom = 220;

    /// <summary>Two inputs lie a little over each other.</summary>
    private const double PairWidth = 0.8;
    private const int BounceMilliseconds = 100;
    /// <summary>
    /// Text colour of an amount that is covered; a short one gets Utils.MissingMaterialsRed.
    /// </summary>
    private const int Enough = 0x4A3020;

    /// <summary>
    /// Handed to the rows. StartProducts casts what arrives to BuildingMenuSignalData, so nothing
    /// else may be sent through it.
    /// </summary>
    private readonly UISignal1<object?> _productSignal = new();

    [Component] private Group grpProducts = null!, grpInputMaterial1 = null!, grpInputMaterial2 = null!;
    [Component] private Group grpDraggedMaterial = null!, grpReleaseMaterial = null!;
    [Component] private Button btnInputMaterial = null!, btnInputMaterial2 = null!;
    [Component] private Label lblInputAmount = null!, lblInputAmount2 = null!;
    [Component] private Image imgDraggedMaterial1 = null!, imgDraggedMaterial2 = null!, imgReleaseMaterial1 = null!, imgReleaseMaterial2 = null!;
    [Component] private Image imgInputMaterial1 = null!, imgInputMaterial2 = null!;
    [Component] private Scroller scrProducts = null!;

    private ScrollerRows<BuildingMenuRenderer, BuildingProductionDefinition> _rows = null!;
    /// <summary>
    /// The list now in the rows. Begin sets it to null, so a newly opened building gets its rows
    /// and its selection anew even if the list is the same.
    /// </summary>
    private IReadOnlyList<BuildingProductionDefinition>? _shownProducts;
    private int _productIndex;
    /// <summary>
    /// Set by ShowInputs; UpdateSize and FitToIcons read it, so it has to be current before they
    /// run.
    /// </summary>
    private int _totalInputs;
    /// <summary>
    /// True only once the pointer has moved beyond the drag tolerance, not from the press on.
    /// </summary>
    private bool _dragging;

    /// <summary>The last press on an input became a drag, and was no click.</summary>
    private bool _wasDragged;
    private (int X, int Y) _startDrag;
    private (double Width, double Height) _defaultDragged;

    public Button BtnInputMaterial => btnInputMaterial;

    /// <summary>The chosen product's inputs would start the work.</summary>
    public bool CanProduce => Product is not null && Obstacle is null;

    /// <summary>
    /// Null before a list is shown, and also for an index outside it.
    /// </summary>
    private BuildingProductionDefinition? Product => _shownProducts?.ElementAtOrDefault(_productIndex);

    /// <summary>The hint that says why the work can't start.</summary>
    private string? Obstacle =>
        Product?.Inputs.Any(ProductionRules.IsShort) == true ? TextHint.MissingMaterial
        : !StorageRoom.IsFullFor(Building.ProductionOutputId) ? null
        : StorageRoom.Capacity == 0 ? TextHint.MissingStorage
        : TextHint.StorageFull;

    /// <summary>
    /// With a Root of 600 by 700 the area begins at 180, 220 and is 420 wide and 260 high.
    /// </summary>
    private bool OverlapingReleaseSpot => Overlaps(grpDraggedMaterial, Left, Top, Root.Width - Left - Right, Root.Height - Top - Bottom);

    private void StartProducts()
    {
        _rows = Own(new ScrollerRows<BuildingMenuRenderer, BuildingProductionDefinition>(scrProducts, static _ => "buildingMenuRenderer", _productSignal));
        // Measured before the first drag: dragging overwrites these sizes, and each tick scales
        // from the stored ones so that the factor doesn't pile up.
        _defaultDragged = (imgDraggedMaterial1.Width, imgDraggedMaterial1.Height);
        scrProducts.DragControl.BounceDuration = BounceMilliseconds;
        MapSignal(_productSignal, chosen => OnProductSignal((BuildingMenuSignalData)chosen!));
        MapSignal(scrProducts.OnScrollPositionChanged, OnScrollPositionChanged);
        MapSignal(scrProducts.OnScrollStarted, () => HoldCamera(true));
        MapSignal(scrProducts.OnScrollEnded, () => HoldCamera(false));

        // At once: the buttons' own signals wait for their animation, and a quick drag is over by then.
        MapSignal(btnInputMaterial.Interaction.OnMouseDown, OnInputMaterialDragStart);
        MapSignal(btnInputMaterial2.Interaction.OnMouseDown, OnInputMaterialDragStart);
        MapButton(btnInputMaterial, OnInputMaterial);
        MapButton(btnInputMaterial2, OnInputMaterial);
        // New stock can turn an amount from short to covered, so its colour is worked out again.
        MapListener(GameContext.MaterialModel, MaterialModelEvent.Updated, _ => ShowInputs());
    }

    private void ShowProducts(bool shown)
    {
        var products = Building.LevelDefinition?.Production ?? [];
        grpProducts.Visible = shown && products.Count > 0;
        // The same list instance keeps the player's scroll position and choice; only the inputs
        // are refreshed. When the group is hidden, ShowInputs clears them.
        if (!grpProducts.Visible || _shownProducts == products)
        {
            ShowInputs();
            return;
        }
        _shownProducts = products;
        _rows.Show(products);
        _rows.ScrollToLastRow();
        scrProducts.SnapPosition = scrProducts.ScrollStep = (int)_rows.Pitch;
        // Begins at the product the building has as its ProductionId. Without a match (-1) the
        // scroll position is left alone.
        var last = products.ToList().FindLastIndex(product => product.Id == Building.ProductionId);
        if (last >= 0)
            scrProducts.ScrollPosition = (int)(_rows.Pitch * (_productIndex = last));
        // Called directly, because _productIndex was set before the scroll position and
        // OnScrollPositionChanged therefore sees no change. With a pitch of 120.5 and index 3 the
        // position is 361, which rounds back to 3.
        SelectProduct();
    }

    private void OnProductSignal(BuildingMenuSignalData chosen)
    {
        // Another row is only scrolled to; the choice follows through OnScrollPositionChanged. The
        // row already chosen tells what is in the way or, if nothing is, keeps the hand showing.
        if (chosen.ProductIndex != _productIndex)
            scrProducts.DragControl.ScrollTo(Math.Floor(_rows.Pitch * chosen.ProductIndex), chosen.Duration);
        else if (!SayObstacle())
            Hand?.KeepShowing();
    }

    /// <summary>Of a missing material the player learns where there is more of it.</summary>
    /// <returns>False: the work can start.</returns>
    private bool SayObstacle()
    {
        if (Obstacle is not { } obstacle)
            return false;
        // Matches any list that isn't empty, so missing materials are explained before a storage
        // hint gets its turn.
        if (ProductionRules.FindShort(Product!) is [_, ..] missing)
            MaterialSource.Explain(missing);
        else
            TextHint.ShowAt(Building.Bounds, UILayerType.World, obstacle);
        return true;
    }

    private void OnScrollPositionChanged()
    {
        // The nearest row wins: at a pitch of 120, position 170 gives row 1 and position 190 gives
        // row 2.
        var index = (int)NumberUtils.Round(scrProducts.ScrollPosition / _rows.Pitch);
        if (index == _productIndex)
            return;
        _productIndex = index;
        SelectProduct();
    }

    private void SelectProduct()
    {
        for (var index = 0; index < _rows.Count; index++)
            _rows[index].ShowChosen(index == _productIndex);
        ShowInputs();
        // The hand teaches the drag, so it needs inputs to drag and work that can start, and it
        // stays away once OnProduction has set HasStartedWork.
        if (_totalInputs > 0 && CanProduce && !GameContext.BuildablesModel.HasStartedWork)
            Hand?.Show();
        else
            Hand?.Hide();
    }

    private void ShowInputs()
    {
        // A hidden group counts as having no inputs, which hides both places and takes their width
        // out of the frame.
        var inputs = (grpProducts.Visible ? Product?.Inputs : null) ?? [];
        _totalInputs = inputs.Count;
        ShowInput(inputs.ElementAtOrDefault(0), grpInputMaterial1, lblInputAmount, imgInputMaterial1, imgDraggedMaterial1, imgReleaseMaterial1);
        ShowInput(inputs.ElementAtOrDefault(1), grpInputMaterial2, lblInputAmount2, imgInputMaterial2, imgDraggedMaterial2, imgReleaseMaterial2);
        // Needs _totalInputs from above, as does UpdateSize.
        FitToIcons(grpReleaseMaterial, imgReleaseMaterial1);
        UpdateSize();

        static void ShowInput(BuildingProductionInput? input, Group place, Label amount, params ReadOnlySpan<Image> icons)
        {
            // One input fills the button, the dragged picture and the release picture alike; a
            // missing one hides the place and empties all its icons.
            place.Visible = input is not null;
            foreach (var icon in icons)
                icon.Picture.Show(Thumbnail.Material, input is null ? null : Material.IconFor(input.DefId));
            if (input is null)
                return;
            amount.Text = Utils.FormatNumber(input.Amount);
            amount.TextColor = ProductionRules.IsShort(input) ? Utils.MissingMaterialsRed : Enough;
        }
    }

    /// <summary>
    /// An icon 100 wide makes a group of 160 for two inputs and of 100 for one.
    /// </summary>
    private void FitToIcons(Group pair, Image icon) => (pair.Width, pair.Height) = (icon.Width * (_totalInputs > 1 ? 2 * PairWidth : 1), icon.Height);

    private void OnInputMaterialDragStart()
    {
        var stage = GameContext.NativeStage;
        (_startDrag, _wasDragged) = ((stage.StageX, stage.StageY), false);
        // Held from the press on, and let go in OnInputMaterialDragStop whether or not a drag came
        // of it.
        HoldCamera(true);
        MapTicker(OnInputMaterialDragged);
        // On the stage and not on the button, since the pointer is usually elsewhere when it lets
        // go.
        MapSignal(stage.OnMouseUp, OnInputMaterialDragStop);
    }

    private void OnInputMaterialDragged(double deltaTime)
    {
        if (!_dragging)
        {
            var stage = GameContext.NativeStage;
            // The larger of the two distances counts: with a tolerance of 10, a move of 6 and 9 is
            // still a press, one of 6 and 11 a drag.
            if (Math.Max(Math.Abs(stage.StageX - _startDrag.X), Math.Abs(stage.StageY - _startDrag.Y)) <= GameContext.ScreenInteraction.DragTolerance)
                return;
            Hand?.Hide();
            SetDragging(true);
            _wasDragged = true;
        }
        // Judged by the place and size the group has from the tick before, as both are changed
        // only below.
        var scale = OverlapingReleaseSpot ? OverScale : OutScale;
        imgDraggedMaterial1.Width = imgDraggedMaterial2.Width = scale * _defaultDragged.Width;
        imgDraggedMaterial1.Height = imgDraggedMaterial2.Height = scale * _defaultDragged.Height;
        // Before the group is centred on the pointer, which takes its new width and height.
        FitToIcons(grpDraggedMaterial, imgDraggedMaterial1);
        var pointer = Pointer;
        (grpDraggedMaterial.X, grpDraggedMaterial.Y) = (pointer.X - 0.5 * grpDraggedMaterial.Width, pointer.Y - 0.5 * grpDraggedMaterial.Height);
    }

    private void SetDragging(bool dragging)
    {
        _dragging = grpDraggedMaterial.Visible = grpReleaseMaterial.Visible = dragging;
        // The inputs seem to leave their buttons: their icons and amounts are hidden for as long
        // as the dragged copies show.
        imgInputMaterial1.Visible = imgInputMaterial2.Visible = lblInputAmount.Visible = lblInputAmount2.Visible = !dragging;
    }

    private void OnInputMaterialDragStop(int stageX, int stageY)
    {
        Hand?.Hide();
        HoldCamera(false);
        UnmapTicker(OnInputMaterialDragged);
        UnmapSignal(GameContext.NativeStage.OnMouseUp, OnInputMaterialDragStop);
        // Read before SetDragging clears _dragging. A press that was lost ends the drag without
        // starting work.
        var wasDropped = _dragging && OverlapingReleaseSpot && !Engine.Instance.ClickGuard.IsPressLost;
        SetDragging(false);
        if (wasDropped)
            OnProduction();
    }

    private void OnInputMaterial()
    {
        // _wasDragged outlives the drag and is reset by the next press, so a click that follows a
        // drag on the same button doesn't start the work a second time.
        if (!_wasDragged)
            OnProduction();
    }

    private void OnProduction()
    {
        // Checked here for clicks and drops alike; SayObstacle has already told the player the
        // reason when it returns true.
        if (Product is not { } product || SayObstacle())
            return;
        HandleNotBuilding();
        ProductionRules.Start(Building, product);
        GameContext.BuildablesModel.HasStartedWork = true;
        Close();
    }
}
