namespace Ostrel.Game.Commands;

/// <summary>Sails on to the next map behind a curtain of clouds. The last map stays open until the hunt ends.</summary>
public sealed class TreasureHuntLoadNextStage(TreasureHuntStageData stage) : TreasureHuntCommand
{
    protected override void Act() => GameContext.TreasureHuntScreen?.Lock(OnLocked);

    private void OnLocked()
    {
        var screen = GameContext.TreasureHuntScreen!;
        // Ordered twice while the clouds close, it would skip a map.
        if (stage is { IsFinished: false, Next: { } next })
        {
            stage.IsFinished = true;
            Tasks.AddTask(new FinishTilemapTask(stage.DefId));
            new TreasureHuntModelCreate(next).Execute();
            new TreasureHuntQuestsCreate(next, null).Execute();
            screen.Reload();
        }
        screen.Unlock();
    }
}
