namespace Ostrel.Game.Windows;

/// <summary>The first note is handed in: the one that the player has chosen if he can serve it, else the one that hangs there for the lesson.</summary>
public sealed class SelectBoardContractControllerNew(PersonalTaskNew task) : BoardLesson(task)
{
    protected override bool IsLearnt => HasServed;

    public override bool IsStartable() =>
        FreeBoard is { } board && board.GetSlotRenderer(BoardContractType.Guide) is not null && board.IsCompletedContractByType(BoardContractType.Guide);

    protected override async Task Run()
    {
        Shortcut = static () => Board?.BtnSend;
        await Step();
        if (Usable(Board?.BtnSend) is null)
        {
            await Touch(static () => Board?.GetSlotRenderer(BoardContractType.Guide));
            Board?.SelectSlotByType(BoardContractType.Guide);
        }
        await Step();
        await Press(static () => Board?.BtnSend);
    }
}
