namespace Ostrel.Game.Windows;

/// <summary>Its button leads back to the harbour.</summary>
public sealed class HometownMapInfo : MapLocationInfo
{
    [Component] private Group? grpTooltip;

    protected override bool HidesFromSmallShips => false;

    protected override void UpdateView() => grpTooltip?.Visible = IsOver;
}
