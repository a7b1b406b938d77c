namespace Ostrel.Game.Windows;

/// <summary>A lesson at one of the city's corners.</summary>
public abstract class DecorationLesson(PersonalTaskNew task) : PersonalTaskControllerNew(task)
{
    /// <summary>The area over a slot's bubble.</summary>
    protected const int BubbleSize = 150;

    /// <summary>The player has a look for a corner beside the plain one.</summary>
    public static bool HasDressedCorner => GameContext.Decorations.SlotsKeys.Any(static key => Slot(key).HasOwnSkins);

    protected static DecorationSlotData Slot(string key) => GameContext.Decorations.GetSlotData(key)!;

    protected static void LookAtSlot(string key)
    {
        var pivot = GameContext.CityScreen!.GetDecorationPositions().GetPivotPosition(key);
        TweenCameraToPosition(GameContext.CityScreen, pivot.X, pivot.Y, 0.8);
    }
}
