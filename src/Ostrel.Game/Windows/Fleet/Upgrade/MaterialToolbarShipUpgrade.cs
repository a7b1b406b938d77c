/*
 * Shows what the player owns of the materials for the ship's next level, with labels that count
 * towards each new amount. Draw picks the materials, drops the counts no longer needed and binds
 * the others to their slots. The counts are kept by material and not by slot, which lets a running
 * one move. A material update only gives them new targets, while a new upgrade level redraws,
 * since the price is then another.
 */
namespace Ostrel.Game.Windows;

/// <summary>The player's stock of what a ship's next level costs, and then of gems, in as many of four slots as that takes.</summary>
public sealed class MaterialToolbarShipUpgrade : Window<ShipModel>
{
    private readonly Dictionary<int, CountingLabel> _counts = [];

    [Component] private Label lblMat1 = null!, lblMat2 = null!, lblMat3 = null!, lblMat4 = null!;
    [Component] private Image imgMat1 = null!, imgMat2 = null!, imgMat3 = null!, imgMat4 = null!;

    /// <summary>
    /// Components are looked up inside the group if the view has one, and otherwise in the whole
    /// view.
    /// </summary>
    public override void SetView(IView view, UIView viewId) => base.SetView(view.Find<IView>("grpShipMaterials") ?? view, viewId);

    public override void Stop()
    {
        foreach (var count in _counts.Values)
            count.Dispose();
        base.Stop();
    }

    protected override void Begin(ShipModel ship)
    {
        MapListener(ship, ShipModelEvent.UpgradeLevelChanged, Redraw);
        MapListener(GameContext.MaterialModel, MaterialModelEvent.Updated, _ =>
        {
            foreach (var (material, count) in _counts)
                count.CountTo(GameContext.MaterialModel.GetAmount(material));
        });
    }

    protected override void Draw(ShipModel ship)
    {
        (Label Label, Image Image)[] slots = [(lblMat1, imgMat1), (lblMat2, imgMat2), (lblMat3, imgMat3), (lblMat4, imgMat4)];
        // A price in materials 3 and 5 fills three slots, with gems last, and hides the fourth.
        // Without a price only gems remain; four other materials leave no slot for them.
        var materials = (ShipActions.UpgradePrice(ship)?.MaterialPrice ?? []).Select(static price => price.DefId)
            .Append(Material.Gem).Distinct().Take(slots.Length).ToList();
        // Removing entries during the loop is allowed by Dictionary in current .NET; adding them
        // would break the enumeration.
        foreach (var (material, count) in _counts)
        {
            if (!materials.Contains(material) && _counts.Remove(material))
                count.Dispose();
        }
        for (var i = 0; i < slots.Length; i++)
        {
            var (label, image) = slots[i];
            label.Visible = image.Visible = i < materials.Count;
            View.Find<IBaseControl>($"grpMat{i + 1}")?.Visible = label.Visible;
            if (label.Visible)
                Show(materials[i], label, image);
        }
    }

    /// <summary>A count that is running goes on, in whatever slot its material stands now.</summary>
    private void Show(int material, Label label, Image image)
    {
        var amount = GameContext.MaterialModel.GetAmount(material);
        // A count that had reached 120 on its way to 200 goes on from 120 in the new label, while
        // a new material starts at its full amount. Shown is read after Dispose, so it must remain
        // readable then.
        var before = _counts.GetValueOrDefault(material);
        before?.Dispose();
        var count = _counts[material] = new CountingLabel(label);
        count.Set(before?.Shown ?? amount);
        count.CountTo(amount);
        image.Picture.ShowMaterial(material);
    }
}
