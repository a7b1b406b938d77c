/*
 * Opens the challenges from the HUD and keeps the badge up to date. Changes of features,
 * challenges or leaderboard all lead to OnChanged, which recomputes everything and ignores the
 * cause.
 */
namespace Ostrel.Game.Windows;

/// <summary>The button of the challenges, with a badge while a reward or a new challenge waits.</summary>
public sealed class ChallengesHUDControl : HudTrait
{
    [Component] private Button? btnChallenges;
    [Component] private IBaseControl? grpAlertChallenges;

    public Button? BtnChallenges => btnChallenges;

    public static bool HasNotification(ChallengesModel model) =>
        model.GetActiveSlotsWithChallenges().Any(slot => model.GetActiveChallengeInSlot(slot.DefId)?.HasClaimableTier == true)
        || model.HasChangedSlots || model.HasAnyLateReward;

    public override void Start()
    {
        base.Start();
        MapButton(btnChallenges, static () => new ChallengesOpenCommand(initialOpening: true).Execute());
        MapListener(GameContext.Features, FeatureModelEvent.Changed, OnChanged);
        MapListener(GameContext.Challenges, ChallengesModelEvent.Updated, OnChanged);
        MapListener(GameContext.LeaderBoard, LeaderBoardModelEvent.Changed, OnChanged);
        // The listeners report only later changes, so the first state is drawn here.
        OnChanged(null);
    }

    private void OnChanged(object? cause)
    {
        var enabled = ChallengesUtils.ChallengesEnabled;
        View.SetSwitch("CHALLENGES", enabled);
        // Asked after the switch is set, as that can change whether the button shows. While it is
        // hidden, the badge keeps its last value.
        if (enabled && btnChallenges is { Visible: true })
            grpAlertChallenges?.Visible = HasNotification(GameContext.Challenges);
    }
}
