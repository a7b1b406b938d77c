namespace Ostrel.Game.Windows;

/// <summary>A building that the town hall's next level allows. One that is allowed already says how many more.</summary>
public sealed class UpgradeTownHallRenderer : Row<BuildingDTO>
{
    [Component] private Label? lblName;
    [Component] private Label lblNumber = null!;
    [Component] private Image imgItem = null!;
    [Component] private Image? imgHidden;
    [Component] private Group grpNotification = null!;

    protected override void Draw(BuildingDTO building)
    {
        lblName?.Text = building.Definition.NameLoc.Localized();
        imgItem.Picture.Show(Thumbnail.Building, building.Texture);
        grpNotification.Visible = building.CurrentCount != 0;
        View.Fill(lblNumber, building.MaxCount - building.CurrentCount);
        imgHidden?.Visible = building.Definition.Hide && GameContext.SessionData.IsTester;
    }
}
