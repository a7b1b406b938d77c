/*
 * Draws one captain's card in the tavern and turns its buttons into requests. Begin wires the
 * buttons and the model events that call for a redraw, and Draw sets one view state after another
 * for the action, tier, lock, level and notification. Hiring, assigning and the like are not done
 * here: Tell passes a TavernAction on, and only the upgrade button opens a window itself.
 */
namespace Ostrel.Game.Windows;

/// <summary>A captain's card in the tavern. It asks the tavern for whatever is to be done.</summary>
public sealed class TavernCaptainRenderer : Row<CaptainNewModel>
{
    [Component] private Label lblLevel = null!, lblPlayerLevel = null!;
    [Component] private Button btnAction = null!, btnGetShards = null!, btnUpgrade = null!;

    public CaptainNewModel? Captain => HasItem ? Item : null;

    /// <summary>
    /// Null when the list was given no ship, and Action then offers what can be done without one.
    /// </summary>
    private ShipModel? Ship => Context as ShipModel;

    /// <summary>Null for a captain whom the player's level does not allow yet.</summary>
    private string? Action =>
        !CaptainActions.IsUnlocked(Item) ? null
        : Item.ShipId == Ship?.ObjectId ? TavernAction.Unassign
        : Item.IsHireable ? TavernAction.Hire
        : Ship is null ? TavernAction.WithoutShip(Item)
        : Ship.CaptainNew is null ? TavernAction.Assign
        : TavernAction.Switch;

    protected override void Begin(CaptainNewModel captain)
    {
        MapButton(btnAction, OnBtnAction);
        MapButton(btnGetShards, () => Tell(new TavernAction(TavernAction.NeedShards, captain)));
        MapButton(btnUpgrade, OnBtnUpgrade);
        var model = GameContext.CaptainsNewModel;
        MapListener(model, CaptainsNewModelEvent.CaptainLeveluped, Redraw);
        MapListener(model, CaptainsNewModelEvent.CaptainUnassign, Redraw);
        MapListener(model, CaptainsNewModelEvent.CaptainAssigned, Redraw);
        // These two events name a captain, and OnCaptainUpdate skips those about others. The three
        // above redraw the card whoever has changed.
        MapListener(model, CaptainsNewModelEvent.CaptainTieruped, OnCaptainUpdate);
        MapListener(model, CaptainsNewModelEvent.ShardsAdded, OnCaptainUpdate);
        MapListener(GameContext.MaterialModel, MaterialModelEvent.Updated, Redraw);
        new ShopMarks(View).ShowId(UIText.Of(captain.DefId));
    }

    protected override void Draw(CaptainNewModel captain)
    {
        var unlocked = CaptainActions.IsUnlocked(captain);
        // Action has no case for missing shards, so they are worked out here. They set the
        // NeedShards state and grey the stars, as a locked captain does.
        var needsShards = unlocked && captain is { IsHired: false, IsHireable: false };
        View.CurrentState = Action ?? "default";
        View.CurrentState = captain.HasNextTier ? "TIER" : "MAX_TIER";
        View.CurrentState = unlocked ? "UNLOCKED" : "LOCKED";
        View.CurrentState = unlocked && captain.IsHired ? "UPG" : "NO_UPG";
        View.CurrentState = !unlocked ? "NO_PROGRESS" : captain.HasNextLevel || captain.HasNextTier ? "LEVEL" : "MAXED";
        View.CurrentState = needsShards ? TavernAction.NeedShards : "NO_NEED";
        // A notification outranks a possible upgrade. READY_TO_USE is more than a look, as
        // ClearNotification later reads it from the view to decide whether to remove the
        // notification.
        View.CurrentState = GameContext.NotificationModel.HasNotification(captain.Def) ? "READY_TO_USE"
            : unlocked && (CaptainActions.CanLevelUp(captain) || CaptainActions.CanTierUp(captain)) ? "UPGRADEABLE"
            : "NO_NOTIF";
        View.Fill(lblLevel, captain.Level);
        View.Fill(lblPlayerLevel, captain.UnlockLevel);

        var card = new CaptainCard(View);
        card.Show(captain);
        card.ShowShards(captain);
        card.ShowStars(captain, !unlocked || needsShards ? StarsFil.GreyStar : StarsFil.GreenStar);
    }

    /// <summary>
    /// A card that was shown as ready counts as seen once the row lets go of its captain.
    /// </summary>
    protected override void End(CaptainNewModel captain) => ClearNotification();

    private void ClearNotification()
    {
        if (View.IsCurrentState("READY_TO_USE"))
            GameContext.NotificationModel.RemoveNotification(Item.Def);
    }

    private void OnCaptainUpdate(CaptainsNewModelEvent changed)
    {
        if (changed.CaptainDefId == Item.DefId)
            Redraw();
    }

    private void OnBtnAction()
    {
        if (Action is { } action)
            Tell(new TavernAction(action, Item));
    }

    private void OnBtnUpgrade()
    {
        // The notification goes first, so that the redraw no longer finds it and drops
        // READY_TO_USE.
        ClearNotification();
        Redraw();
        GameContext.UI.Show(UIView.TavernCaptainUpgrade, UILayerType.Popup, new CaptainUpgradeData(Item, ControlSignal, Ship));
    }
}
