/*
 * Keeps the level, the experience bar and its tooltip in step with the player model. Both model
 * events lead to Update, which drops repeats and leaves a gain to CountAgain while a window is
 * opening. Otherwise SetLevel runs before SetXP, so that the bar has the new level's maximum
 * before it is filled. SetXP animates the fill, and Shine glows for about as long.
 */
namespace Ostrel.Game.Windows;

/// <summary>The player's level, and the bar that swells and flashes while experience flows into it.</summary>
public sealed class LevelHUDControl(bool animateOnStart = true) : HudCounters
{
    private const int AirXpBarColorNormal = 0x68DC00;
    private const int AirXpBarColorHighlight = 0xF6FFF6;
    private const double WholeBarInMs = 3000;
    /// <summary>
    /// In seconds. It keeps both delays in Shine above zero, 0.3 for the swell and 0.2 for the
    /// flash, even when the bar has nothing to fill.
    /// </summary>
    private const double ShortestGlow = 0.6;

    [Component] private Label lblLevel = null!, lblXpOfLevel = null!;
    [Component] private ProgressBar pbXP = null!;
    [Component] private IView? tooltipXp;

    /// <summary>
    /// What SetXP last displayed. Level and experience each raise an event, and the second finds
    /// nothing new here.
    /// </summary>
    private (int Level, double Xp) _shown;
    private GTweenStep? _pulse;
    private GTweenStep? _flash;

    /// <summary>0 is the bar's own colour, 1 the flash.</summary>
    private double Glow
    {
        get;
        set
        {
            field = value;
            pbXP.FillSkinImage!.Color = ColorUtils.InterpolateColors(AirXpBarColorNormal, AirXpBarColorHighlight, value);
        }
    }

    public override void Start()
    {
        base.Start();
        MapListener(GameContext.PlayerModel, PlayerModelEvent.LevelChanged, _ => Update());
        MapListener(GameContext.PlayerModel, PlayerModelEvent.XpChanged, _ => Update());
        (pbXP.Min, Glow) = (0, 0);
        SetLevel();
        if (!animateOnStart)
            pbXP.Value = GameContext.PlayerModel.Xp;
        SetXP();
    }

    protected override void CountAgain() => Update();

    private void Update()
    {
        // MustWait comes last because it also notes the window that is waited for. _shown keeps
        // its old value then, so CountAgain still finds the difference.
        if (_shown == (GameContext.PlayerModel.Level, GameContext.PlayerModel.Xp) || MustWait())
            return;
        if (_shown.Level != GameContext.PlayerModel.Level)
            SetLevel();
        SetXP();
    }

    private void SetLevel()
    {
        var player = GameContext.PlayerModel;
        lblLevel.Text = UIText.Of(player.Level);
        pbXP.Max = player.XpNext;
        tooltipXp?.Fill(tooltipXp.Find<Label>("lblXp"), player.Level);
    }

    private void SetXP()
    {
        var (xp, next) = (GameContext.PlayerModel.Xp, GameContext.PlayerModel.XpNext);
        _shown = (GameContext.PlayerModel.Level, xp);
        var needed = tooltipXp?.Find<Label>("lblXpNeeded");
        if (GameContext.PlayerModel.IsAtLastLevel)
        {
            // There is no next level to fill towards, so the bar stands full without animation or
            // glow.
            needed?.Text = "HUD_LAST_LEVEL".Localized();
            lblXpOfLevel.Text = "";
            pbXP.Value = pbXP.Max;
            return;
        }
        tooltipXp?.Fill(needed, Utils.FormatNumber(Math.Max(0, next - xp)));
        lblXpOfLevel.Text = $"{Utils.FormatNumber(Math.Floor(xp))}/{Utils.FormatNumber(next)}";
        // Both are divisors below. The labels are set by now, and only the animation is left out.
        if (next <= 0 || pbXP.Width <= 0)
            return;
        // A new level has begun.
        if (pbXP.Value > xp)
            pbXP.Value = 0;
        // A fill narrower than its round ends would be squashed.
        var target = Math.Min(next, Math.Max(pbXP.FillSkin!.Width * next / pbXP.Width, xp));
        // A whole bar takes 3000 ms and a part its share: from 200 to 500 of 1000 is 300 * 3000 /
        // 1000 = 900 ms.
        var duration = (int)(Math.Max(0, target - pbXP.Value) * WholeBarInMs / next);
        pbXP.AnimateValue(target, duration);
        Shine(Math.Max(duration / 1000.0, ShortestGlow));
    }

    private void Shine(double seconds)
    {
        // A gain may come while the last glow still runs, and two tweens would pull at the same
        // ScaleY and Glow.
        GTween.Abort(_pulse);
        GTween.Abort(_flash);
        var fill = pbXP.FillSkinImage!;
        fill.ScaleY = 1.2;
        _pulse = MapTween(GTween.Create(fill)).Delay(seconds - 0.3)
            .Prop<Image>(static image => image.ScaleY, static (image, value) => image.ScaleY = value, 1, 0.2);
        _flash = Fade(Fade(MapTween(GTween.Create(this)), 1).Delay(seconds - 0.4), 0);

        static GTweenStep Fade(GTweenStep step, double to) =>
            step.Prop<LevelHUDControl>(static hud => hud.Glow, static (hud, value) => hud.Glow = value, to, 0.3);
    }
}
