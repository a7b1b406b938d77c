/*
 * Checks how AppInit runs a sequence of steps: their order, the progress shown, timeouts, failure
 * and restart. Small steps write their names into the shared _calls when they start or are
 * cancelled, so one list shows the whole course. Instant steps succeed within Start, while the
 * login waits until the test answers for it. xUnit makes a new instance for each test, so the list
 * begins empty.
 */
using Ostrel.Game.App;

namespace Ostrel.Game.Tests;

public sealed class AppInitTests : GameTest
{
    private readonly List<string> _calls = [];
    private readonly Display _display = new();

    /// <summary>
    /// AppInit is static, so a sequence left running, as after a failed assertion, is ended here
    /// before the base class cleans up.
    /// </summary>
    public override void Dispose()
    {
        AppInit.Cancel();
        base.Dispose();
    }

    [Fact]
    public void StepsRunDepthFirstAsSoonAsTheyCan()
    {
        // Init hands the sequence only to the callback, so its times are kept here to be read at
        // the end.
        IReadOnlyDictionary<string, int> times = new Dictionary<string, int>();
        var login = new LoginStep(_calls);
        AppInit.Init(
            sequence =>
            {
                sequence.AddStep(new TextsStep(_calls));
                // The display is attached once the engine is done, so it misses the progress of
                // the texts.
                sequence.AddStep(new EngineStep(_calls)).Then(() => sequence.ShowTarget = _display);
                sequence.AddStep(login);
                sequence.AddStep(new ModelsStep(_calls));
                sequence.AddStep(new AssetsStep(_calls));
                times = sequence.Times;
            },
            () => _calls.Add("complete"));

        // The texts start what waits for them before the login, which was added earlier, begins.
        Assert.Equal(["texts", "engine", "assets", "login"], _calls);
        // Models still waits for the login, so the start is not over although four of the five
        // steps have begun.
        Assert.True(GameContext.IsStarting);
        // A timeout is only logged: the login stays open, and its later answer still completes the
        // start.
        PassSeconds(121);
        Assert.Contains(Logged, entry => entry.Message == "Timeout: login");

        login.Answer();
        Assert.Equal(["texts", "engine", "assets", "login", "models", "complete"], _calls);
        // The total comes first, 300 for each of five steps. Texts and engine make 600, then
        // assets, login and models add 300 each, and -1 is the display's Stop.
        Assert.Equal([1500, 600, 900, 1200, 1500, -1], _display.Values);
        // Times are in milliseconds: the 121 seconds that passed before the answer.
        Assert.Equal(121000, times["login"]);
        Assert.False(AppInit.Running || GameContext.IsStarting);
    }

    [Fact]
    public void TheFirstFailureEndsTheStart()
    {
        GameError? shown = null;
        // The target has no address to send to; it is here for its callback, which catches the
        // error that would be shown to the player.
        GameContext.SetValue(new LogstashLogTarget(new LogEndpoint(null, SendAsRawPost: true), "1.0", (error, _) => shown = error));
        var login = new LoginStep(_calls);
        AppInit.Init(
            sequence =>
            {
                sequence.AddStep(login);
                sequence.AddStep(new WaitingStep(_calls));
                sequence.AddStep(new ModelsStep(_calls));
            },
            () => _calls.Add("complete"));

        // The failure cancels both started steps, the failed one included. Models never starts, so
        // it is not cancelled either.
        login.Answer(new GameError("no net", GameError.NetworkFailure));
        // A late success must change nothing: neither models nor "complete" may follow.
        login.Answer();

        Assert.Equal(["login", "waiting", "login cancelled", "waiting cancelled"], _calls);
        Assert.Equal("no net", shown?.Message);
        Assert.False(AppInit.Running);
    }

    [Fact]
    public void AnExceptionInALateCallbackFailsItsStep()
    {
        var login = new LoginStep(_calls);
        AppInit.Init(sequence => sequence.AddStep(login), () => _calls.Add("complete"));
        login.AnswerWithGarbage();

        Assert.Equal(["login", "login cancelled"], _calls);
        Assert.Contains(Logged, entry => entry.Message.StartsWith("Init failed for reason: System.FormatException", StringComparison.Ordinal));
    }

    [Fact]
    public void ARestartLeavesNothingBehind()
    {
        // This dispatcher belongs to no context, so disposing of the context does not by itself
        // take its listeners away.
        var model = new ContextEventDispatcher();
        void Start(LoginStep login) => AppInit.Init(
            sequence =>
            {
                model.AddEventListener(ContextEvent.Complete, Note);
                GameContext.SynchronizedTime.AddTrigger(NoteTrigger, 1);
                sequence.AddStep(login);
            },
            () => _calls.Add("complete"));

        Start(new LoginStep(_calls));
        GameContext.SharedDispatcher.AppInitFinished.Add(NoteTrigger);
        var old = GameContext.SharedDispatcher;
        // Cancels the unanswered login, and with it must go the listener, the trigger and the
        // timeout of the first start.
        GameContext.Dispose();
        Assert.False(GameContext.Exists);
        GameContext.SetValue(Stage);
        var second = new LoginStep(_calls);
        Start(second);
        second.Answer();
        // The old dispatcher still exists but must no longer reach NoteTrigger, or "trigger" would
        // come before "event".
        old.AppInitFinished.Dispatch();
        model.DispatchEvent(new ContextEvent(ContextEvent.Complete.Name));
        PassSeconds(200);

        // Both starts added a listener and a trigger, yet each is noted once. The 200 seconds are
        // longer than the wait that logged a timeout in the first test, so a forgotten timer would
        // show.
        Assert.Equal(["login", "login cancelled", "login", "complete", "event", "trigger"], _calls);
        Assert.DoesNotContain(Logged, entry => entry.Message.StartsWith("Timeout", StringComparison.Ordinal));
    }

    [Fact]
    public void AnErrorAfterTheLastStepIsReported()
    {
        var error = new InvalidOperationException();

        AppInit.Init(sequence => sequence.AddStep(new TextsStep(_calls)), () => throw error);

        // Remove proves that the very same exception was reported and takes it off the list.
        Assert.True(Errors.Remove(error));
    }

    private void Note(ContextEvent e) => _calls.Add("event");

    private void NoteTrigger() => _calls.Add("trigger");

    private sealed class Display : IShowSequence
    {
        public List<int> Values { get; } = [];

        public void MaxValue(int total) => Values.Add(total);

        public void SetValue(int value) => Values.Add(value);

        public void Stop() => Values.Add(-1);
    }

    /// <summary>
    /// Notes its name before Success, because Success may start the next steps at once and their
    /// names have to come after.
    /// </summary>
    private abstract class InstantStep(List<string> calls, string name, params Type[] blocks) : SequenceStep(name, blocks)
    {
        public override void Start()
        {
            calls.Add(ToString());
            Success();
        }
    }

    private sealed class TextsStep(List<string> calls) : InstantStep(calls, "texts");

    private sealed class EngineStep(List<string> calls) : InstantStep(calls, "engine", typeof(TextsStep));

    // Nobody added the waiting step, so only the engine counts.
    private sealed class AssetsStep(List<string> calls) : InstantStep(calls, "assets", typeof(EngineStep), typeof(WaitingStep));

    /// <summary>
    /// InstantStep is the base of this very step, so a block has to match the exact type; otherwise
    /// models would wait for itself.
    /// </summary>
    private sealed class ModelsStep(List<string> calls) : InstantStep(calls, "models", typeof(LoginStep), typeof(InstantStep));

    /// <summary>
    /// Never succeeds, so it is still running when another step fails.
    /// </summary>
    private sealed class WaitingStep(List<string> calls) : SequenceStep("waiting")
    {
        public override void Start() => calls.Add("waiting");

        public override void Cancel() => calls.Add("waiting cancelled");
    }

    private sealed class LoginStep(List<string> calls) : SequenceStep("login")
    {
        public override void Start() => calls.Add("login");

        public override void Cancel() => calls.Add("login cancelled");

        public void Answer() => Success();

        public void Answer(GameError error) => Fail(error);

        /// <summary>
        /// Guard wraps the callback: the FormatException from int.Parse becomes a failure of this
        /// step and does not reach the caller.
        /// </summary>
        public void AnswerWithGarbage() => Guard<string>(text => int.Parse(text))("garbage");
    }
}
