/*
 * Draws one chunk of a prestige chest's rewards, at most ItemsPerRow of them, by picking a view
 * state from their number and clearing the images beyond them.
 */
namespace Ostrel.Game.Windows;

/// <summary>One row of pictures in the look into a prestige chest.</summary>
public sealed class PrestigeChestContentRewardRenderer : Row<IReward[]>
{
    public const int ItemsPerRow = 7;

    /// <summary>
    /// Indexed by the number of rewards, so it needs ItemsPerRow + 1 entries: 3 rewards give "B", 7
    /// give "F".
    /// </summary>
    private static readonly string[] StateByCount = ["ONE", "ONE", "A", "B", "C", "D", "E", "F"];

    [Component] private IHaveSkin imgItem0 = null!, imgItem1 = null!, imgItem2 = null!, imgItem3 = null!, imgItem4 = null!, imgItem5 = null!, imgItem6 = null!;

    protected override void Draw(IReward[] rewards)
    {
        View.CurrentState = StateByCount[rewards.Length];
        IHaveSkin[] images = [imgItem0, imgItem1, imgItem2, imgItem3, imgItem4, imgItem5, imgItem6];
        for (var i = 0; i < images.Length; i++)
        {
            if (i < rewards.Length)
                images[i].Picture.ShowReward(rewards[i]);
            else
                images[i].Picture.Clear();
        }
    }
}
