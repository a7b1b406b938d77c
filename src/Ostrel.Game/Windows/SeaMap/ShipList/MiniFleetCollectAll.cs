using Devari2D;
using Ostrel.Game.Commands;
using Ostrel.Game.Foundation;
using Ostrel.Game.Models;
using Ostrel.Game.Services;
using Ostrel.Game.UI;
using Ostrel.UI;

namespace Ostrel.Game.Windows;

/// <summary>Unloads the ships as it opens, and shows what they brought.</summary>
public sealed class MiniFleetCollectAll : Window<IReadOnlyList<ShipModel>>
{
    private const int Columns = 2;
    private const int ColumnWidth = 450;
    private const int FirstRow = 200;
    private const int RowHeight = 150;

    private bool _collected;

    [Component] private Scroller scrContent = null!;
    [Component] private Image imgXp = null!, imgSailor = null!;
    [Component] private Label lblXp = null!, lblSailor = null!;

    public MiniFleetCollectAll() => AddTrait(KeyboardTrait.CloseStatic("btnOk"));

    protected override void Begin(IReadOnlyList<ShipModel> ships)
    {
        if (_collected)
            return;
        _collected = true;
        PlayFx(FxKey.UiOpen);
        DrawRewards(ShipActions.CollectAll(ships));
    }

    private void DrawRewards(Haul haul)
    {
        View.Fill(lblXp, haul.Xp);
        View.Fill(lblSailor, haul.Sailors);
        imgSailor.Visible = lblSailor.Visible = haul.Sailors > 0;
        var index = 0;
        foreach (var (materialId, amount) in haul.Materials)
        {
            var left = imgXp.X + (ColumnWidth * (index % Columns));
            var top = FirstRow + (RowHeight * (index++ / Columns));
            var (icon, label) = (imgXp.Clone(), lblXp.Clone());
            Add(icon, left, top);
            Add(label, left + imgXp.Width + 20, top + 30);
            icon.Picture.ShowMaterial(materialId);
            label.Text = "+" + Utils.FormatNumberKMBT(amount);
        }
    }

    private void Add(IBaseControl control, double x, double y)
    {
        (control.X, control.Y) = (x, y);
        scrContent.AddChild(control);
    }
}
