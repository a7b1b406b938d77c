/*
 * Shows a ship's figures at levels of its own, which may lag behind the real ones. Begin starts
 * level with the ship; when VesselsModel reports a new level, AddStar catches up step by step,
 * each step setting the trigger for the next until IsBehind is false.
 */
namespace Ostrel.Game.Windows;

/// <summary>A ship's figures and stars in its menu. Levels that take effect while it is open appear one by one.</summary>
public sealed class ShipStatsUpgradeControl : Window<ShipModel>
{
    private const double UpgradeStarAnimationTime = 0.5;

    [Component] private Label lblTax = null!, lblCapacity = null!, lblSlotUsage = null!;

    private LevelStars _stars = null!;
    /// <summary>
    /// The levels on display, not those of the ship.
    /// </summary>
    private int _sailorsLevel, _capacityLevel;

    private bool IsBehind => _sailorsLevel < Data.SailorsLevel || _capacityLevel < Data.CapacityLevel;

    protected override void Begin(ShipModel ship)
    {
        (_stars, _sailorsLevel, _capacityLevel) = (new LevelStars(View, gap: 0), ship.SailorsLevel, ship.CapacityLevel);
        MapListener(GameContext.VesselsModel, VesselsModelEvent.ShipLevelChanged, _ =>
        {
            // The lent ship has grown all at once.
            Redraw();
            WaitForNextStar();
        });
    }

    protected override void Draw(ShipModel ship)
    {
        lblTax.Text = Utils.FormatNumber(ship.GetSailors(_sailorsLevel));
        lblCapacity.Text = Utils.FormatNumber(ship.GetCapacity(_capacityLevel));
        lblSlotUsage.Text = UIText.Of(ship.SlotUsage);
        // With tokens both levels count, less 1, so that levels 1 and 1 give one star, and 3 and 2
        // give four.
        if (!ship.IsSubscription)
            _stars.Show(ship.Definition, ship.Definition.TokenUpgrade ? _sailorsLevel + _capacityLevel - 1 : _sailorsLevel);
    }

    private void WaitForNextStar()
    {
        if (IsBehind)
            MapTrigger(AddStar, UpgradeStarAnimationTime);
    }

    /// <summary>
    /// Without tokens both levels rise together. With them sailors go first: from 1 and 1 to 2 and
    /// 2 takes two steps, showing two stars and then three.
    /// </summary>
    private void AddStar()
    {
        if (!Data.Definition.TokenUpgrade)
            _capacityLevel = ++_sailorsLevel;
        else if (_sailorsLevel < Data.SailorsLevel)
            _sailorsLevel++;
        else
            _capacityLevel++;
        Redraw();
        WaitForNextStar();
    }
}
