/*
 * Draws one shop row from its BuildingDTO and answers its buttons. Draw works out which obstacle,
 * if any, the row shows, and is repeated when the player's materials change, when the details are
 * toggled or when a purchase is refused. Buying takes the building first and then hands it to
 * CityScreenUIControl for placement, so it needs a started city.
 */
namespace Ostrel.Game.Windows;

/// <summary>One kind of building in the shop: its price, or what stands in its way.</summary>
public sealed class ShopBuildingRenderer : Row<BuildingDTO>
{
    private const double GlideSeconds = 0.4;

    [Component] private Image imgBuilding = null!;
    [Component] private Image? imgHidden;
    [Component] private Label lblName = null!, lblAmount = null!, lblText = null!, lblRequirement = null!, lblXp = null!;
    [Component] private IBaseControl imgAmountPlate = null!, imgNew = null!, imgNotificationRed = null!;
    [Component] private Button btnBuy = null!, btnBuyDisabled = null!, btnLocked = null!;
    [Component] private Button? btnDetails;

    protected override void Begin(BuildingDTO item)
    {
        MapButton(btnBuy, OnBuy);
        MapButton(btnBuyDisabled, () => TextHint.Explain(btnBuyDisabled, reason: ""));
        MapButton(btnLocked, OnLocked);
        MapButton(btnDetails, OnDetails);
        // Whether the materials suffice is part of the row's state, so each change in them calls
        // for a new drawing.
        MapListener(GameContext.MaterialModel, MaterialModelEvent.Updated, Redraw);
    }

    protected override void Draw(BuildingDTO item)
    {
        var definition = item.Definition;
        lblName.Text = definition.NameLoc.Localized();
        lblAmount.Text = $"{item.CurrentCount}/{item.MaxCount}";
        // A MaxCount of 0 hides the plate, where the label would otherwise read like 0/0.
        imgAmountPlate.Visible = item.MaxCount > 0;
        lblText.Text = definition.DescLoc.Localized();
        View.Fill(lblXp, item.Xp);
        imgBuilding.Picture.Show(Thumbnail.Building, item.Texture);
        imgBuilding.SetGrey(item.RequirementNeed);
        (View.CurrentState, lblRequirement.Text) = GetAvailability(item);
        View.CurrentState = item.ShowDetail ? "DETAILS" : "default";
        // While a required building is missing the price slots are given an empty list, so the
        // obstacle stands without a price.
        new PriceSlots(View).Show(item.RequirementNeed ? [] : item.MaterialPrice);
        imgNotificationRed.Visible = GameContext.NotificationModel.HasNotification(definition);
        imgNew.Visible = definition.ContentVersionId == GameContext.ContentSettings.NewContentVersion;
        // The image is optional in the layout, and only testers see the mark on hidden buildings.
        imgHidden?.Visible = definition.Hide && GameContext.SessionData.IsTester;
    }

    /// <summary>
    /// The first match wins, so a row that lacks both player level and materials names only the
    /// level. A requirement of level 1 is worded by name alone, one of level 3 gets the number too.
    /// Materials are checked last, when nothing else stands in the way.
    /// </summary>
    private static (string State, string Obstacle) GetAvailability(BuildingDTO item) => item switch
    {
        { PlayerLevelNeed: true } => ("PLAYER_LEVEL_NEEDED", "SPSB006".Localized(item.PlayerLevel)),
        { MaximumCountBuild: true } => ("MAXIMUM_COUNT_BUILD", "SPSB004".Localized()),
        { RequirementNeed: true, RequirementLevel: 1 } => ("BUILDING_NEEDED", "SPSB007".Localized(DTOUtil.GetRequirementNameLoc(item.Requirement))),
        { RequirementNeed: true } => ("BUILDING_NEEDED", "SPSB005".Localized(DTOUtil.GetRequirementNameLoc(item.Requirement), item.RequirementLevel)),
        _ => (DTOUtil.MissingMaterials(item.MaterialPrice) ? "MATERIAL_NEEDED" : "ENABLED", ""),
    };

    private void OnLocked()
    {
        // Follows the order of GetAvailability: level first, then a required building, to which
        // the player is led. At the maximum count the lead is skipped, and the text that Draw put
        // in lblRequirement is explained instead.
        if (Item.PlayerLevelNeed)
            TextHint.ExplainLevel(btnLocked, Item.PlayerLevel);
        else if (Item is { MaximumCountBuild: false, Requirement: BuildingDefinition required })
            Signpost.LeadToBuilding(required.DefId);
        else
            TextHint.Explain(btnLocked, lblRequirement.Text!);
    }

    private void OnDetails()
    {
        PlayFx(FxKey.UiClicked);
        // The flag lives on the item and not in the row, so Draw finds it there again on each
        // redraw.
        Item.ShowDetail = !Item.ShowDetail;
        Redraw();
    }

    private void OnBuy()
    {
        PlayFx(FxKey.UiClicked);
        if (CityScreenUIControl.Current is not { Started: true } city)
            return;
        // An unfinished placement is cancelled before the new command is created, so the check
        // below sees the city without it.
        if (city.IsBuilding)
            city.CancelBuildingPlacement();
        // The row may be out of date by the time of the click. A refusal takes nothing and
        // redraws, so that the present obstacle shows.
        if (new TakeNewBuildingCommand(Item.Definition) is not { IsAllowed: true } take)
        {
            Redraw();
            return;
        }

        take.Execute();
        // Read only after Execute; the code relies on the command having set it by then.
        var building = take.Building!;
        if (building.IsOnGrid)
        {
            // The player may be looking at the other end of his city.
            city.GlideTo(building.HorizontalCenter, building.VerticalCenter, GlideSeconds);
            city.ShowContextMenu(building);
        }
        // Runs for a building off the grid as well, which skips the camera and the menu above.
        city.StartBuildingPlacement(building);
        // Comes last, once placement has begun; ShopBuildings gives its list a control signal
        // whose handler closes the shop.
        Tell(null);
    }
}
