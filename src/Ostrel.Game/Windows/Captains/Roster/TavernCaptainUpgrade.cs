/*
 * Shows one captain with the next step open to him and the ship he serves on. NextStep and
 * ShipAction are worked out afresh each time they are read, so the view states and the buttons
 * follow the same rules. Rises in level and tier are executed here by commands and then
 * celebrated; other requests close the window and go to the tavern through the signal as a
 * TavernAction.
 */
namespace Ostrel.Game.Windows;

/// <param name="Signal">The way to the tavern.</param>
/// <param name="Ship">The ship for which the tavern was opened.</param>
public sealed record CaptainUpgradeData(CaptainNewModel Captain, UISignal1<object?>? Signal, ShipModel? Ship);

/// <summary>One captain: his next level for experience, his next rank for shards, and his ship.</summary>
public sealed class TavernCaptainUpgrade : Window<CaptainUpgradeData>
{
    private const string LevelUp = "LEVEL_UP";
    private const string TierUp = "TIER_UP";
    private const double FlashSeconds = 0.5;

    [Component] private Label lblName = null!, lblBonusDesc = null!, lblLevelupDesc = null!, lblShipName = null!;
    [Component] private Label lblLevelCurrent = null!, lblLevelMax = null!, lblCaptainXpBtn = null!;
    [Component] private Image imgCaptainXpBtn = null!, imgShip = null!;
    [Component] private Button btnCaptain = null!, btnShip = null!;
    [Component] private ISpineUIControl? spineUpgradeShip;

    private ShakeRotationAnim _levelUpAnim = null!;

    public TavernCaptainUpgrade() => AddTrait(KeyboardTrait.CloseStatic());

    public CaptainNewModel Captain => Data.Captain;

    /// <summary>Null when he has reached the very top.</summary>
    private string? NextStep => Captain switch
    {
        { IsHired: false } => TavernAction.NeedShards,
        { HasNextLevel: true } => CaptainActions.CanLevelUp(Captain) ? LevelUp : TavernAction.NeedXp,
        { HasNextTier: true } => CaptainActions.CanTierUp(Captain) ? TierUp : TavernAction.NeedShards,
        _ => null,
    };

    /// <summary>
    /// A given ship other than his own yields Switch, even if no captain is aboard it, whereas the
    /// card in the list tells Assign from Switch.
    /// </summary>
    private string ShipAction =>
        Data.Ship is null ? TavernAction.WithoutShip(Captain) : Data.Ship.ObjectId == Captain.ShipId ? TavernAction.Unassign : TavernAction.Switch;

    protected override void Begin(CaptainUpgradeData data)
    {
        PlayFx(FxKey.UiOpen);
        _levelUpAnim = Own(new ShakeRotationAnim(lblLevelCurrent) { MaxRot = 12, OffsetX = 10 });
        imgCaptainXpBtn.Picture.ShowMaterial(CaptainActions.XpMaterial);
        MapButton(btnCaptain, OnBtnCaptain);
        MapButton(btnShip, () => AskTavern(ShipAction));
        MapListener(GameContext.CaptainsNewModel, CaptainsNewModelEvent.CaptainUnassign, Redraw);
        MapListener(GameContext.MaterialModel, MaterialModelEvent.Updated, Redraw);
    }

    protected override void Draw(CaptainUpgradeData data)
    {
        new CaptainPurse(View).Show();
        UpdateCaptainView(data.Captain);
        UpdateShipView(data.Captain);
    }

    private void UpdateCaptainView(CaptainNewModel captain)
    {
        var card = new CaptainCard(View);
        card.Show(captain);
        card.ShowShards(captain);
        card.ShowStars(captain);
        View.CurrentState = NextStep ?? "default";
        // RISING while a higher tier is left, MAX_TIER when only levels remain, MAX_LEVEL when
        // neither does.
        View.CurrentState = captain.HasNextTier ? "RISING" : captain.HasNextLevel ? "MAX_TIER" : "MAX_LEVEL";
        View.CurrentState = captain.BonusType;

        // A captain at level 0 is shown with the figures of level 1. With a bonus of 10 now and 12
        // at the next level the gain reads 2; at the last level nextBonus falls back to bonus and
        // the gain is 0.
        var level = Math.Max(1, captain.Level);
        var bonus = captain.Def.GetCaptainLevel(level)?.BonusAmount ?? 0;
        var nextBonus = captain.Def.GetCaptainLevel(level + 1)?.BonusAmount ?? bonus;
        lblName.TextColor = captain.RarityDef?.Color ?? lblName.TextColor;
        lblBonusDesc.Text = captain.DescLoc.Localized(bonus);
        View.UpdateLocalizedPropertyWithState(lblLevelupDesc, "text", [nextBonus - bonus], captain.BonusType ?? "");
        View.Fill(lblLevelCurrent, level);
        View.Fill(lblLevelMax, captain.TierMaxLevel);
        View.Fill(lblCaptainXpBtn, Utils.FormatNumberKMBT(captain.XpCost));
    }

    private void UpdateShipView(CaptainNewModel captain)
    {
        View.CurrentState = ShipAction;
        View.CurrentState = CaptainActions.IsOnVoyage(captain) ? "SHIP_ON_THE_WAY" : "SHIP_IDLE";
        if (captain.ShipId > 0 && GameContext.VesselsModel.GetShip(captain.ShipId) is { } ship)
        {
            imgShip.Picture.ShowShip(ship.Definition);
            lblShipName.Text = ship.Definition.NameLoc.Localized();
        }
        else
        {
            imgShip.Picture.Show(Thumbnail.UI, "ship_silhouette");
        }
    }

    private void OnBtnCaptain()
    {
        // NextStep is read at the click, not kept from the last draw. Null matches no case, and
        // the last case takes a need for shards or experience to the tavern.
        switch (NextStep)
        {
            case LevelUp:
                // The command runs before Celebrate, whose Redraw reads the captain's level anew.
                new LevelupCaptainCommand(Captain).Execute();
                Celebrate();
                _levelUpAnim.Play();
                break;
            case TierUp:
                new TierupCaptainCommand(Captain).Execute();
                Celebrate();
                // The stars are shown again after the redraw to get the object that flashes.
                // Captain.Tier is read after the command, so the flash falls on the star of the
                // tier he has then.
                new CaptainCard(View).ShowStars(Captain).FlashStar(Captain.Tier, FlashSeconds);
                break;
            case { } need:
                AskTavern(need);
                break;
        }
    }

    private void Celebrate()
    {
        spineUpgradeShip?.Play(spineUpgradeShip.Animation);
        Redraw();
    }

    private void AskTavern(string action)
    {
        PlayFx(FxKey.UiClose);
        // Data is still read after Close, so this relies on the window keeping it. Without a
        // signal the window only closes.
        Close();
        Data.Signal?.Dispatch(new TavernAction(action, Captain));
    }
}
