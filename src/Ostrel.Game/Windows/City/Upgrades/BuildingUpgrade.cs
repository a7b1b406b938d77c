/*
 * Shows a building's next level and starts the work for materials or for gems. Draw fetches the
 * offer anew into _buildingDTO, lets UpgradeComparison fill the figures, then sets levels, prices
 * and obstacles in that order; changes of materials or of player level bring it back. Whether work
 * can start is asked of BuildingUpgradeStartCommand through StartWork, both for drawing the
 * buttons and when they are pressed. Refusals are explained with texts that Draw has left in the
 * labels.
 */
namespace Ostrel.Game.Windows;

/// <summary>What the next level of a building brings, and its two prices.</summary>
public sealed class BuildingUpgrade : Window<BuildingModel>
{
    private static readonly Logger Log = Logger.Of<BuildingUpgrade>();

    private readonly PagingButtons _paging = new();
    private readonly PriceCards _price = new();

    [Component] private Label lblTitle = null!, lblBuildingName = null!, lblBuildingRequirement = null!, tooltip = null!, tooltipGem = null!;
    [Component] private Label lblGem = null!, lblUpgradeTime = null!, lblUpgradeTimeGem = null!, lblLevelNow = null!, lblLevelNext = null!;
    [Component] private Image? imgBuilding, imgBuildingNow;
    [Component] private Group grpRequirement = null!;
    [Component] private NestedView infoBuilding = null!;
    [Component] private Button btnUpgrade = null!, btnUpgradeDisabled = null!, btnGemUpgrade = null!, btnRequirement = null!;

    private UpgradeBuildingDTO? _buildingDTO;

    public BuildingUpgrade()
    {
        AddTrait(KeyboardTrait.CloseStatic());
        AddTrait(_paging);
        AddTrait(_price);
    }

    public Button BtnUpgrade => btnUpgrade;

    /// <summary>What the town hall's next level unlocks; other buildings have no such list.</summary>
    private ListControl? Unlocks => infoBuilding.Find<ListControl>("lstUpgradeItems");

    /// <summary>0 when gems cannot start the work, whatever the player has of them.</summary>
    private int GemPrice => DTOUtil.GetUpgradeBuildingDTO(Data) is { } offer && StartWork(offer, forGems: true).IsOffered ? offer.GemPrice : 0;

    protected override void Begin(BuildingModel building)
    {
        PlayFx(FxKey.UiOpen);
        MapButton(btnUpgrade, OnBtnUpgrade);
        MapButton(btnGemUpgrade, OnBtnGemUpgrade);
        MapRefusal(btnGemUpgrade, () => TextHint.Explain(btnGemUpgrade, GetObstacle()));
        MapButton(btnUpgradeDisabled, () => TextHint.Explain(btnUpgradeDisabled, GetObstacle()));
        MapButton(btnRequirement, () => Signpost.LeadToBuilding(_buildingDTO!.RequirementDefId));
        MapListener(GameContext.MaterialModel, MaterialModelEvent.Updated, Redraw);
        MapListener(GameContext.PlayerModel, PlayerModelEvent.LevelChanged, Redraw);
    }

    protected override void Draw(BuildingModel building)
    {
        lblBuildingName.Text = building.NameLoc.Localized();
        _buildingDTO = DTOUtil.GetUpgradeBuildingDTO(building);
        new UpgradeComparison(infoBuilding).Show(_buildingDTO);
        // The list is looked up in the layout that UpgradeComparison has just chosen, so paging is
        // attached after Show and on each draw.
        _paging.Follow(Unlocks);
        if (_buildingDTO is not { } offer)
        {
            Log.Warn("Cannot build building DTO for type {0}", building.Type);
            return;
        }
        ShowLevels(offer);
        ShowPrices(offer);
        ShowObstacle(offer);
    }

    private static BuildingUpgradeStartCommand StartWork(UpgradeBuildingDTO offer, bool forGems) => new(offer.Building, offer, forGems);

    private void ShowLevels(UpgradeBuildingDTO offer)
    {
        var isRefinery = Data.DefId == Refinery.DefId;
        // The refinery is tested first. The small picture is for a town hall with at least one
        // unlock; a town hall whose Items is empty gets the large one, like other buildings.
        View.CurrentState = isRefinery ? "MACHINERY" : offer is UpgradeTownHallDTO { Items.Count: > 0 } ? "IMG_BUILDING_SMALL" : "IMG_BUILDING_LARGE";
        if (isRefinery)
            lblBuildingName.Text = "SPUB001".Localized(offer.NewLevel);
        View.Fill(lblTitle, offer.NewLevel);
        View.Fill(lblLevelNow, Data.Level);
        View.Fill(lblLevelNext, offer.NewLevel);
        imgBuilding?.Picture.Show(Thumbnail.Building, offer.NewTexture);
        imgBuildingNow?.Picture.Show(Thumbnail.Building, offer.CurrentTexture);
        ShowGrowth(offer);
    }

    /// <summary>Both pictures have one scale, so that a building is seen to grow.</summary>
    private void ShowGrowth(UpgradeBuildingDTO offer)
    {
        if (imgBuilding is null || imgBuildingNow is null)
            return;
        // FitInto gives the largest scale at which a picture fits its room. With rooms of 200 by
        // 200, a present building of 100 by 100 gives 2 and a next one of 160 by 160 gives 1.25,
        // so the present picture is scaled by 1.25 / 2 = 0.625 and the next one stays at 1. The
        // cap of 1 keeps both from being enlarged.
        var (now, next) = (FitInto(imgBuildingNow, offer.CurrentBounds), FitInto(imgBuilding, offer.NewBounds));
        imgBuildingNow.ScaleX = imgBuildingNow.ScaleY = Math.Min(1, next / now);
        imgBuilding.ScaleX = imgBuilding.ScaleY = Math.Min(1, now / next);

        static double FitInto(Image room, BuildingBounds picture) =>
            Math.Min(room.Width / (picture.Right - picture.Left), room.Height / (picture.Bottom - picture.Top));
    }

    private void ShowPrices(UpgradeBuildingDTO offer)
    {
        // A second grey button would only repeat the words of the first.
        var isRepeated = offer is { PlayerLevelNeed: true, PlayerLevelGemNeed: true } && offer.PlayerLevel == offer.PlayerLevelGem;
        // Gems count as a second way only with a price above 0; if both ways wait for player level
        // 12, say, the material side stands alone.
        View.CurrentState = offer.GemPrice > 0 && !isRepeated ? "BOTH" : "ONLY_MAT";
        View.CurrentState = offer.GemUpgradeTime > 0 ? "TIMED_UPGRADE" : "INSTANT_UPGRADE";
        lblUpgradeTime.Text = Utils.CreateTimeString(0, offer.UpgradeTime);
        lblUpgradeTimeGem.Text = Utils.CreateTimeString(0, offer.GemUpgradeTime);
        lblGem.Text = Utils.FormatNumber(offer.GemPrice);
        _price.Show(offer.RequirementNeed ? [] : offer.MaterialPrice);
    }

    /// <summary>The state names the first obstacle only, so the buttons follow the rule itself.</summary>
    private void ShowObstacle(UpgradeBuildingDTO offer)
    {
        // The order of the arms decides: a player level outranks a required building, which
        // outranks missing materials. An offer that lacks both the building and the materials says
        // BUILDING_NEEDED.
        View.CurrentState = offer switch
        {
            { PlayerLevelNeed: true, PlayerLevelGemNeed: true } => "PLAYER_LEVEL_BOTH",
            { PlayerLevelNeed: true } => "PLAYER_LEVEL",
            { PlayerLevelGemNeed: true } => "PLAYER_LEVEL_GEM",
            { RequirementNeed: true } => "BUILDING_NEEDED",
            { MissingMaterials: true } => "MATERIAL_NEEDED",
            _ => "default",
        };
        tooltip.Text = "SPUB019".Localized(offer.PlayerLevel);
        tooltipGem.Text = "SPUB019".Localized(offer.PlayerLevelGem);
        // GemPrice is above 0 only if the command offers the work for gems, so the wording with
        // gems appears just when that way is open.
        lblBuildingRequirement.Text = (GemPrice > 0 ? "UPGRADE_NEEDS_OR_GEMS" : "SPUB015").Localized(offer.RequirementName, offer.RequirementLevel);
        grpRequirement.Visible = offer.RequirementNeed;
        btnUpgrade.Visible = StartWork(offer, forGems: false).IsAllowed;
        btnUpgradeDisabled.Visible = !btnUpgrade.Visible;
        btnGemUpgrade.Enabled = GemPrice > 0;
    }

    /// <summary>
    /// Reads the labels that ShowObstacle has filled, so a draw must come first. Missing materials,
    /// or no offer at all, give an empty text.
    /// </summary>
    private string GetObstacle() => _buildingDTO switch
    {
        { PlayerLevelNeed: true } => tooltip.Text ?? "",
        { RequirementNeed: true } => lblBuildingRequirement.Text ?? "",
        _ => "",
    };

    private void OnBtnUpgrade()
    {
        // Asked once more at the press, on the offer of the last draw; if the command does not
        // allow the work, nothing runs and the window stays.
        if (_buildingDTO is null || StartWork(_buildingDTO, forGems: false) is not { IsAllowed: true } upgrade)
            return;
        PlayFx(FxKey.BuildingUpgradeStart);
        upgrade.Execute();
        Close();
    }

    /// <summary>
    /// The price goes in as a function, so that it is worked out from the building's current offer
    /// whenever it is asked for. With a GemUpgradeTime above 0 gems replace only the goods; at 0
    /// they replace the time as well.
    /// </summary>
    private void OnBtnGemUpgrade() => GemPurchase.Ask(
        GemPurchase.NextLevel(Data.NameLoc, Data.Level + 1),
        infoBuilding.ModelName ?? Id.ModelName,
        () => GemPrice,
        BuyForGems,
        terms: _buildingDTO?.GemUpgradeTime > 0 ? GemPurchase.InPlaceOfGoods : GemPurchase.InPlaceOfGoodsAndTime,
        sound: FxKey.BuildingUpgradeStart);

    private void BuyForGems(int gems)
    {
        StartWork(_buildingDTO!, forGems: true).Execute();
        Close();
    }
}
