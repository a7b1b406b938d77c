namespace Ostrel.Game.Windows;

/// <summary>Marks the barrel that opens after a video.</summary>
public sealed class VideoRewardBarrelViewController : Window<BarrelModel>
{
    [Component] private Button btnVideo = null!;

    protected override void Begin(BarrelModel barrel) => MapButton(btnVideo, () => GameContext.Control.City?.HandleUp(barrel));
}
