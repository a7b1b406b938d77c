/*
 * Shows the points it is opened with, formatted once in Begin; it executes no command, so the
 * points are not credited here.
 */
namespace Ostrel.Game.Windows;

/// <summary>Says how much renown a video has earned.</summary>
public sealed class BoardContractsCollectVideoRewardController : Window<double>
{
    [Component] private IHaveText lblPrestigeStarAmount = null!;

    public BoardContractsCollectVideoRewardController() => AddTrait(KeyboardTrait.CloseStatic("btnCollect"));

    protected override void Begin(double points)
    {
        PlayFx(FxKey.UiOpen);
        lblPrestigeStarAmount.Text = Utils.FormatNumber(points);
    }
}
