/*
 * Runs steps as a graph of dependencies. AddStep collects nodes, Start lets Connect link them by
 * the types each step waits for and launches those with no locks, and each success unlocks the
 * successors. The end comes through Succeed, Fail or Cancel, which all go through Clear; _finished
 * then makes later callbacks from steps count for nothing. It is never reset, so an instance
 * serves for one start. Steps may finish inside their own Start call, so bookkeeping is done
 * before a step is started.
 */
namespace Ostrel.Game.App;

/// <summary>
/// Runs the steps of a start, each as soon as those it waits for have succeeded. It ends once: when all steps have
/// succeeded, when the first one fails, or when it is cancelled.
/// </summary>
public sealed class Sequence
{
    /// <summary>What each step adds to the progress.</summary>
    public const int StepTime = 300;

    /// <summary>
    /// Two minutes. When they are over, the steps still running are named in a warning; the
    /// sequence itself goes on.
    /// </summary>
    private const double WatchdogMS = 120000;

    private static readonly Logger Log = Logger.Of<Sequence>();

    private readonly List<Node> _nodes = [];
    private readonly List<Node> _running = [];
    private readonly List<Action> _thenCallbacks = [];
    private readonly List<Action> _alwaysCallbacks = [];
    private readonly Dictionary<string, int> _times = [];
    private readonly SequenceContext _context = new();
    private IShowSequence? _showTarget;
    private Action? _onSuccess;
    private Action<Exception?>? _onFailure;
    private int _progress;
    private int _leavesLeft;
    private int _watchdog;
    private bool _started;
    private bool _finished;

    public bool Running => _started && !_finished;

    /// <summary>How many milliseconds each step took.</summary>
    public IReadOnlyDictionary<string, int> Times => _times;

    public int StepsTotalTime => StepTime * _nodes.Count;

    public IShowSequence? ShowTarget
    {
        get => _showTarget;
        // The maximum is told here for a display that is set late, and again in Start, because
        // steps added in between raise it.
        set
        {
            _showTarget = value;
            value?.MaxValue(StepsTotalTime);
        }
    }

    /// <summary>
    /// Dependencies are found by type, so a second step of the same type could not be told from the
    /// first. SyncStep is exempt and may be added many times.
    /// </summary>
    public SequenceStep AddStep(SequenceStep step)
    {
        if (step is not SyncStep && _nodes.Exists(node => node.Step.GetType() == step.GetType()))
            throw new InvalidOperationException($"The step \"{step}\" was added before.");
        _nodes.Add(new Node(step));
        return step;
    }

    /// <summary>Runs when all steps have succeeded, before the end is reported.</summary>
    public Sequence Then(Action callback)
    {
        _thenCallbacks.Add(callback);
        return this;
    }

    /// <summary>Runs once at the end, whatever the end is.</summary>
    public Sequence Always(Action callback)
    {
        _alwaysCallbacks.Add(callback);
        return this;
    }

    public void Start(Action onSuccess, Action<Exception?> onFailure)
    {
        _onSuccess = onSuccess;
        _onFailure = onFailure;
        _started = true;
        _watchdog = SynchronizedTime.SetTimeout(WarnOfTimeout, WatchdogMS);
        var began = SynchronizedTime.GetTimer();
        Connect();
        ShowTarget?.MaxValue(StepsTotalTime);
        // FindAll makes a finished list before anything is launched. A root that succeeds at once
        // brings other nodes down to 0 locks, and a lazy search would launch those a second time.
        var roots = _nodes.FindAll(node => node.Locks == 0);
        Log.Info("Construction took {0} ms.", SynchronizedTime.GetTimer() - began);
        PrintState(roots);
        foreach (var root in roots)
            Launch(root);
    }

    /// <summary>Ends the start without any report.</summary>
    public void Cancel()
    {
        if (_finished)
            return;
        Log.Info("Sequence cancel - clearing");
        Clear();
    }

    private static string Names(IEnumerable<Node> nodes) => string.Join(",", nodes.Select(node => node.Step));

    /// <summary>
    /// If B waits for A, and C for A and B, then A.After is B and C, B.After is C, the locks are 0,
    /// 1 and 2, and C is the one leaf. A derived step also satisfies a block on its base type, but
    /// only the first match in order of adding is linked. A block that no added step matches is
    /// ignored.
    /// </summary>
    private void Connect()
    {
        foreach (var node in _nodes)
        {
            foreach (var block in node.Step.ClassBlocks)
            {
                if (_nodes.Find(other => block.IsInstanceOfType(other.Step)) is not { } before)
                    continue;
                before.After.Add(node);
                node.Locks++;
            }
        }
        // A leaf is a step nobody waits for. It starts only after everything before it has
        // succeeded, so counting the leaves down is enough to know that all is done.
        _leavesLeft = _nodes.Count(node => node.After.Count == 0);
    }

    private void PrintState(List<Node> roots)
    {
        // Head and Tail exist only in this log text; they mark where the graph begins and ends.
        var edges = _nodes.SelectMany(node => node.After, (node, after) => $"[{node.Step} +> {after.Step}]")
            .Concat(_nodes.Where(node => node.After.Count == 0).Select(node => $"[{node.Step} +> Tail]"))
            .Concat(roots.Select(node => $"[Head +> {node.Step}]"));
        Log.Info("Sequence: ");
        Log.Info("Nodes: {0}", string.Join("; ", _nodes.Select(node => node.Step)));
        Log.Info("Edges: {0}", string.Join("; ", edges));
    }

    private void Launch(Node node)
    {
        if (_finished)
            return;
        Log.Info("Step start: {0}", node.Step);
        node.StartTime = SynchronizedTime.GetTimer();
        // The step must be listed and given its callbacks before Start, since it may report
        // success from inside that call and would otherwise be taken for unknown.
        _running.Add(node);
        node.Step.Prepare(_context, OnStepSuccess, OnStepFailure);
        try
        {
            node.Step.Start();
        }
        catch (Exception error)
        {
            OnStepFailure(node.Step, error);
        }
    }

    private void OnStepSuccess(SequenceStep step)
    {
        // A second report from the same step finds it no longer in the running list and is
        // dropped, so progress and locks are counted once.
        if (_finished || RemoveFromRunning(step) is not { } node)
            return;
        Log.Info("Step success: {0}, running {1}", step, Names(_running));
        _progress += StepTime;
        ShowProgress();
        // A step that succeeds at once starts its successors before the next one here is looked at.
        foreach (var after in node.After)
        {
            // Looked at on each turn, because a successor launched just before may have failed at
            // once and ended the sequence.
            if (!_finished && --after.Locks == 0)
                Launch(after);
        }
        if (node.After.Count == 0 && --_leavesLeft == 0)
            Succeed();
    }

    /// <summary>A display that fails must not stop the start.</summary>
    private void ShowProgress()
    {
        try
        {
            ShowTarget?.SetValue(_progress);
        }
        catch (Exception error)
        {
            Log.Warn("Progress not shown: {0}", error);
        }
    }

    private void OnStepFailure(SequenceStep step, Exception? error)
    {
        if (_finished)
            return;
        Log.Info("Step failed: {0} {1}", step, error?.Message);
        // The failed step is cancelled and taken off the list here, so that Clear does not cancel
        // it a second time.
        CancelStep(step);
        RemoveFromRunning(step);
        Fail(error);
    }

    private Node? RemoveFromRunning(SequenceStep step)
    {
        var node = _running.Find(running => running.Step == step);
        if (node is null)
        {
            Log.Info("Unknown step finished: {0}", step);
            return null;
        }
        _running.Remove(node);
        var duration = SynchronizedTime.GetTimer() - node.StartTime;
        // Steps with the same text share one key, and the later duration replaces the earlier.
        _times[step.ToString()] = duration;
        Log.Info("Cleanup: {0} {1} ms.", step, duration);
        return node;
    }

    private void Succeed()
    {
        if (_finished)
            return;
        // These callbacks still belong to the start: if one throws, the rest are skipped and the
        // whole sequence fails instead of succeeding.
        try
        {
            foreach (var callback in _thenCallbacks)
                callback();
        }
        catch (Exception error)
        {
            Fail(error);
            return;
        }
        Log.Info("Sequence finished in {0} ms.", SynchronizedTime.GetTimer());
        // Copied because Clear sets the field to null. Clear goes first, so the callbacks of
        // Always have run before the outcome is reported.
        var onSuccess = _onSuccess;
        Clear();
        Report(() => onSuccess?.Invoke());
    }

    private void Fail(Exception? error)
    {
        Log.Info("Sequence fail - clearing");
        var onFailure = _onFailure;
        Clear();
        Report(() => onFailure?.Invoke(error));
    }

    /// <summary>The step that led here would take an error for its own failure, which nobody hears after the end.</summary>
    private static void Report(Action outcome)
    {
        try
        {
            outcome();
        }
        catch (Exception error)
        {
            Engine.Instance.ReportError(error);
        }
    }

    /// <summary>
    /// The order matters. _finished is set first, so a step that reports back while being cancelled
    /// returns early and cannot change _running during the loop. The callbacks of Always come after
    /// the steps are cancelled and the context is emptied.
    /// </summary>
    private void Clear()
    {
        _finished = true;
        SynchronizedTime.ClearTimeout(_watchdog);
        foreach (var node in _running)
            CancelStep(node.Step);
        _running.Clear();
        _context.Clear();
        foreach (var callback in _alwaysCallbacks)
        {
            // Each callback is caught by itself, so one that throws does not keep the others from
            // running.
            try
            {
                callback();
            }
            catch (Exception error)
            {
                Log.Warn("Error at the end of the start: {0}", error);
            }
        }
        _onSuccess = null;
        _onFailure = null;
        ShowTarget?.Stop();
    }

    private static void CancelStep(SequenceStep step)
    {
        Log.Info("Cancel step: {0}", step);
        try
        {
            step.Cancel();
        }
        catch (Exception error)
        {
            Log.Warn("Cancel failed with errors: {0}", error);
        }
    }

    private void WarnOfTimeout() => Log.Warn("Timeout: {0}", Names(_running));

    private sealed class Node(SequenceStep step)
    {
        public SequenceStep Step { get; } = step;

        /// <summary>The steps that wait for this one.</summary>
        public List<Node> After { get; } = [];

        /// <summary>
        /// How many steps this one still waits for. Connect counts it up, each success before it
        /// counts it down, and at 0 the step is launched.
        /// </summary>
        public int Locks { get; set; }

        public int StartTime { get; set; }
    }
}
