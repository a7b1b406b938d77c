using Ostrel.Game.PreGame;
using Ostrel.Game.Scenes;
using Ostrel.Game.Windows;

namespace Ostrel.Tests;

/// <summary>
/// Plays without sense and without mercy, the same way for the same seed. After a fault it kills the game and goes on with
/// what was saved; where that does not start, with a new city.
/// </summary>
public sealed class Monkey(City city, int seed, TextWriter report)
{
    /// <summary>So many actions on one window, every button and Escape among them, without getting rid of it.</summary>
    private const int TriesToGetOn = 200;

    /// <summary>So many actions with nothing open in which the camera may still glide.</summary>
    private const int TriesToMove = 10;

    /// <summary>Pixels that still are a click.</summary>
    private const int LongestSlip = 14;

    /// <summary>Milliseconds in which two or three clicks are one.</summary>
    private const int LongestSeries = 400;

    /// <summary>He types nonsense for a password, and the refusal is logged as a warning.</summary>
    private const string RefusedSignIn = "WARN of LoginSignIn";

    private readonly Random _random = new(seed);
    private readonly Dictionary<string, int> _presses = [];
    private GamePlayer? _player;
    private ShownView? _inTheWay;
    private int _tries;
    private (int Lesson, int Step) _taught;
    private int _triesInStep, _triesWithoutControls, _triesWithoutCamera;

    public SortedSet<string> WindowsSeen { get; } = [];

    public SortedSet<int> LessonsSeen { get; } = [];

    /// <summary>Each different one once.</summary>
    public List<string> Faults { get; } = [];

    /// <summary>Called before every action, by tests that put something in its way.</summary>
    public Action<GamePlayer>? BeforeEachAction { get; init; }

    /// <summary>Without restarts he neither quits nor kills the game, not even after a fault.</summary>
    public bool Restarts { get; init; } = true;

    private GamePlayer Player => _player!;

    public void Run(int taps)
    {
        for (var tap = 1; tap <= taps; tap++)
        {
            if (_player is null && !Try(tap, () => _player = GamePlayer.Play(city.WithSeed(seed + tap - 1).Tolerating(RefusedSignIn))))
                return;
            if (!Try(tap, Act) && Restarts && !Try(tap, () => Player.KillAndStartAgain()))
                End(tap);
        }
        if (_player is not null && Restarts)
        {
            Try(taps, () =>
            {
                // A crossed line leads him into the city of somebody else, and may have done so already.
                var wasWhole = Player.IsLineWhole;
                Player.MendTheLine();
                if (!wasWhole)
                    Player.KillAndStartAgain();
                ComeIn();
                Player.CheckSaving();
            });
        }
        End(taps);
    }

    private void End(int tap)
    {
        Try(tap, () => _player?.Dispose());
        _player = null;
    }

    private bool Try(int tap, Action action)
    {
        try
        {
            action();
            return true;
        }
        catch (StoryFailure failure)
        {
            if (Faults.Contains(failure.Fault))
                return false;
            Faults.Add(failure.Fault);
            report.WriteLine($"Fault at tap {tap}: {failure.Message}");
            report.WriteLine(_player?.Describe());
            report.WriteLine(failure.InnerException);
            return false;
        }
    }

    private void Act()
    {
        BeforeEachAction?.Invoke(Player);
        ComeIn();
        Player.TakeIn();
        foreach (var shown in Player.Views)
            WindowsSeen.Add(shown.Id.ModelName);
        // He quits in his own way.
        if (Player.Sees("btnQuit"))
            Player.Control("btnQuit").As<Button>().Enabled = false;
        var window = Player.TopWindow;
        CheckGuide();
        if (GameContext.Exists && GameContext.CommunicationStack is { IsRunning: true } && FleetAudit.FindFault(Player.Places) is { } fault)
            throw Player.Failure(fault);
        if (Player.Lesson == 0)
            CheckWayOn(window);

        // In thousandths. With a window open the scene gets its share only as taps beside the window.
        switch (_random.Next(Restarts ? 0 : 4, 1000))
        {
            case < 1:
                Player.KillAndStartAgain(AnyAbsence());
                break;
            case < 2:
                Player.QuitAndStartAgain(AnyAbsence());
                break;
            case < 4:
                Player.CheckSaving();
                break;
            case < 10:
                Player.Wait(hours: 3 * _random.NextDouble());
                break;
            case < 50:
                Player.Wait(seconds: _random.Next(1, 90));
                break;
            case < 80:
                Player.Escape();
                break;
            case < 95:
                Player.PressKey(_random.Next(2) == 0 ? GKeyCode.Left : GKeyCode.Right);
                break;
            case < 120:
                Player.Wheel(_random.Next(2) == 0 ? AnyPixel() : AnyControl(), _random.Next(-3, 4));
                break;
            case < 150:
                Player.Drag(AnyPixel(), AnyPixel());
                break;
            case < 200:
                // The game may begin anew while he carries, and then the thing is gone.
                Player.Drag(AnyControl(), _random.Next(2) == 0 ? AnyPixel() : Pinned(AnyThing()));
                break;
            case < 260:
                Tap(AnyPixel());
                break;
            case < 560 when window is null:
                TapAnyThing();
                break;
            default:
                Tap(AnyControl());
                break;
        }
    }

    /// <summary>A game that begins anew by itself mostly goes on without asking.</summary>
    private void ComeIn()
    {
        if (BaseScreen.CurrentScreen is not null || OuterUI.Pages.Count == 0)
            return;
        Player.WaitFor(() => IsIn() || Player.CanPress("btnConfirm"));
        // Nobody answered the game while the line was cut.
        if (!IsIn())
            Player.Press("btnConfirm");
        Player.WaitFor(IsIn);
        if (Player.Sees("btnPlay"))
            Player.PressPlay();

        bool IsIn() => Player.Sees("btnPlay") || BaseScreen.CurrentScreen is not null;
    }

    /// <summary>His hand slips, and now and then it clicks twice or more.</summary>
    private void Tap(Spot spot)
    {
        var times = _random.Next(8) == 0 ? _random.Next(2, 4) : 1;
        var window = Player.TopWindow;
        // A new level, or news from the server, may open a window over it just now.
        if (!Player.CanReach(spot) && Player.TopWindow != window)
            return;
        Player.TapOn(
            spot,
            times,
            slip: _random.Next(4) == 0 ? new GPoint(_random.Next(-LongestSlip, LongestSlip + 1), _random.Next(-LongestSlip, LongestSlip + 1)) : default,
            pause: _random.Next(LongestSeries) / Math.Max(1, times - 1));
    }

    /// <summary>A lesson must let him through if he does as he is shown, and must leave him his buttons and his camera.</summary>
    private void CheckGuide()
    {
        var step = (Player.Lesson, GameContext.PersonalGuideControllerNew?.Active?.TriggerIdx ?? 0);
        _triesInStep = step == _taught && step.Lesson != 0 ? _triesInStep + 1 : 0;
        _taught = step;
        if (step.Lesson != 0)
            LessonsSeen.Add(step.Lesson);
        if (_triesInStep == TriesToGetOn)
            Player.Learn(step.Lesson);
        var isHeld = BaseScreen.CurrentScreen is { CameraLock: true } || MainHUDControl.Current is { View.Root.Visible: false } || Player.Sees(UIView.MainHudGuide);
        _triesWithoutControls = isHeld && step.Lesson == 0 ? _triesWithoutControls + 1 : 0;
        if (_triesWithoutControls == TriesToGetOn)
            throw Player.Failure("No lesson runs, and yet the buttons or the camera are not his.");
        var isFree = step.Lesson == 0 && !Player.Views.Any(static shown => shown.Layer.IsModal || UIService.IsBuildingOrDecorationMenuId(shown.Id));
        _triesWithoutCamera = isFree && BaseScreen.CurrentScreen is { CameraLock: true } ? _triesWithoutCamera + 1 : 0;
        if (_triesWithoutCamera == TriesToMove)
            throw Player.Failure("Nothing is open, and yet the camera does not move.");
    }

    private void CheckWayOn(ShownView? window)
    {
        _tries = window is not null && window == _inTheWay ? _tries + 1 : 0;
        _inTheWay = window;
        if (_tries < TriesToGetOn)
            return;
        // A tester can hold his tasks back. Then a chest waits for its contents as long as he likes.
        if (GameContext.CommunicationStack is { SynchroPaused: true } stack)
        {
            stack.SynchroPaused = false;
            _tries = 0;
            return;
        }
        // Its button comes back when the running try has failed, and it goes only when the next one is answered.
        var waitsForServer = window!.Id.ModelName == UIView.ConnectionInfo.ModelName;
        if (waitsForServer && Player.IsLineCut)
            return;
        if (waitsForServer)
            Player.Wait(minutes: Mishaps.MinutesOfSilence);
        // Perhaps it was only bad luck. Escape leads back from one page of a window to the other first.
        const int MostPages = 3;
        var ways = Player.Pressable.Select(control => (Spot?)Pinned(control)).Concat(Enumerable.Repeat<Spot?>(null, MostPages)).ToList();
        foreach (var way in ways.TakeWhile(_ => Player.TopWindow == window))
        {
            if (way is null)
                Player.Escape();
            else
                Player.TapOn(way);
        }
        _tries = 0;
        if (waitsForServer)
            Player.Wait(minutes: 1);
        if (Player.TopWindow == window)
            throw Player.Failure($"There is no way on from {window.Id} ({string.Join(' ', window.View.CurrentStates)}).");
    }

    /// <summary>The place where it is now.</summary>
    private Spot Pinned(Spot spot) => Player.At(spot.Place.X, spot.Place.Y, spot.ToString());

    /// <summary>Of two by chance the one that was pressed less often, so that rare buttons get their turn.</summary>
    private Spot AnyControl()
    {
        // While he waited to be heard, it might go.
        var controls = Player.Pressable.Where(static control => Engine.Instance.ClickGuard.Counts(control.Place.X, control.Place.Y)).ToList();
        if (controls.Count == 0)
            return AnyPixel();
        var control = _random.GetItems<ScreenPart>([.. controls], 2).MinBy(candidate => _presses.GetValueOrDefault(candidate.ToString()!))!;
        var name = control.ToString()!;
        _presses[name] = _presses.GetValueOrDefault(name) + 1;
        return control;
    }

    /// <summary>Whatever lies over the thing gets the tap. No press outside the window reaches a game.</summary>
    private void TapAnyThing()
    {
        var thing = AnyThing();
        thing.BringIntoView();
        var stage = Engine.Instance.Context.NativeStage;
        Tap(Player.At(Math.Clamp(thing.Place.X, 0, stage.Width - 1), Math.Clamp(thing.Place.Y, 0, stage.Height - 1), thing.ToString()));
    }

    private Spot AnyThing() => Player.Things.ToList() is [_, ..] things ? things[_random.Next(things.Count)] : AnyPixel();

    private Spot AnyPixel()
    {
        var stage = Engine.Instance.Context.NativeStage;
        return Player.At(_random.Next(stage.Width), _random.Next(stage.Height));
    }

    /// <summary>Mostly a moment, now and then weeks.</summary>
    private TimeSpan AnyAbsence() => TimeSpan.FromSeconds(Math.Floor(Math.Pow(10, 6.5 * _random.NextDouble())));
}
