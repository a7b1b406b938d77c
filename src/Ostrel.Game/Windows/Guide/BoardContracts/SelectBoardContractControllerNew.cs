namespace Ostrel.Game.Windows;

/// <summary>The first note is chosen and handed in.</summary>
public sealed class SelectBoardContractControllerNew(PersonalTaskNew task) : BoardLesson(task)
{
    protected override bool IsLearnt => HasServed;

    public override bool IsStartable() =>
        FreeBoard is { } board && board.GetSlotRenderer(BoardContractType.Guide) is not null && board.IsCompletedContractByType(BoardContractType.Guide);

    protected override async Task Run()
    {
        await Step();
        await Touch(static () => Board?.GetSlotRenderer(BoardContractType.Guide));
        Board?.SelectSlotByType(BoardContractType.Guide);
        await Step();
        await Press(static () => Board?.BtnSend);
    }
}
