using Ostrel.Game.Foundation;
using Ostrel.Game.Server;

namespace Ostrel.Game.Commands;

/// <summary>
/// Asks the server for the other way of sending ships. The game begins anew with it once the server has everything: a restart
/// would drop what is still queued.
/// </summary>
/// <param name="onNoAnswer">The server has not answered in time, and everything stays as it was.</param>
public sealed class SwitchShipFlowCommand(bool enabled, Action onNoAnswer) : BaseCommand
{
    private const int SecondsToWait = 10;

    private bool _givenUp;

    protected override void Run()
    {
        Send(enabled);
        GameContext.SynchronizedTime.AddTrigger(GiveUp, SecondsToWait);
        Tasks.OnStackEmpty(Restart);
    }

    private static void Send(bool newFlow) => Tasks.AddTask(new SwitchShipFlowTask { Enabled = newFlow ? 1 : 0 }, triggerUpdate: true);

    private void Restart()
    {
        if (_givenUp)
            return;
        GameContext.SynchronizedTime.RemoveTrigger(GiveUp);
        GameContext.AppService.Reload();
    }

    /// <summary>The wish is still queued and will arrive some time, so its opposite goes after it.</summary>
    private void GiveUp()
    {
        _givenUp = true;
        Send(!enabled);
        onNoAnswer();
    }
}
