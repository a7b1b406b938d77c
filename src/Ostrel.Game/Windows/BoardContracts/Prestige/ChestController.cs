/*
 * Shows one chest with its level, as locked or not and in the look of its cycle type; the owner
 * supplies the chest and handles the press on the tooltip button.
 */
namespace Ostrel.Game.Windows;

/// <summary>The chest at the end of the bar of renown.</summary>
public sealed class ChestController(IView view) : ViewPart(view)
{
    [Component] private IHaveText lblLevel = null!;
    [Component] private Image imgChest = null!;
    [Component] private IHaveInteraction btnTooltip = null!;

    public IHaveInteraction BtnTooltip => btnTooltip;

    public void Update(BoardContractCycleChestDefinition? chest, bool locked, bool isPrestigeType)
    {
        View.CurrentState = locked ? "LOCKED" : "default";
        View.CurrentState = isPrestigeType ? "PRESTIGE_TYPE" : "TIME_TYPE";
        // Without a chest the states are still set, but picture and level stay as they were.
        if (chest is null)
            return;
        imgChest.Picture.Show(Thumbnail.UI, BoardContractsUtil.GetChestTexture(chest, closed: true));
        lblLevel.Text = BoardContractsUtil.FormatChestLevel(chest.ChestLevel);
    }
}
