namespace Ostrel.Game.Windows;

/// <summary>The pictures beside what a place pays. The layout has those of experience.</summary>
public sealed class PlacePrize(IView view) : ViewPart(view)
{
    [Component] private Image? imgPrize, imgPrizeEarned;

    /// <returns>The amount, for the window to write.</returns>
    public double Show(IReward prize)
    {
        if (prize.ObjectType == ObjectType.Material)
        {
            imgPrize?.Picture.ShowMaterial(prize.DefId);
            imgPrizeEarned?.Picture.ShowMaterial(prize.DefId);
        }
        return prize.Amount;
    }
}
