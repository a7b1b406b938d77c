using Ostrel.Game.Models;
using Ostrel.Game.UI;

namespace Ostrel.Game.Windows;

/// <summary>The board has been put up: its button.</summary>
public sealed class OpenBoardContractsControllerNew(PersonalTaskNew task) : BoardLesson(task)
{
    private static BoardContractsHUDControl? Plate => MainHUDControl.Current?.Trait<BoardContractsHUDControl>();

    public override bool IsStartable() => !FinishIf(HasServed || IsInFront(UIView.BoardContracts)) && CityIsFree && Plate is { IsVisible: true };

    protected override GuideTarget FirstTarget => new(Plate?.BtnBoardContracts);

    protected override async Task Run()
    {
        await Step();
        await Press(static () => Plate?.BtnBoardContracts);
    }
}
