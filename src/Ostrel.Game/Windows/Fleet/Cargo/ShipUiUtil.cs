namespace Ostrel.Game.Windows;

/// <summary>What every list of ships and the harbour itself do with a ship's cargo.</summary>
public static class ShipUiUtil
{
    /// <summary>From the end of a row to the middle of what rises beside it: the frame of the panel, and half of two amounts.</summary>
    private const double RoomBesideRow = 180;

    /// <summary>Shows what the ship carries now. The controls of a ship without cargo stay as they are.</summary>
    public static void UpdateShipCargoInUi(ShipModel ship, IHaveSkin imgMaterial, IHaveText lblMaterialAmount)
    {
        if (ship.Cargo is not { } cargo)
            return;
        if (cargo.MapLocation is SalvageModel)
        {
            imgMaterial.Picture.ShowIcon("80x74-chest-icon");
            lblMaterialAmount.Text = "?";
            return;
        }
        var (type, defId, amount) = Aboard(ship, cargo);
        var known = imgMaterial.Picture.ShowResource(type, defId);
        if (!known)
            imgMaterial.Picture.Clear();
        lblMaterialAmount.Text = known ? Utils.FormatNumber(amount) : "";
    }

    /// <summary>Unloads the ship and returns what the caller lets rise. Null: a chest has opened instead, or the cargo is gone already.</summary>
    public static ShipCargoChangeData? HandleShipCargo(ShipCargoModel cargo)
    {
        if (cargo.Ship.Cargo != cargo)
            return null;
        if (cargo.MapLocation is SalvageModel place)
        {
            OpenChest(cargo, place);
            return null;
        }
        GameContext.SoundService?.PlayFx(FxKey.ShipCargoClick);
        var change = new ShipCargoChangeData { XpForSail = cargo.TotalXp, CargoBonus = cargo.CargoBonus };
        if (cargo.OutputType is not null)
            (change.ObjectType, change.DefId, change.Amount) = (cargo.OutputType, cargo.OutputId, cargo.Cargo);
        new ClaimShipCargoCommand(cargo).Execute();
        return change;
    }

    /// <summary>Unloads a ship of a list, and lets what it brought rise from the button of its row.</summary>
    public static void UnloadAt(IBaseControl button, ShipModel ship, UILayerType layer)
    {
        if (ShipActions.CanUnload(ship) && HandleShipCargo(ship.Cargo!) is { } gains)
            GameContext.UI.ShowUIViewAtControl(gains, button, UIView.CollectResourceAndXp, layer);
    }

    /// <summary>The same for a panel at the edge of the sea: what the ship brought rises beside her row, where it hides no words.</summary>
    public static void UnloadBeside(IBaseControl row, ShipModel ship, UILayerType layer)
    {
        // The row may move with its ship.
        var corner = row.LocalToGlobal(default);
        var place = new UIRectangle(corner.X + row.Width + RoomBesideRow, corner.Y, 0, row.Height);
        if (ShipActions.CanUnload(ship) && HandleShipCargo(ship.Cargo!) is { } gains)
            GameContext.UI.ShowView(UIView.CollectResourceAndXp.Clone().TargetRelative(0.5, 1), layer, place)?.SetData(gains);
    }

    private static void OpenChest(ShipCargoModel cargo, SalvageModel place)
    {
        if (!GameContext.Features.IsEnabled(Feature.AnimatedChest))
        {
            // Captains and islands list ships, too, and their windows may not hide it.
            GameContext.UI.Show(place is ShipwreckModel ? UIView.ShipwreckCargo : UIView.ShiptreasureCargo, UILayerType.Window3, cargo);
        }
        else if (AnimatedChest.Open() is { } chest)
        {
            var video = chest.InitVideoReward(place.VideoRewardPlacement, place.DefId, place.ObjectId);
            chest.SetData(place.ChestRewardProvider);
            video.Settle(chest, () => new UnloadWreckAndTreasureCommand(cargo, video.IsWatched, video.Multiplier).TryExecute());
        }
    }

    private static (ObjectType? Type, int DefId, double Amount) Aboard(ShipModel ship, ShipCargoModel cargo)
    {
        var crewOrCapacity = ship.CapacityUsed != 0 ? ship.CapacityUsed : ship.SailorsUsed;
        return cargo.MapLocation switch
        {
            DealerModel or MarketplaceModel or RefresheableModel or SupplierModel or UpgradeableModel =>
                (cargo.OutputType, cargo.OutputId, cargo.Cargo + cargo.CargoBonus),
            // A ship at its berth has forgotten its voyage.
            _ when ship.HalfwayPassed || ship.Data is null => (ObjectType.Xp, 0, cargo.TotalXp),
            ContractorModel or GlobalContractorModel => (cargo.MapLocation.ObjectiveType, cargo.MapLocation.MaterialId, crewOrCapacity),
            EndlessContractorModel place when place.GetRequirement(ship.TargetSubId, ship.MapLocationLevel) is { } wish =>
                (wish.ObjectiveTypeId, wish.ObjectiveDefId, crewOrCapacity),
            SocialContractorModel place => (ObjectType.Material, place.MaterialId, ship.CapacityUsed),
            OutpostModel => (ObjectType.Sailor, 0, ship.SailorsUsed),
            _ => default,
        };
    }
}
