/*
 * Keeps boats, ships and captains in line with what the player has paid for or unlocked. Upgrades
 * bought while a vessel is away are held back: a boat gets its level when it finishes a turn, a
 * ship when its cargo is claimed or its voyage cancelled. Captain rotations are saved by a command
 * and then announced through notifications. MapFleetListeners connects the handlers to their
 * models.
 */
namespace Ostrel.Game.Windows;

/// <content>Boats, ships and captains.</content>
public sealed partial class ModelsController
{
    /// <summary>
    /// True only while the feature for new captains is off; a tavern alone is not enough.
    /// </summary>
    private static bool HasOlderTavern => GameContext.BuildablesModel.TavernBuilt && !GameContext.Features.IsEnabled(Feature.NewCaptains);

    /// <summary>Every free mooring gets a boat, which has a whole run behind it and brings its catch along.</summary>
    private static void ProcessBoatDocks()
    {
        // The start of production is set back by a full run: 4 turns of 300 put it 1200 before
        // now, so the catch is complete at once.
        foreach (var boat in DTOUtil.GetBoatDTO())
            GameContext.VesselsModel.AddBoat(boat.DefId, boat.Dock, GameContext.GameValue.BoatLevel, level: 0, productionStart: Now - boat.TurnsCount * boat.TurnTime);
    }

    private static void OnBoatLevelChanged(GameValueEvent changed) => GameContext.VesselsModel.SetBoatLevel(GameContext.GameValue.BoatLevel);

    /// <summary>A boat that was out when the pier grew grows now, and its catch so far is taken in.</summary>
    private static void OnBoatFinishedTurn(VesselsModelEvent turn)
    {
        var vessels = GameContext.VesselsModel;
        var boatId = turn.Boats[0].ObjectId;
        // Goes on only if the level was really changed and the boat has cargo; an ordinary turn
        // ends here.
        if (!vessels.SetBoatLevelForObjectId(GameContext.GameValue.BoatLevel, boatId) || vessels.GetBoatCargoByObjectId(boatId) is not { } cargo)
            return;
        // Has to be marked before either way of claiming below, so that both carry the same
        // reason.
        cargo.ClaimedBy = BoatCargoModel.ClaimedByLevelup;
        // A city that has started takes the cargo in itself; without one the command claims it
        // directly, so the catch does not wait for the scene.
        if (GameContext.Control.City is { Started: true } city)
            city.HandleUp(cargo);
        else
            new ClaimBoatCargoCommand(cargo).Execute();
    }

    /// <summary>What the store was paid for arrives without its windows too; while they are there, they show it first.</summary>
    private static void CollectPaidSlots(CaptainsNewModelEvent? updated = null)
    {
        // Collects at once if there is no interface yet or neither window is shown. The argument
        // is not used; its default lets the method be called without an event as well as by the
        // listener.
        if (GameContext.UI is not { } ui || !(ui.IsAnyShown(UIView.CaptainGachaPaymentConfirmation) || ui.IsAnyShown(UIView.ShardChestOpened)))
            new CollectPaidSlotsCommand().Execute();
    }

    private static void OnShipsAdded(VesselsModelEvent added)
    {
        if (added.Ships.Count == 0)
            Logger.Of<ModelsController>().Verbose(LogLevel.Warn, "Ships added without details.", tags: [LogTag.Client]);
        // Ships that were activated, and below those of the subscription, are not announced as
        // new.
        if (added.ShipWasActivated)
            return;
        foreach (var ship in added.Ships.Where(static ship => !ship.IsSubscription))
            GameContext.NotificationModel.CreateNotification(ship);
    }

    /// <summary>
    /// The event's first cargo names the ship; only that one is handled.
    /// </summary>
    private static void OnShipCargoClaimed(VesselsModelEvent claimed) => OnVoyageOver(claimed.ShipCargo[0].Ship);

    private static void OnShipCanceled(VesselsModelEvent canceled) => OnVoyageOver(canceled.Ships[0]);

    /// <summary>A ship stays as it left until its voyage is over.</summary>
    private static void OnVoyageOver(ShipModel ship)
    {
        // A subscription ship has no paid levels to catch up on here and is refreshed as a whole.
        if (ship.IsSubscription)
            UpdateSubscriptionShip();
        else
            HandleShipUpgrade(ship);
    }

    /// <summary>
    /// Brings the ship's level up to the one paid for. With token upgrades, sailors and capacity
    /// have separate levels and are raised independently; other ships have one level for both.
    /// </summary>
    private static void HandleShipUpgrade(ShipModel ship)
    {
        if (ship.Definition.TokenUpgrade)
        {
            Raise(ship.SailorsLevel, ship.SailorsUpgradeLevel, ShipLevelDefinition.SailorsKind);
            Raise(ship.CapacityLevel, ship.CapacityUpgradeLevel, ShipLevelDefinition.CapacityKind);
        }
        else
        {
            Raise(ship.Level, ship.UpgradeLevel, ShipLevelDefinition.Both);
        }

        void Raise(int level, int paidLevel, string kind)
        {
            // A ship at level 3 with level 5 paid goes straight to 5; with equal levels nothing is
            // called, so a voyage without an upgrade changes nothing.
            if (level < paidLevel)
                GameContext.VesselsModel.UpgradeShipToLevel(ship.ObjectId, paidLevel, kind, updateOnlyLevel: true);
        }
    }

    private static void DrawCaptains()
    {
        GameContext.CaptainsModel.UpdateRotate();
        GameContext.CaptainsModel.UpdateRotatedCaptains();
        GameContext.CaptainsModel.UpdateEventCaptains();
    }

    private static void OnRotatedCaptainsUpdate(CaptainsModelEvent rotated)
    {
        // The rotation is saved and the notifications recalculated before the captains now on
        // offer get theirs.
        new SaveCaptainRotationCommand().Execute();
        GameContext.NotificationModel.Recalculate();
        foreach (var captain in GameContext.CaptainsModel.RotatedCaptains)
            GameContext.NotificationModel.CreateNotification(captain);
    }

    private static void OnRotatedSubCaptainsUpdate(CaptainsModelEvent rotated)
    {
        // Without a new seed there is nothing to save or announce. With one, the rotation is saved
        // for everybody, but the captain is announced only while the subscription is active.
        if (!rotated.SeedUpdated)
            return;
        new SaveSubCaptainRotationCommand().Execute();
        if (GameContext.Subscription.IsActive(Now) && GameContext.CaptainsModel.SubscriptionCap is { } captain)
            GameContext.NotificationModel.CreateNotification(captain);
    }

    private void MapFleetListeners()
    {
        _eventMap.Map(GameContext.CaptainsNewModel, CaptainsNewModelEvent.GachaSlotsUpdated, CollectPaidSlots);
        _eventMap.Map(GameContext.GameValue, GameValueEvent.BoatLevelChanged, OnBoatLevelChanged);
        _eventMap.Map(GameContext.VesselsModel, VesselsModelEvent.BoatFinishedTurn, OnBoatFinishedTurn);
        _eventMap.Map(GameContext.VesselsModel, VesselsModelEvent.ShipAdded, OnShipsAdded);
        _eventMap.Map(GameContext.VesselsModel, VesselsModelEvent.ShipCargoClaimed, OnShipCargoClaimed);
        _eventMap.Map(GameContext.VesselsModel, VesselsModelEvent.ShipCanceled, OnShipCanceled);
        _eventMap.Map(GameContext.CaptainsModel, CaptainsModelEvent.RotatedCaptainsUpdate, OnRotatedCaptainsUpdate);
        _eventMap.Map(GameContext.CaptainsModel, CaptainsModelEvent.RotatedSubCaptainsUpdate, OnRotatedSubCaptainsUpdate);
    }
}
