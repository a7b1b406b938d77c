namespace Ostrel.Game.Windows;

/// <summary>One button that opens the tavern which the player has.</summary>
public sealed class TavernBadge : BaseViewController
{
    [Component] private Button btnBadge = null!;

    public override void Start()
    {
        base.Start();
        MapButton(btnBadge, static () => TavernWindows.Open());
    }
}
