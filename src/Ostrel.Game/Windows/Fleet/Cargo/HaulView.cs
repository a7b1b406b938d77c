/*
 * Rebuilds a scrolling list from a Haul, with the experience picture, its label and a row picture
 * as patterns to clone. Show first removes the tiles of the call before, then writes experience
 * and sailors and lays out the goods; Add places each copy and records it in _tiles, on which the
 * next clearing depends.
 */
namespace Ostrel.Game.Windows;

/// <summary>What many ships have brought together: experience, sailors, and the goods in two columns.</summary>
public sealed class HaulView(IView view) : ViewPart(view)
{
    private const int Columns = 2, ColumnWidth = 450, FirstTop = 200, RowHeight = 150, LabelGap = 20, LabelDrop = 30, RoomBelow = 100;

    private readonly List<IBaseControl> _tiles = [];

    [Component] private Scroller scrContent = null!;
    [Component] private Image imgXp = null!, imgRow = null!, imgSailor = null!;
    [Component] private Label lblXp = null!, lblSailor = null!;

    public void Show(Haul haul)
    {
        foreach (var tile in _tiles)
        {
            scrContent.RemoveChild(tile);
            tile.Dispose();
        }
        _tiles.Clear();
        scrContent.ScrollPosition = 0;
        View.Fill(lblXp, haul.Xp);
        View.Fill(lblSailor, haul.Sailors);
        imgSailor.Visible = lblSailor.Visible = haul.Sailors > 0;

        // Stays 0 when there are no goods, and then no room is added below.
        var top = 0;
        foreach (var (index, (material, amount)) in haul.Materials.Index())
        {
            var left = imgXp.X + (index % Columns * ColumnWidth);
            // Index 3 lands in column 1 of row 1: left is imgXp.X + 450 and top is 200 + 150 =
            // 350.
            top = FirstTop + (index / Columns * RowHeight);
            if (index % Columns == 0)
                Add(imgRow.Clone(), imgRow.X, top + imgRow.Y - imgXp.Y).Visible = true;
            Add(imgXp.Clone(), left, top).Picture.ShowMaterial(material);
            Add(lblXp.Clone(), left + imgXp.Width + LabelGap, top + LabelDrop).Text = "+" + Utils.FormatNumberKMBT(amount);
        }

        // An unseen picture lets the last row scroll clear of the edge.
        if (top > 0)
            Add(imgXp.Clone(), 0, top + RoomBelow).Visible = false;
    }

    private T Add<T>(T copy, double x, double y)
        where T : IBaseControl
    {
        (copy.X, copy.Y) = (x, y);
        scrContent.AddChild(copy);
        _tiles.Add(copy);
        return copy;
    }
}
