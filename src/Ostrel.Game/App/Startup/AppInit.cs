/*
 * Drives one start of the game through a Sequence. Init drops the sequence of an earlier start,
 * registers fresh services, lets the caller add the steps and runs them. At the end, Cleanup
 * resets the starting state, whether the start succeeded, failed or was cancelled; OnFailed then
 * deals with an error. The current sequence is kept in _sequence only while it is needed for
 * Running and Cancel.
 */
namespace Ostrel.Game.App;

/// <summary>Starts the game, for the first time and again after a logout or a change of the account.</summary>
public static class AppInit
{
    private static readonly Logger Log = Logger.Of(typeof(AppInit));

    private static Sequence? _sequence;

    public static bool Running => _sequence is { Running: true };

    /// <param name="addSteps">Adds the steps of the start, and whoever shows how far it has come.</param>
    /// <param name="onComplete">Called when all of them have succeeded.</param>
    public static void Init(Action<Sequence> addSteps, Action onComplete)
    {
        SynchronizedTime.StartTime = SynchronizedTime.LocalTime;
        // Has to come before the new start is set up: cancelling the old sequence runs its
        // Cleanup, which would otherwise clear the new _sequence and IsStarting.
        DropSequence();
        RegisterServices();

        var sequence = new Sequence();
        _sequence = sequence;
        addSteps(sequence);
        sequence.Always(Cleanup);
        GameContext.IsStarting = true;
        sequence.Start(onComplete, OnFailed);
    }

    public static void Cancel() => _sequence?.Cancel();

    /// <summary>What the steps need before the first of them runs.</summary>
    private static void RegisterServices()
    {
        // The clock below is initialized with GameContext.NativeStage, so the stage must be set
        // before Init is called.
        GameContext.SetValue(new Localization());
        GameContext.SetValue(SynchronizedTime.GetInstance().Init(GameContext.NativeStage));
        DeviceServices.Register();
        GameContext.SetValue(new SharedDispatcher());
        GameContext.SetValue(new GameContextControl());
    }

    private static void DropSequence()
    {
        if (_sequence is not { } previous)
            return;
        // The display is stopped and detached before Cancel, because the sequence stops whatever
        // display it still has when it clears itself.
        previous.ShowTarget?.Stop();
        previous.ShowTarget = null;
        previous.Cancel();
        _sequence = null;
    }

    private static void Cleanup()
    {
        _sequence = null;
        GameContext.IsStarting = false;
        Engine.Instance.IsHurried = false;
        Log.Debug("onInitComplete: {0}", SynchronizedTime.GetTimer());
    }

    private static void OnFailed(Exception? error)
    {
        // A UIError is first turned into a GameError with the same id and message, so it goes
        // through the same cases, the network one included.
        switch (error is UIError { Id: var id, Message: var message } ? new GameError(message, id) : error)
        {
            // Logged only as Info, which the log target does not report, so the screen is opened
            // here. The other cases log an Error, for which LogstashLogTarget opens the screen and
            // stops the game itself.
            case GameError { Id: GameError.NetworkFailure } failure:
                GameContext.Logstash.ShowError(failure);
                Log.Verbose(
                    LogLevel.Info, "Init failed with network error: {0}", failure, [LogTag.AppInit], failure.CfRay, failure.Message);
                break;
            case GameError failure:
                Log.Verbose(
                    LogLevel.Error, "Init failed with error: {0} {1}", failure, [LogTag.AppInit], failure.CfRay, failure.Id, failure.Message);
                break;
            case not null:
                Log.Verbose(LogLevel.Error, "Init failed for reason: {0}", error, [LogTag.AppInit], parameters: [error]);
                break;
            default:
                Log.Error("Init failed for unknown reasons.");
                break;
        }
    }
}
