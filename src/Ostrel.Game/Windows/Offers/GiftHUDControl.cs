/*
 * Keeps the gift button in step with time and player. FindGift chooses the gift, sets the button's
 * state and sets one alarm for the next moment at which that state changes, which calls FindGift
 * again. Collecting a gift also starts a new search.
 */
namespace Ostrel.Game.Windows;

/// <summary>The button of the earliest gift that the player may still collect.</summary>
public sealed class GiftHUDControl : HudTrait
{
    [Component] private Button btnGift = null!;
    [Component] private Label lblGiftTime = null!;
    [Component] private IHaveText tooltipBirthday = null!;

    private GiftDefinition? _gift;
    private Alarm _change = null!;

    public override void Start()
    {
        base.Start();
        _change = Own(new Alarm(FindGift));
        MapListener(GameContext.PlayerModel, PlayerModelEvent.GiftCollected, _ => FindGift());
        MapListener(GameContext.PlayerModel, PlayerModelEvent.LevelChanged, OnPlayerLevelChanged);
        MapButton(btnGift, OnBtnGift);
        FindGift();
    }

    private void FindGift()
    {
        var (player, now) = (GameContext.PlayerModel, GameContext.SynchronizedTime.Timestamp);
        // Gifts that have not started yet are kept in the search, so that the alarm can wait for
        // the first of them.
        var next = GameContext.Definitions.GetAll<GiftDefinition>(ObjectType.Gift)
            .Where(gift => now < gift.EndTime && gift.PlayerLevel <= player.Level && !player.CollectedGifts.Contains(gift.DefId))
            .MinBy(static gift => gift.StartTime);
        _gift = next?.StartTime <= now ? next : null;
        var isLastCall = _gift?.StartTime + _gift?.Duration <= now;
        // For a gift with start 100, duration 50 and end 200: at 80 the button is off and the
        // alarm waits for 100, at 120 it counts down and waits for 150, at 160 it is collectable
        // and waits for 200. At 200 the gift drops out of the search.
        _change.Set(_gift is null ? next?.StartTime : isLastCall ? _gift.EndTime : _gift.StartTime + _gift.Duration);
        View.CurrentState = _gift is null ? "GIFT_OFF" : isLastCall ? "GIFT_COLLECTABLE" : "GIFT_COUNTDOWN";
        // What is said of the last one may still be fading.
        if (_gift is null)
            return;
        // It can be had until its end, also while the button only shouts.
        CountdownOf(lblGiftTime).Start(_gift.EndTime);
        CountdownOf(tooltipBirthday).Start(_gift.EndTime);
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
