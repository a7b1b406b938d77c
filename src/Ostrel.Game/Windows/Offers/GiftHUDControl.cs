namespace Ostrel.Game.Windows;

/// <summary>The button of the earliest gift that the player may still collect.</summary>
public sealed class GiftHUDControl : HudTrait
{
    [Component] private Button btnGift = null!;
    [Component] private Label lblGiftTime = null!;
    [Component] private IHaveText? tooltipBirthday;

    private GiftDefinition? _gift;
    private Countdown _countdown = null!;
    private Alarm _change = null!;

    public override void Start()
    {
        base.Start();
        _countdown = Own(new Countdown(ShowTime));
        _change = Own(new Alarm(FindGift));
        MapListener(GameContext.PlayerModel, PlayerModelEvent.GiftCollected, _ => FindGift());
        MapListener(GameContext.PlayerModel, PlayerModelEvent.LevelChanged, OnPlayerLevelChanged);
        MapButton(btnGift, OnBtnGift);
        FindGift();
    }

    private void FindGift()
    {
        var (player, now) = (GameContext.PlayerModel, GameContext.SynchronizedTime.Timestamp);
        var next = GameContext.Definitions.GetAll<GiftDefinition>(ObjectType.Gift)
            .Where(gift => now < gift.EndTime && gift.PlayerLevel <= player.Level && !player.CollectedGifts.Contains(gift.DefId))
            .MinBy(static gift => gift.StartTime);
        _gift = next?.StartTime <= now ? next : null;
        _change.Set(_gift?.EndTime ?? next?.StartTime);
        UpdateView();
    }

    private void UpdateView()
    {
        var countdownEnd = _gift is null ? 0 : _gift.StartTime + _gift.Duration;
        _countdown.Start(countdownEnd, onOver: UpdateView);
        View.CurrentState = _gift is null ? "GIFT_OFF" : _countdown.IsOver ? "GIFT_COLLECTABLE" : "GIFT_COUNTDOWN";
    }

    private void ShowTime(ReadOnlySpan<char> time)
    {
        lblGiftTime.Write(time);
        tooltipBirthday?.Write("SPBD001".Localized(), time);
    }

    private void OnPlayerLevelChanged(PlayerModelEvent changed)
    {
        if (_gift is null)
            FindGift();
    }

    private void OnBtnGift()
    {
        if (_gift is not null)
            GameContext.UI.Show(UIView.Gift, UILayerType.Window, _gift);
    }
}
