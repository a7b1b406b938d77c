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

    /// <summary>The same for the chests whose layout is drawn for one item and counts up to five.</summary>
    public static string ChestState(int count) => count switch
    {
        >= 2 and <= 4 => ItemsState(count)!,
        5 => "FIVE_ITEMS",
        _ => "default",
    };
}
