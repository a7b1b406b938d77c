/*
 * Leads the player to the board's button in the city HUD, and counts as learnt once the board is
 * in front or a note has been served.
 */
namespace Ostrel.Game.Windows;

/// <summary>The board has been put up: its button.</summary>
public sealed class OpenBoardContractsControllerNew(PersonalTaskNew task) : BoardLesson(task)
{
    private static BoardContractsHUDControl? Plate => MainHUDControl.Current?.Trait<BoardContractsHUDControl>();

    protected override bool IsLearnt => HasServed || IsInFront(UIView.BoardContracts);

    public override bool IsStartable() => CityIsFree && Plate is { IsVisible: true };

    protected override async Task Run()
    {
        await Step();
        // The button is looked up through a delegate, as the HUD may be replaced or absent.
        await Press(static () => Plate?.BtnBoardContracts);
    }
}
