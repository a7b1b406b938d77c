/*
 * Switches the campaign mark on the HUD and shakes the gem icon. SetupOfferwall tries at once and
 * then every 10 seconds until the service is available, when it drops its trigger and calls
 * OnCheckAvailability. From then on the _nextChange alarm repeats that check. A click on either
 * gem button ends the shaking for as long as this control lives.
 */
namespace Ostrel.Game.Windows;

/// <summary>Marks the gems while the offerwall has a campaign, and shakes them until the player has looked.</summary>
public sealed class OfferwallHUDControl : HudTrait
{
    private const int SecondsBetweenTries = 10;
    private const int SecondsBetweenShakes = 5;

    [Component] private IHaveInteraction btnGems = null!, btnGemCounter = null!;
    [Component] private Image imgGem = null!;

    private Alarm _nextChange = null!;
    private ShakeRotationAnim _shakeAnim = null!;
    private bool _offerwallSeen;

    public override void Start()
    {
        base.Start();
        _nextChange = Own(new Alarm(OnCheckAvailability));
        _shakeAnim = Own(new ShakeRotationAnim(imgGem) { Repeat = true, RepeatDelay = SecondsBetweenShakes });
        MapSignal(btnGems.OnTriggered, OnGemsTrigerred);
        MapSignal(btnGemCounter.OnTriggered, OnGemsTrigerred);
        // Mapped before the direct call, so that a first try that succeeds can already remove the
        // trigger.
        MapTrigger(SetupOfferwall, SecondsBetweenTries, repeat: true);
        SetupOfferwall();
    }

    private void SetupOfferwall()
    {
        if (!GameContext.OfferwallService.IsAvailable())
            return;
        UnmapTrigger(SetupOfferwall);
        OnCheckAvailability();
    }

    private void OnCheckAvailability()
    {
        var now = GameContext.SynchronizedTime.Timestamp;
        var campaign = OfferwallDefinition.GetCurrentOfferwall(now, GameContext.Definitions);
        View.SetSwitch("OFFERWALL", campaign?.StartTime <= now);
        _nextChange.Set(campaign?.NextChange(now));
        // Once the player has clicked, the animation is disposed and must not be played again.
        if (GameContext.OfferwallService.IsAvailable() && !_offerwallSeen)
            _shakeAnim.Play();
    }

    private void OnGemsTrigerred()
    {
        _offerwallSeen = true;
        _shakeAnim.Dispose();
    }
}
