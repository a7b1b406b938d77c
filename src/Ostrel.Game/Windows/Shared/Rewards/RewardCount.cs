namespace Ostrel.Game.Windows;

public static class RewardCount
{
    /// <summary>The state in which a layout arranges so many rewards. It is drawn for three.</summary>
    public static string State(int count) => count switch
    {
        1 => "ONE",
        2 => "TWO",
        4 => "FOUR",
        5 => "FIVE",
        _ => "default",
    };
}
