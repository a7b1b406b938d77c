namespace Ostrel.Game.Windows;

/// <summary>The first note is picked and handed in: the one that hangs there for the lesson, or any other that can be served.</summary>
public sealed class SelectBoardContractControllerNew(PersonalTaskNew task) : BoardLesson(task)
{
    protected override bool IsLearnt => HasServed;

    public override bool IsStartable() =>
        FreeBoard is { } board && board.GetSlotRenderer(BoardContractType.Guide) is not null && board.IsCompletedContractByType(BoardContractType.Guide);

    protected override async Task Run()
    {
        Shortcut = static () => Board?.BtnSend;
        if (GameContext.BoardContracts.SelectedContract is { Type: BoardContractType.Guide })
        {
            SkipSteps(1);
        }
        else
        {
            await Step();
            var note = await Touch(static () => Board?.GetSlotRenderer(BoardContractType.Guide), others: static () => Board?.CompletedSlots ?? []);
            if (!IsShortcutTaken)
                (note as IView)?.Find<Button>("btnOpen")?.Interaction.FakeTriggered();
        }
        await Step();
        await Press(static () => Board?.BtnSend);
    }
}
