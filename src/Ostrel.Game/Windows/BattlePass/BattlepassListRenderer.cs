/*
 * Draws one tier of the pass as two halves, standard and extra, and handles the claims made from
 * it. Begin ties model events to a redraw and the buttons to their handlers; Draw sets the
 * purchase state and then has each half write its own view states and controls. A click fetches
 * the reward through RewardOf, may pass through a video offer on the standard half, and ends in
 * Collect, which checks the tier again before it runs the claim command and shows the gain. The
 * row stores nothing itself: it reads the pass from its context and the tier from Item.
 */
namespace Ostrel.Game.Windows;

/// <summary>One tier of the pass, which is the list's context: its goal, everybody's reward above and the buyers' below.</summary>
public sealed class BattlepassListRenderer : Row<BattlePassTierDefinition>
{
    [Component] private Label lblProgress = null!, lblRewardAmount = null!, lblCaptainBonus = null!, lblExtraRewardAmount = null!, lblExtraCaptainBonus = null!;
    [Component] private Image imgMaterial = null!, imgReward = null!, imgCaptainBonus = null!, imgExtraReward = null!, imgExtraCaptainBonus = null!;
    [Component] private Button btnReward = null!, btnExtraReward = null!, btnEarned = null!, btnExtraEarned = null!;

    /// <summary>
    /// The list's owner must set the pass as RendererContext before it shows the rows, or this has
    /// nothing to cast.
    /// </summary>
    private BattlepassModel Pass => (BattlepassModel)Context!;

    /// <summary>
    /// The words become parts of state names, as in COLLECTED_REWARD or CAPTAIN_STANDARD; "s6" is
    /// the whole name used when no kind applies.
    /// </summary>
    private Half Standard => new(BattlepassesModel.Standard, "REWARD", "STANDARD", "s6", imgReward, lblRewardAmount, imgCaptainBonus, lblCaptainBonus);

    private Half Extra => new(
        BattlepassesModel.Extra, "EXTRA_REWARD", "EXTRA", "s7", imgExtraReward, lblExtraRewardAmount, imgExtraCaptainBonus, lblExtraCaptainBonus);

    protected override void Begin(BattlePassTierDefinition tier)
    {
        lblProgress.Text = Utils.FormatNumber(tier.GoalAmount);
        imgMaterial.Picture.ShowMaterial(Pass.CollectedMaterialId);
        foreach (var change in BattlepassWindows.Changes)
            MapListener(GameContext.Battlepasses, change, Redraw);
        MapListener(GameContext.MaterialModel, MaterialModelEvent.Updated, Redraw);
        MapListener(GameContext.PlayerModel, PlayerModelEvent.LevelChanged, Redraw);
        // IsBeingPaid asks the payment service, so the row must redraw when a payment is consumed.
        MapListener(GameContext.PaymentService, PaymentServiceEvent.ConsumedUpdated, Redraw);
        MapSignal(btnReward.OnTriggered, OnBtnReward);
        MapSignal(btnExtraReward.OnTriggered, OnBtnExtraReward);
        MapButton(btnEarned, () => TextHint.ShowAt(btnEarned, "PASS_ONE_BY_ONE"));
        MapButton(btnExtraEarned, () => TextHint.ShowAt(btnExtraEarned, "PASS_ONE_BY_ONE"));
    }

    protected override void Draw(BattlePassTierDefinition tier)
    {
        // The order matters: a payment still under way is shown as such even if the sale has been
        // disabled meanwhile.
        View.CurrentState = Pass.IsBought ? "PURCHASED_PASS"
            : Pass.IsBeingPaid ? "PASS_IN_PROGRESS"
            : Pass.Purchased == BattlepassModel.Disabled ? "PASS_PURCHASE_DISABLED"
            : "NOT_PURCHASED_PASS";
        Draw(Extra);
        Draw(Standard);
    }

    private static CaptainDefinition? CaptainOf(IReward reward) =>
        reward.ObjectType == ObjectType.Captain ? GameContext.Definitions.GetDefinition<CaptainDefinition>(ObjectType.Captain, reward.DefId) : null;

    /// <summary>Of ships, captains and chests there is always one.</summary>
    private static string? KindOf(IReward reward) =>
        reward.ObjectType == ObjectType.Captain ? "CAPTAIN" : reward.ObjectType == ObjectType.Chest ? "CHEST" : reward.ObjectType == ObjectType.Ship ? "SHIP" : null;

    private static void Collect(BattlepassModel pass, int tierId, string type, ChestReward reward, IBaseControl from, bool isVideoRewarded = false)
    {
        // After a video this runs long after the click, so the tier must still be the next of its
        // track and claimable; otherwise nothing is claimed or shown.
        var track = pass.GetTrack(type)!;
        if (track.NextTierId != tierId || !pass.CanClaimNow(type))
            return;

        // Fetched before the claim runs, with the player's level of that moment. It stays null for
        // other rewards, which sends them to the branches below.
        var chest = reward.ObjectType == ObjectType.Chest ? track.GetProvider(tierId, GameContext.PlayerModel.Level) : null;
        new ClaimBattlepassRewardsCommand([reward], type, isVideoRewarded).Execute();
        var ui = GameContext.UI;
        if (chest is not null)
        {
            ui.Show(UIView.ChestRewardOpened, UILayerType.Popup, chest);
        }
        else if (reward.ObjectType == ObjectType.Ship)
        {
            ui.Show(UIView.BattlepassCollectShip, UILayerType.Popup, new BattlepassShip(reward.DefId, IsOwned: true));
        }
        else if (CaptainOf(reward) is { } captain)
        {
            var change = new CaptainChangeData { DefId = captain.DefId, BonusAmount = reward.BonusAmount, Charges = captain.Charges };
            ui.ShowUIViewAtControl(change, from, UIView.CollectCaptain, UILayerType.WindowHint);
        }
        else if (KindOf(reward) is null)
        {
            // Only rewards without a kind come here. A chest for which no provider was found has a
            // kind, so it gets no popup at all.
            var change = new OneResourceChangeData { ObjectType = reward.ObjectType, DefId = reward.DefId, Amount = reward.Amount };
            ui.ShowUIViewAtControl(change, from, UIView.CollectResourceAndXp, UILayerType.WindowHint);
        }
    }

    private ChestReward? RewardOf(string type) => Pass.RewardOf(type, Item.Id);

    private void Draw(Half half)
    {
        var (track, reward) = (Pass.GetTrack(half.Type)!, RewardOf(half.Type));
        // Tier ids rise along the track: with ClaimedTierId 4, tier 4 is collected and tier 5 is
        // not.
        var collected = Item.Id <= track.ClaimedTierId;
        // Three names are set in turn: availability, claimability and kind. Say the player has 120
        // points and tier 3 is next on the standard track: tier 3 with goal 100 is COLLECTABLE_,
        // tier 4 with goal 110 is EARNED_, tier 5 with goal 150 is NON_COLLECTABLE_, and so is
        // tier 2, already claimed.
        View.CurrentState = (reward is null ? "NOT_AVAIL_" : collected ? "COLLECTED_" : "AVAIL_") + half.Reward;
        // What waits behind the next one is the player's too.
        View.CurrentState = (Pass.Points < Item.GoalAmount ? "NON_COLLECTABLE_"
            : track.NextTierId == Item.Id ? "COLLECTABLE_"
            : !collected && (Pass.IsBought || half.Type == BattlepassesModel.Standard) ? "EARNED_"
            : "NON_COLLECTABLE_") + half.Reward;
        View.CurrentState = reward is not null && !collected && KindOf(reward) is { } kind ? $"{kind}_{half.Track}" : half.Plain;
        half.Picture.Picture.ShowReward(reward?.ObjectType, reward?.DefId ?? 0);
        // A single item gets an empty label, except a material, whose number is shown even when it
        // is 1.
        half.Amount.Text = reward is { Amount: > 1 } || reward?.ObjectType == ObjectType.Material ? Utils.FormatNumberKMBT(reward.Amount) : "";
        if (reward is not null && CaptainOf(reward) is { } captain)
            CaptainBonusView.Show(captain, reward.BonusAmount, half.Bonus, half.BonusAmount);
    }

    private void OnBtnReward()
    {
        // The row may show another tier by the time that a video has ended.
        var (pass, tierId) = (Pass, Item.Id);
        // Checked before the offer, so that nobody watches a video for a tier that cannot be
        // claimed.
        if (RewardOf(BattlepassesModel.Standard) is not { } reward || pass.Standard.NextTierId != tierId || !pass.CanClaimNow(BattlepassesModel.Standard))
            return;
        if (HasVideo(reward))
            GameContext.UI.Show(UIView.BattlepassVideoadd, UILayerType.Popup, new BattlepassVideoOffer(reward, BattlepassModel.RewardMultiplier, Take));
        else
            Take(watched: false);

        // Called at once, or by the video window as it closes. Without a video the factor is 1 and
        // the amount stays as it was.
        void Take(bool watched)
        {
            reward.Amount *= watched ? BattlepassModel.RewardMultiplier : 1;
            Collect(pass, tierId, BattlepassesModel.Standard, reward, imgReward, watched);
        }
    }

    private bool HasVideo(ChestReward reward)
    {
        // Only players without the pass get the offer, and only for materials and sailors.
        if (!GameContext.Features.IsEnabled(Feature.BattlepassVideoAdd) || Pass.IsBought
            || (reward.ObjectType != ObjectType.Material && reward.ObjectType != ObjectType.Sailor))
        {
            return false;
        }

        // Made just to ask whether a video is ready and disposed on return; the offer's window
        // makes its own.
        using var video = new RewardVideo(VideoRewardPlacement.BattlepassReward);
        return video.IsAvailable;
    }

    private void OnBtnExtraReward()
    {
        // Without the pass a click leads to the payment, whatever the tier. Buyers go straight to
        // Collect, which does the checking.
        if (!Pass.IsBought)
            Pass.OpenPayment();
        else if (RewardOf(BattlepassesModel.Extra) is { } reward)
            Collect(Pass, Item.Id, BattlepassesModel.Extra, reward, imgExtraReward);
    }

    /// <summary>One of the two rewards: its track, the words that its states are made of, and its controls.</summary>
    private readonly record struct Half(string Type, string Reward, string Track, string Plain, Image Picture, Label Amount, Image Bonus, Label BonusAmount);
}
