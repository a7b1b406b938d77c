/*
 * Presents one reward of an opened chest in a slot of the window. The constructor fills the card
 * but keeps it transparent; AnimateTrail flies the trail's head to it, and on arrival AnimateStar
 * fades it in and starts the glow. AnimateMultiplier may later count the amount up. The tweens
 * started here are collected in one place, so that Dispose can end them together.
 */
namespace Ostrel.Game.Windows;

/// <summary>One card below the chest. It appears when its trail arrives, and begins to glow.</summary>
public sealed class AnimatedChestReward : ViewPart, IDisposable
{
    private const double SpineScale = 2;
    private const double FlightTime = 0.5;
    private const double CountTime = 1.5;

    /// <summary>
    /// Holds the tweens of the trail, the card and the glow until Dispose clears them.
    /// </summary>
    private readonly Belongings _belongings = new();
    private readonly IBaseControl _card;
    private readonly DevariSpineUIControlNew _glowControl = new(GameContext.UIFactory);
    /// <summary>
    /// Null if the slot has no amount label; multiplying then does nothing.
    /// </summary>
    private readonly CountingLabel? _amount;
    private readonly string _name;

    [Component] private ICanHaveChildren? grpGlow;
    [Component] private Image? imgItem;
    [Component] private IHaveText? lblAmount, tipReward;

    public AnimatedChestReward(NestedView slot, IReward reward)
        : base(slot)
    {
        _card = slot;
        // Transparent rather than invisible: AnimateStar fades it to 1 when the trail has arrived.
        _card.Alpha = 0;
        _glowControl.Init("S_material_glow", SpineScale);
        grpGlow?.AddChild(_glowControl);
        _amount = lblAmount is null ? null : new CountingLabel(lblAmount);
        _amount?.Set(reward.Amount);
        imgItem?.Picture.ShowReward(reward);
        _name = RewardName.Of(reward);
        // Until the card appears, a hand that lies there reads nothing.
        tipReward?.Text = "";
        if (reward.ObjectType == ObjectType.Captain)
        {
            View.CurrentState = "CAPTAIN";
            // Without a definition the card still takes the state CAPTAIN, but no bonus is filled
            // in.
            if (GameContext.Definitions.GetDefinition<CaptainDefinition>(ObjectType.Captain, reward.DefId) is { } captain)
                new CaptainBonusView(View).Show(captain);
        }
        else if (reward.ObjectType == ObjectType.Ship)
        {
            View.CurrentState = "SHIP";
            if (GameContext.Definitions.GetDefinition<ShipDefinition>(ObjectType.Ship, reward.DefId) is { } ship)
                new ShipStats(View).Show(ship);
        }
    }

    /// <summary>Moves the head of a trail to the card, in an arc.</summary>
    public void AnimateTrail(UITrailData data, double delay) => _belongings.AddTween(GTween.Create(data).Delay(delay)
        .Prop<UITrailData>(static point => point.X, static (point, x) => point.X = x, _card.X + _card.Width / 2, FlightTime, ease: GCubic.EaseIn)
        .Prop<UITrailData>(static point => point.Y, static (point, y) => point.Y = y, _card.Y + _card.Height / 2, FlightTime, ease: GCubic.EaseInOut)
        .OnComplete(AnimateStar));

    /// <summary>
    /// Starts from the amount where the count ends, not from the number now shown, so a count still
    /// running does not distort it: 50 with a multiplier of 2 counts to 100. A second call would
    /// multiply that 100. The constructor has set the amount, so it is not null here.
    /// </summary>
    public void AnimateMultiplier(double multiplier) => _amount?.CountTo(_amount.Amount!.Value * multiplier, CountTime);

    public void Dispose()
    {
        // The tweens go first, since they act on the controls: a trail that arrived later would
        // still play the glow.
        _belongings.Clear();
        _amount?.Dispose();
        _glowControl.Dispose();
    }

    private void AnimateStar()
    {
        // The name is held back until now, when the card begins to show.
        tipReward?.Text = _name;
        _glowControl.PlayAnim("material_glow");
        _belongings.AddTween(GTween.Create(_card).FadeTo(1, 0.4));
        if (grpGlow is null)
            return;
        // The glow starts at a tenth of its size and waits 1.4 seconds, then grows to full size in
        // 1.2, so it is done 2.6 seconds after the arrival. One tween drives both axes, which
        // keeps the shape.
        grpGlow.ScaleX = grpGlow.ScaleY = 0.1;
        _belongings.AddTween(GTween.Create(grpGlow).Delay(1.4).Prop<IBaseControl>(
            static glow => glow.ScaleX, static (glow, scale) => glow.ScaleX = glow.ScaleY = scale, 1, 1.2, ease: GSine.EaseInOut));
    }
}
