using Ostrel.Game.Commands;
using Ostrel.Game.Foundation;
using Ostrel.Game.Models;
using Ostrel.Game.Services;
using Ostrel.Game.UI;
using Ostrel.UI;

namespace Ostrel.Game.Windows;

/// <summary>Unloads many ships at once and shows the sums, in a dialog inside the fleet's panel.</summary>
public sealed class FleetCollectAllController : ViewPart, IDisposable
{
    private const int ColumnWidth = 450, FirstTop = 200, RowHeight = 150, LabelGap = 20, LabelDrop = 30, RoomBelow = 100;

    private readonly NestedView _view;
    private readonly List<IBaseControl> _tiles = [];

    [Component] private Scroller scrContent = null!;
    [Component] private Button btnOk = null!;
    [Component] private Image imgXp = null!, imgSailor = null!;
    [Component] private Label lblXp = null!, lblSailor = null!;

    public FleetCollectAllController(NestedView view)
        : base(view)
    {
        _view = view;
        btnOk.OnTriggered.Add(OnBtnOk);
    }

    public void UpdateView(IEnumerable<ShipModel> collectableShips)
    {
        GameContext.SoundService?.PlayFx(FxKey.UiOpen);
        _view.Visible = true;
        scrContent.ScrollPosition = 0;
        DrawRewards(ShipActions.CollectAll(collectableShips));
    }

    public void Dispose() => btnOk.OnTriggered.Remove(OnBtnOk);

    private void DrawRewards(Haul haul)
    {
        foreach (var tile in _tiles)
        {
            scrContent.RemoveChild(tile);
            tile.Dispose();
        }
        _tiles.Clear();
        View.Fill(lblXp, UIText.Of(haul.Xp));
        View.Fill(lblSailor, UIText.Of(haul.Sailors));
        imgSailor.Visible = lblSailor.Visible = haul.Sailors > 0;

        var top = 0;
        foreach (var (index, (material, amount)) in haul.Materials.Index())
        {
            var left = imgXp.X + (index % 2 * ColumnWidth);
            top = FirstTop + (index / 2 * RowHeight);
            Add(imgXp.Clone(), left, top).Picture.ShowMaterial(material);
            Add(lblXp.Clone(), left + imgXp.Width + LabelGap, top + LabelDrop).Text = "+" + Utils.FormatNumberKMBT(amount);
        }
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

    private void OnBtnOk()
    {
        _view.Visible = false;
        GameContext.SoundService?.PlayFx(FxKey.UiClose);
    }
}
