/*
 * Turns a tap into its effect. HandleUp takes whatever was tapped, dispatches the click event,
 * then picks a branch by type; the Tap methods run commands, open windows or show hints. Some of
 * them call HandleUp again with a related thing, a boat with its catch or a docked ship with its
 * cargo, so one tap can pass through the switch twice. Ordinary buildings go on to
 * HandleUpBuildingMobile, while a ruin under renovation goes to HandleUpBuilding.
 */
namespace Ostrel.Game.Windows;

/// <content>What a tap on each kind of thing does.</content>
public sealed partial class CityScreenUIControl
{
    /// <summary>A fisherman does not grumble at the second half of a double click.</summary>
    private const int FishermanPatience = 2;

    private static int Now => GameContext.SynchronizedTime.Timestamp;

    /// <summary>
    /// A null target means that the tap met no thing: the water gets the stage position, and the
    /// decorations and the open menu are let go. Before the control has started a tap does nothing
    /// at all.
    /// </summary>
    public void HandleUp(IInteractable? target)
    {
        if (!Started)
            return;
        if (target is null)
        {
            _cityScreen.TryWaterClick(_stage.StageX, _stage.StageY);
            _decorationsControl.HandleNone();
            HideContextMenu();
            return;
        }
        Clicks.Spend();
        // A bubble may answer first: what it collects or completes leaves the building idle, which would open its menu.
        var leadsToMenu = target is BuildingModel tapped && HasMenu(tapped);
        // Listeners run before the switch and may change the target's state, so the branches below
        // see the state they leave behind. Only leadsToMenu keeps the answer from before.
        GameContext.SharedDispatcher.InteractableClicked.Dispatch(target);
        switch (target)
        {
            case BarrelModel barrel:
                TapBarrel(barrel);
                break;
            case BoatModel boat:
                TapBoat(boat);
                break;
            case BoatCargoModel fish:
                TapCatch(fish);
                break;
            // Must stand before the plain building case, which would match a ruin as well and open
            // the ordinary menu for it.
            case BuildingModel { IsRuin: true } ruin:
                TapRuin(ruin);
                break;
            case BuildingModel building:
                if (leadsToMenu)
                    HandleUpBuildingMobile(building);
                break;
            case ItemsOfferCargoModel:
                _uiService.Show(UIView.ItemsOfferMobile, UILayerType.Window, target);
                break;
            case LostTreasureModel:
                _uiService.Show(UIView.LostTreasure, UILayerType.Window, target);
                break;
            // Offer ships are matched ahead of the general ship case, so they never reach TapShip
            // from here.
            case ShipModel { IsOffer: true } visitor:
                TapVisitor(visitor);
                break;
            case ShipModel ship:
                TapShip(ship);
                break;
            case ShipCargoModel cargo:
                TapCargo(cargo);
                break;
            // Decoration slots are told apart by ObjectType and not by class, so this arm is
            // reached only when none of the types above has matched.
            case { } when target.ObjectType == ObjectType.DecorationSlot:
                _decorationsControl.HandleUp(target);
                break;
            default:
                HideContextMenu();
                break;
        }
    }

    /// <summary>Opens the building's menu, and takes it in hand so that it can be dragged.</summary>
    public void HandleUpBuildingMobile(BuildingModel building)
    {
        // The state test covers both Idle and Producing, and only then is ShowReports called,
        // which itself opens the report. When it returns true the tap is used up and no menu
        // follows.
        if (building.State is BuildingModel.Idle or BuildingModel.Producing && ShowReports(building))
            return;
        // Only its menu lets go of a building again.
        if (!HasMenu(building))
            return;
        // A building already in hand is not replaced: placement starts only for one that stands on
        // the grid while the builder holds nothing.
        if (building.IsOnGrid && Builder?.Building is null)
            StartBuildingPlacement(building);
        // The menu of recipes moves the camera itself.
        if (ShowContextMenu(building) is { } menu && menu.Id.ModelName != UIView.BuildingMenuNew.ModelName)
            TweenCameraToShowContextMenu(menu.ViewBounds);
    }

    /// <summary>The plainer answer, in which a busy building only offers to hurry and none is taken in hand.</summary>
    public void HandleUpBuilding(BuildingModel building)
    {
        var isMuseum = building.Type == BuildingType.Museum;
        // The first matching arm wins, and the Idle guard has an effect of its own, since
        // ShowReports may open the report. If it does, no later arm fits Idle and the menu stays
        // null. An upgrade with UpgradeTime below 1 also ends in null, and so does a finished
        // production anywhere but in the museum.
        var menu = building.State switch
        {
            BuildingModel.Upgrading when building.UpgradeTime >= 1 => ShowContextMenu(building, UIView.BuildingUpgradeSpeedUp),
            BuildingModel.Producing => ShowContextMenu(building, isMuseum ? null : UIView.BuildingProductionSpeedUp),
            BuildingModel.Idle when !ShowReports(building) => ShowContextMenu(building),
            BuildingModel.ProductionFinished when isMuseum => ShowContextMenu(building),
            _ => null,
        };
        TweenCameraToShowContextMenu(menu?.ViewBounds);
    }

    public void VideoRewardBarrelHint(IInteractable barrel, bool result) =>
        ShowHint(barrel, new TextHintData(result ? TextHint.VideoRewardBarrelWatched : TextHint.VideoRewardBarrelCancelled));

    /// <summary>The level of the town hall at which it is this ruin's turn; 0 when there is none.</summary>
    public int GetNextRenovationLevel(BuildingModel building)
    {
        // Without a town hall there are no levels to search, so the answer is the same 0 as for no
        // suitable level.
        if (_buildablesModel.GetBuildingByType(BuildingType.TownHall) is not { } townhall)
            return 0;
        // Slots that the present level already grants and the ruins ahead of this one are both
        // used up first. With 2 slots now and 1 ruin before it, needed is 3, so the search stops
        // at the first higher level that grants at least 4.
        var needed = SlotsAt(townhall.Level) + _buildablesModel.GetRuinsBefore(building);
        for (var level = townhall.Level + 1; level <= townhall.Definition.MaxLevel(Now); level++)
        {
            if (SlotsAt(level) > needed)
                return level;
        }
        return 0;

        // A level without a definition counts as 0 slots, so the loop passes over it instead of
        // failing.
        int SlotsAt(int level) => townhall.Definition.GetLevelDefinition(Now, level)?.Price.GetSlotCount(ObjectType.Building, building.DefId) ?? 0;
    }

    /// <summary>
    /// HandleUp asks this before it dispatches the click, HandleUpBuildingMobile asks again
    /// afterwards. Both must agree on the states that have a menu, or a building could be taken in
    /// hand with no menu to release it.
    /// </summary>
    private static bool HasMenu(BuildingModel building) => building.State switch
    {
        BuildingModel.Idle or BuildingModel.Producing or BuildingModel.ProductionFinished => true,
        BuildingModel.Upgrading => building.UpgradeTime >= 1,
        _ => false,
    };

    /// <summary>
    /// Opens the report as a side effect, and for a lighthouse only, because the type is tested
    /// first. Call it just once per tap, and only where the report may appear.
    /// </summary>
    private static bool ShowReports(BuildingModel building) => building.Type == BuildingType.Lighthouse && TradeReport.Open();

    private void TapBarrel(BarrelModel barrel)
    {
        if (barrel.ObjectType == ObjectType.OfferwallBarrel)
        {
            GameContext.PaymentService.BuyGemsWindow();
        }
        else if (barrel.ObjectType == ObjectType.VideoRewardBarrel)
        {
            // The bubble goes and the barrel stops taking clicks before the video starts, so a
            // second tap cannot start it twice.
            RemoveVideoBarrelUI(barrel);
            barrel.DisableClick();
            _barrelsModel.PlayVideo(barrel.ObjectId);
        }
        else if (new ClickBarrelCommand(barrel) is { IsAllowed: true } open)
        {
            // The sound is played only once the command is known to be allowed; a refused barrel
            // stays silent and unchanged.
            if (barrel.Sound is { } sound)
                PlayFx(sound);
            open.Execute();
        }
    }

    private void TapBoat(BoatModel boat)
    {
        // A waiting catch comes before the boat's own state. It is marked as claimed by way of the
        // boat, then sent through HandleUp like a direct tap on the fish, with a click event of
        // its own.
        if (_vesselsModel.GetBoatCargoByObjectId(boat.ObjectId) is { } fish)
        {
            fish.ClaimedBy = BoatCargoModel.ClaimedByBoat;
            HandleUp(fish);
        }
        else if (boat.IsIdle)
        {
            new SendBoatFishingCommand(boat).Execute();
        }
        else if (Now - boat.StartTime >= FishermanPatience)
        {
            ShowHint(boat, new TextHintData(TextHint.FrustratedFisherman));
        }
    }

    private void TapCatch(BoatCargoModel fish)
    {
        if (new ClaimBoatCargoCommand(fish) is not { IsAllowed: true } claim)
            return;
        // Built before the claim executes, so it shows the cargo as it stood at the tap. Turns of
        // 2, 3 and 1 are summed to a single gain of 6 fish.
        var change = new OneResourceChangeData
        {
            ObjectType = ObjectType.Material,
            DefId = Material.Fish,
            Amount = fish.Cargo.Sum(static turn => turn.Amount),
        };
        PlayFx(FxKey.BoatCargoClick);
        claim.Execute();
        ShowResourceAndXpChange(fish, change);
        // A boat left idle by the claim sails again at once, so the same tap collects and sends
        // out. If it is not idle, it is left alone.
        if (fish.Boat.IsIdle)
            new SendBoatFishingCommand(fish.Boat).Execute();
    }

    private void TapRuin(BuildingModel ruin)
    {
        // The hint names the town hall level from GetNextRenovationLevel, which may be 0, and is
        // held back while the renovation view is already open on this ruin. In states other than
        // Idle and Upgrading the tap has no answer.
        if (ruin.State == BuildingModel.Idle && !_uiService.ViewHasTarget(UIView.BuildingRenovationInfo, ruin))
            ShowHint(ruin, new TextHintData(TextHint.RuinUnlockInformation) { Replace = [GetNextRenovationLevel(ruin)] });
        else if (ruin.State == BuildingModel.Upgrading)
            HandleUpBuilding(ruin);
    }

    private void TapVisitor(ShipModel ship)
    {
        // An offer can be opened only while its ship lies at the docks; on the way in or out the
        // tap is ignored without a hint.
        if (ship.State != ShipState.AtDocks)
            return;
        if (ship.SourceType is SourceType.MerchantOffer or SourceType.VintageOffer)
            _uiService.Show(UIView.ShipsOffer, UILayerType.Window, ship);
        else if (ship.SourceType == SourceType.ItemsOffer && _offersModel.GetCargoByObjectId(ship.ObjectId) is { } chest)
            HandleUp(chest);
    }

    private void TapShip(ShipModel ship)
    {
        switch (ship.State)
        {
            case ShipState.AtDocks:
                // The ship is selected before its cargo is handled, so its menu is asked for even
                // when there is no cargo or the cargo gives nothing.
                Select(ship);
                if (_vesselsModel.GetShipCargoByObjectId(ship.ObjectId) is { } cargo)
                    HandleUp(cargo);
                break;
            case ShipState.ToDocks:
                ShowHint(ship, new TextHintData(TextHint.FrustratedCaptain));
                break;
            case ShipState.FromDocks:
                ShowHint(ship, new TextHintData(TextHint.ShipSailingAway));
                break;
        }
    }

    private void TapCargo(ShipCargoModel cargo)
    {
        // An upgrade that was paid for at sea is about to show.
        if (cargo.Ship.Level < cargo.Ship.UpgradeLevel)
            Select(cargo.Ship);
        // A null result means there is no gain to show, and so no floating number.
        if (ShipUiUtil.HandleShipCargo(cargo) is { } change)
            ShowResourceAndXpChange(cargo, change, targetOffsetY: -2);
    }

    private void Select(ShipModel ship)
    {
        if (ShowContextMenu(ship) is { } menu)
        {
            // The menu moves above the ship before the camera does, because the camera aims at
            // ViewBounds, which must be read at the final position.
            if (!HasRoomBelow(ship))
            {
                _uiService.UpdatePosition(menu.Id.ViewRelative(0.5, MenuAboveShip));
                menu.View!.CurrentState = "ABOVE_SHIP";
            }
            TweenCameraToShowContextMenu(menu.ViewBounds);
        }
        // Sent even when no menu came up, so listeners learn of the selection either way.
        ship.DispatchSelected();
    }

    /// <summary>
    /// Only the bounds are handed on, with no target, so the hint is placed by where the thing is
    /// at this moment.
    /// </summary>
    private void ShowHint(IInteractable at, TextHintData hint) => ShowAt(at.Bounds, UIView.TextHint, UILayerType.World, target: null, hint);
}
