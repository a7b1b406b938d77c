namespace Ostrel.Game.Windows;

/// <summary>The captain of a ship, of either kind, or the empty place for one.</summary>
public sealed class CaptainManager(FleetRenderer2 parent) : FleetManager(parent)
{
    private readonly CaptainPortrait _portrait = new(parent.View);

    public void Update()
    {
        var recruited = Ship.Captain is null && GameContext.Features.IsEnabled(Feature.NewCaptains) ? Ship.CaptainNew : null;
        var hasCaptain = Ship.Captain is not null || recruited is not null;
        View.CurrentState = hasCaptain ? "CAPTAIN" : FleetContext.ShowCaptainBar ? "ADD_CAPTAIN" : "CAPTAINS_OFF";
        View.CurrentState = recruited?.RarityDef?.UiState ?? "NO_RARITY";
        if (hasCaptain)
            _portrait.Show(Ship);
    }
}
