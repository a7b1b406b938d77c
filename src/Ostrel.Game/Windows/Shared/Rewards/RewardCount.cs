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

    /// <summary>The same for layouts that count up to four items; null for any other number.</summary>
    public static string? ItemsState(int count) => count switch
    {
        1 => "ONE_ITEM",
        2 => "TWO_ITEMS",
        3 => "THREE_ITEMS",
        4 => "FOUR_ITEMS",
        _ => null,
    };
}
