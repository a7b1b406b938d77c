namespace Ostrel.Game.Windows;

/// <summary>The number on a button or a tab of how many things wait behind it.</summary>
public static class Badge
{
    /// <summary>It shows while something waits and its button is there.</summary>
    /// <param name="text">In the place of the number.</param>
    public static void Show(IBaseControl badge, IHaveText label, IBaseControl button, int count, string? text = null)
    {
        badge.Visible = count > 0 && button.Visible;
        if (badge.Visible)
            label.Text = text ?? UIText.Of(count);
    }
}
