/*
 * Gives each material label found in the window a counter, and sends the counters to the current
 * amounts whenever the material model reports an update.
 */
namespace Ostrel.Game.Windows;

/// <summary>The player's stock of the six basic materials in a window.</summary>
public sealed class MaterialToolbar : BaseViewController
{
    private readonly Dictionary<int, CountingLabel> _counters = [];

    [Component] private Label? lblMatFish, lblMatWood, lblMatStone, lblMatIron, lblMatCoin, lblMatGem;

    public override void Start()
    {
        base.Start();
        MapListener(GameContext.MaterialModel, MaterialModelEvent.Updated, SetMaterial);
        // Adding a key twice throws, so a repeated Start needs an empty dictionary.
        _counters.Clear();
        Add(Material.Fish, lblMatFish);
        Add(Material.Wood, lblMatWood);
        Add(Material.Stone, lblMatStone);
        Add(Material.Iron, lblMatIron);
        Add(Material.Coin, lblMatCoin);
        Add(Material.Gem, lblMatGem);
    }

    private void Add(int material, Label? label)
    {
        // A window may leave out labels; their materials get no counter and are skipped by
        // updates.
        if (label is null)
            return;
        var counter = Own(new CountingLabel(label));
        counter.Set(GameContext.MaterialModel.GetAmount(material));
        _counters.Add(material, counter);
    }

    private void SetMaterial(MaterialModelEvent updated)
    {
        foreach (var (material, counter) in _counters)
            counter.CountTo(GameContext.MaterialModel.GetAmount(material));
    }
}
