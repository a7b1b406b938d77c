/*
 * Shows a factory's recipes and its production queue over the whole stage while the camera stands
 * on the building. Start wires the models' events, Begin opens the menu for one building, and
 * ZoomIn hides Root until the glide ends and OnZoomInComplete fades it in. Draw refills both
 * lists, sizes their panels to them and then has ArrangePanels settle who makes way for whom. The
 * recipes' signal leads into StartRecipes, where pointing, dragging and starting are handled.
 * OnClosing gives the camera back.
 */
namespace Ostrel.Game.Windows;

/// <summary>The menu of a factory with recipes and a queue. It holds the camera on the building for as long as it is open.</summary>
public sealed partial class BuildingMenuMobileNew : BuildingMenuBase
{
    /// <summary>How near the camera comes, between its farthest and its nearest.</summary>
    private const double Nearness = 0.7;
    private const double SecondsPerUnit = 0.0014;
    private const double ShortestGlide = 0.1;
    private const double FadeSeconds = 0.3;
    private const double ZoomOutSeconds = 0.3;

    /// <summary>The frame around the building is so much larger than it.</summary>
    private const int FrameWidth = 360;
    private const int FrameHeight = 620;

    /// <summary>A panel is so much larger than the list on it.</summary>
    private const int PanelRim = 36;
    /// <summary>
    /// Kept between the panels, both sideways and upwards.
    /// </summary>
    private const int PanelGap = 12;

    /// <summary>A button of the main display lies behind the queue.</summary>
    private const int LeastQueueWidth = 300;

    /// <summary>
    /// Handed to the recipe rows; StartRecipes maps it and casts what arrives to RecipePointing.
    /// </summary>
    private readonly UISignal1<object?> _recipeSignal = new();

    [Component] private Group grpBuilding = null!, grpInputMaterial = null!, grpReleaseMaterial = null!;
    [Component] private Group grpRecipePanel = null!, grpQueuePanel = null!, grpStores = null!, grpBoardContracts = null!;
    [Component] private Label lblName = null!;
    [Component] private Button btnStorage = null!, btnBoardContracts = null!;
    [Component] private IBaseControl grpInfoBoardContracts = null!, grpAlertBoardContracts = null!;
    [Component] private Scroller scrRecipes = null!, scrQueue = null!;

    private ScrollerRows<ProductionRecipeRendererMobile, ProductionRecipe> _recipes = null!;
    private ScrollerRows<ProductionQueueRendererMobile, QueuePlace> _places = null!;
    /// <summary>
    /// Read once in Start, before this menu first zooms in, and returned to in OnClosing.
    /// </summary>
    private double _defaultCityZoom;

    public BuildingMenuMobileNew() => AddTrait(KeyboardTrait.CloseStatic("btnCloseBig"));

    /// <summary>
    /// Root covers the whole stage, so HitTest has to decide point by point. While the camera moves
    /// the menu takes every press, so that the city gets none.
    /// </summary>
    public override bool DoCustomHitTest => true;

    /// <summary>Below 0 when none can be started now.</summary>
    private int FirstReadyRecipe =>
        Enumerable.Range(0, _recipes.Count).FirstOrDefault(index => new AddProductionToQueueCommand(Building.ObjectId, _recipes[index].Item).IsAllowed, -1);

    /// <summary>A press on the building itself is the city's, which moves it, but not where something lies over the building.</summary>
    public override bool HitTest(double x, double y) =>
        City.IsTweening()
        || ((City.GetInteractable(x, y) != Building || IsPointedAt(nvRecipeRequirement)) && GameContext.UIFramework.HitTest(Root, x, y));

    public override void Start()
    {
        base.Start();
        _defaultCityZoom = City.RestingPlace.Zoom;
        _recipes = Own(new ScrollerRows<ProductionRecipeRendererMobile, ProductionRecipe>(scrRecipes, static _ => "productionRecipeRenderer", _recipeSignal));
        _places = Own(new ScrollerRows<ProductionQueueRendererMobile, QueuePlace>(scrQueue, QueuePlace.LayoutAt));
        MapButton(btnBoardContracts, static () => new OpenBoardContractsCommand().Execute());
        MapButton(btnStorage, static () => GameContext.UI.ShowView(UIView.Storage, UILayerType.Window));
        foreach (var change in QueuePlace.Changes)
            MapListener(GameContext.BuildablesModel, change, OnProductionQueueChanged);
        // Capacity decides between the MISSING_STORAGE state and the default one, so the whole
        // menu is drawn again and not just the bar.
        MapListener(GameContext.GameValue, GameValueEvent.StorageCapacityChanged, Redraw);
        MapListener(GameContext.PlayerModel, PlayerModelEvent.LevelChanged, Redraw);
        MapListener(GameContext.MaterialModel, MaterialModelEvent.Updated, OnMaterials);
        MapListener(GameContext.BoardContractsNotification, BoardContractsNotificationModelEvent.Changed, UpdateBoardContracts);
        MapListener(GameContext.Features, FeatureModelEvent.Changed, UpdateBoardContracts);
        MapListener(GameContext.BoardContracts, BoardContractsModelEvent.Changed, UpdateBoardContracts);
        MapListener(GameContext.NotificationModel, NotificationModelEvent.Update, UpdateBoardContracts);
        // The events tell only of later changes, so the first state is fetched by hand.
        UpdateBoardContracts(null);
        StartRecipes();
    }

    public override void Show()
    {
        base.Show();
        ZoomIn();
    }

    public override void Hide()
    {
        base.Hide();
        // A glide may still be under way when the menu goes.
        City.StopTween();
        DisposeHand();
    }

    protected override void Begin(BuildingModel building)
    {
        Open(building, UILayerType.BuildingMenuLayer, new BuildingHandData(grpInputMaterial, grpReleaseMaterial));
        lblName.Text = building.NameLoc.Localized();
        UpdateSize();
        ZoomIn();
    }

    protected override void Draw(BuildingModel building)
    {
        // A new building comes first: it shows NEW_BUILDING even when there is no storage either.
        View.CurrentState = building.IsNew ? "NEW_BUILDING" : StorageRoom.Capacity == 0 ? "MISSING_STORAGE" : "default";
        base.Draw(building);
        new StorageBar(View).Show();

        // A building site takes no orders, but the batches that were ordered go on.
        var works = !building.IsNew && !IsBlocked;
        // Narrower than works: while the building isn't idle, its queue can still be shown but no
        // recipes are offered.
        var takesOrders = works && building.State == BuildingModel.Idle;
        _recipes.Show(takesOrders ? [.. GameContext.BuildablesModel.GetRecipes(building.Definition.RecipeIds).OfType<ProductionRecipe>()] : []);
        _recipes.ScrollToLastRow();
        // After the rows are filled, as it needs their count and pitch. The offset is from the
        // middle of the list: with 5 recipes, a pitch of 100 and index 1 ready it is (1 - 2) * 100
        // = -100. If none is ready, the first row is taken.
        PlaceHand();
        // The scroller becomes as high as its rows, and the panel follows: 400 of rows make a
        // panel of 436.
        scrRecipes.Height = _recipes.Extent;
        (grpRecipePanel.Visible, grpRecipePanel.Height) = (_recipes.Count > 0, scrRecipes.Height + PanelRim);
        // Without orders only the places that hold a batch remain; empty ones would invite a drop.
        _places.Show(works ? QueuePlace.Of(building).FindAll(place => takesOrders || place.Batch is not null) : []);
        _places.ScrollToLastRow();
        // The list may be narrower than its panel: an extent of 200 gives a panel of 300 + 36 =
        // 336.
        scrQueue.Width = _places.Extent;
        (grpQueuePanel.Visible, grpQueuePanel.Width) = (_places.Count > 0, Math.Max(scrQueue.Width, LeastQueueWidth) + PanelRim);
        // The wheel has something to scroll only when a list is larger than the screen.
        scrRecipes.MouseWheelEnabled = scrRecipes.Height > Root.Height;
        scrQueue.MouseWheelEnabled = scrQueue.Width > Root.Width;
        // Needs the size and visibility of both panels, so it comes after them.
        ArrangePanels();
        // Can only hide the requirement, never bring it up; that is left to pointing at a recipe.
        nvRecipeRequirement.Visible &= _recipes.Count > 0;
        ShowRequirement();
    }

    protected override void UpdateSize()
    {
        FollowBuilding();
        var (stage, scale) = (GameContext.UIFramework.StageArea, Scale);
        (Root.Width, Root.Height) = (stage.Width, stage.Height);
        // The building's middle on the screen. It depends on the size of Root, which is set just
        // above.
        var middle = Utils.IsoToScreen(
            new GPoint(Building.HorizontalCenter, Building.VerticalCenter), City.CameraX, City.CameraY, scale, (int)Root.Width, (int)Root.Height);
        // A building 200 wide at a scale of 1.5 gets a frame of 300 + 360 = 660.
        grpBuilding.Width = NumberUtils.Round(Building.Bounds.Width * scale + FrameWidth);
        grpBuilding.Height = NumberUtils.Round(Building.Bounds.Height * scale + FrameHeight);
        CenterOn(middle, grpBuilding);
        CenterOn(middle, grpReleaseMaterial);
        // Fitted to the frame around the building, as Root is the whole stage here.
        Overlay?.UpdateSize(grpBuilding, scale);
        ArrangePanels();

        static void CenterOn(GPoint point, Group group) =>
            (group.X, group.Y) = (NumberUtils.Round(point.X - group.Width * 0.5), NumberUtils.Round(point.Y - group.Height * 0.5));
    }

    protected override void OnClosing()
    {
        base.OnClosing();
        var city = City;
        // The camera stays where it is and only its zoom goes back.
        city.CameraLock = false;
        city.TweenCameraToPosition(city.CameraX, city.CameraY, _defaultCityZoom, ZoomOutSeconds, easing: GQuad.EaseOut);
    }

    /// <summary>On a narrow screen the queue makes way for a long list of recipes, and what stood on its right climbs over it.</summary>
    private void ArrangePanels()
    {
        var (recipes, queue, stores) = (grpRecipePanel.LayoutData!, grpQueuePanel.LayoutData!, grpStores.LayoutData!);
        // What the queue takes up from the lower edge: a bottom of 20, a height of 120 and the gap
        // make 152.
        var queueHeight = queue.Bottom + grpQueuePanel.Height + PanelGap;
        // The recipes stand in the middle of the height, so their lower edge is at half the sum.
        // At a Root height of 720 and 152 for the queue, a panel of 500 ends at 610, below 568,
        // and the two collide; one of 400 ends at 560 and they don't.
        var isBesideRecipes = grpRecipePanel.Visible && (Root.Height + grpRecipePanel.Height) / 2 > Root.Height - queueHeight;
        var left = (Root.Width - grpQueuePanel.Width) / 2;
        // Just far enough to clear the recipes: in a Root 1000 wide, a queue of 500 would begin at
        // 250; recipes that end at 320 need it at 332, a shift of 82. A queue that is clear
        // already stays centred.
        var shift = isBesideRecipes ? Math.Max(0, recipes.Left + grpRecipePanel.Width + PanelGap - left) : 0;
        queue.Horizontal = scrQueue.LayoutData!.Horizontal = shift;
        // In the same example the queue and its gap end at 844. Stores 200 wide and 10 from the
        // right begin at 790, so they climb to 152.
        var reachesStores = grpQueuePanel.Visible && left + shift + grpQueuePanel.Width + PanelGap > Root.Width - stores.Right - grpStores.Width;
        stores.Bottom = reachesStores ? queueHeight : queue.Bottom;
    }

    /// <summary>The hand begins at a recipe that can be started.</summary>
    private void PlaceHand() =>
        grpInputMaterial.LayoutData!.Vertical = (Math.Max(0, FirstReadyRecipe) - (_recipes.Count - 1) / 2.0) * _recipes.Pitch;

    private void ZoomIn()
    {
        var (x, y) = (Building.HorizontalCenter, Building.VerticalCenter);
        // The time grows with the way: 500 units take 0.7 seconds, while 30 would take 0.042 and
        // are raised to 0.1.
        var seconds = Math.Max(ShortestGlide, double.Hypot(x - City.CameraX, y - City.CameraY) * SecondsPerUnit);
        // Between scales of 0.5 and 1.5 this gives 1.2. A camera that is as near already isn't
        // drawn back: 0 is passed instead of this zoom.
        var zoom = City.MinScale + (City.MaxScale - City.MinScale) * Nearness;
        City.GlideHeld(x, y, City.CameraZoom < zoom ? zoom : 0, seconds, GQuad.EaseOut, OnZoomInComplete);
        HoldCamera(true);
        // Only OnZoomInComplete shows it again, so the glide must end in that callback.
        Root.Visible = false;
    }

    private void OnZoomInComplete()
    {
        // The hand is for players who haven't started a recipe yet, and only if one can be started
        // now. It may be gone by then, as a press on a recipe disposes of it.
        if (FirstReadyRecipe >= 0 && !GameContext.BuildablesModel.HasStartedRecipe && Hand is { } hand)
        {
            // The hand lies over the menu, which is the whole screen, and not around the building.
            hand.Id.AutoPosition = false;
            (hand.View.Root!.X, hand.View.Root.Y) = (Root.X, Root.Y);
            hand.UpdateSize(Root);
            hand.Show();
        }
        (Root.Visible, Root.Alpha) = (true, 0);
        // Root was made visible at an alpha of 0 just before, so it doesn't flash up ahead of the
        // fade.
        MapTween(GTween.Create(Root)).FadeTo(1, FadeSeconds);
    }

    private void OnMaterials(MaterialModelEvent change)
    {
        // The lists stay as they are, so a change of stock doesn't disturb their scrolling; only
        // the bar and an open requirement are refreshed.
        new StorageBar(View).Show();
        ShowRequirement();
    }

    private void OnProductionQueueChanged(BuildablesModelEvent change)
    {
        // The model reports the queues of other buildings too.
        if (change.Buildings.Contains(Building))
            Redraw();
    }

    /// <summary>
    /// The cause is ignored and typed as object, which lets one handler serve four models with
    /// different events.
    /// </summary>
    private void UpdateBoardContracts(object? cause)
    {
        var badges = GameContext.BoardContractsNotification;
        grpBoardContracts.Visible = GameContext.Features.IsEnabled(Feature.BoardContracts) && GameContext.BoardContracts.ContainsData;
        grpAlertBoardContracts.Visible = badges.HasAlertNotification;
        // An alert displaces the info badge: with both set, only the alert shows.
        grpInfoBoardContracts.Visible = badges.HasInfoNotification && !badges.HasAlertNotification;
    }
}
