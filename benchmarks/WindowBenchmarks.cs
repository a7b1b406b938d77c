using System.Reflection;
using System.Runtime.InteropServices;
using System.Text.Json;
using Ostrel.Game.Windows;
using Ostrel.Tests;

namespace Ostrel.Benchmarks;

/// <summary>The main display and the windows of a grown city, on a device that draws nothing.</summary>
internal static class WindowBenchmarks
{
    private const double FrameInMs = 1000.0 / 60;
    private const int Rounds = 5;

    /// <summary>Code that was not compiled ahead may cost the first opening of a window a second frame.</summary>
#if COMPILED_AHEAD
    private const double FirstOpeningInMs = FrameInMs;
#else
    private const double FirstOpeningInMs = 2 * FrameInMs;
#endif
    private const int Windows = 1000;

    public static void Run()
    {
        using var player = GamePlayer.Play(City.AtLevel(35).WithSailors(0));
        var (time, name) = AllViews().Select(view => (Time: Enumerable.Range(0, Rounds).Min(_ => BuildAnew(view)), view.ModelName)).Max();
        Figure.Report($"windows: ms until the slowest, {name}, is read and built", time, FrameInMs);

        var hud = MainHUDControl.Current!;
        foreach (var label in hud.View.ComponentsMap!.Where(static part => part.Key.EndsWith("Time")).Select(static part => part.Value).OfType<Label>())
            hud.Own(Countdown.In(hud.View, label)).Start(GameContext.SynchronizedTime.Timestamp + (9 * SynchronizedTime.OneDayInSeconds) - 10);
        Figure.Report("windows: bytes in a frame of the main display with every countdown", BytesInAQuietFrame(player), 0);
        GameContext.UI.ShowView(UIView.BuyMoreSailors, UILayerType.Popup);
        Figure.Report("windows: bytes in a frame with one open", BytesInAQuietFrame(player), 0);
        GameContext.UI.HideAll(UIView.BuyMoreSailors);

        OpenAndClose(player, 3);
        var textures = GTextureManager.Ids.Count;
        var closed = OpenAndClose(player, Windows);
        player.Wait(seconds: 1);
        GC.Collect();
        // Whatever still listens, waits or tweens for a window holds it.
        Figure.Report($"windows: still held of {Windows} closed", closed.Count(static window => window.IsAlive), 0);
        Figure.Report($"windows: textures left by {Windows} closed", GTextureManager.Ids.Count - textures, 0);
    }

    /// <summary>The whole frame in which a window opens, for all that the monkey finds: with its controller, its rows and its first drawing.</summary>
    public static void RunOpening()
    {
        const int Taps = 10_000;
        var (frames, open) = (new Dictionary<string, List<double>>(), new HashSet<ShownView>());
        new Monkey(City.AtLevel(35).OnDay(16), seed: 1, TextWriter.Null)
        {
            Restarts = false,
            BeforeEachAction = player =>
            {
                if (player.AfterFrame is not null)
                    return;
                var collecting = GC.GetTotalPauseDuration();
                player.AfterFrame = time =>
                {
                    // A collection falls into one frame or another by chance.
                    (time, collecting) = (time + collecting - GC.GetTotalPauseDuration(), GC.GetTotalPauseDuration());
                    foreach (var shown in player.Views.Where(shown => shown.Layer.IsModal && open.Add(shown)))
                        (CollectionsMarshal.GetValueRefOrAddDefault(frames, shown.Id.ModelName, out _) ??= []).Add(time.TotalMilliseconds);
                };
                // The first window of all also pays for what all of them share, and one that leads to the sea for the sea: let it be a plain one,
                // and not one that the seed happens to choose.
                player.Press("btnSettings");
                player.In(UIView.GameSettings).Press("btnClose");
                player.GoToMap();
                GameContext.ModelsController.GoToCity();
            },
        }.Run(Taps);
        var (again, name) = frames.Where(static window => window.Value.Count >= Rounds).Max(static window => (window.Value.Min(), window.Key));
        Figure.Report($"windows: ms of the frame that opens the slowest of {frames.Count}, {name}, once more", again, FrameInMs);
        var first = frames.Select(static window => (Time: window.Value[0], Name: window.Key)).Order().ToList();
        Figure.Report("windows: ms of the frame that opens a middling one for the first time", first[first.Count / 2].Time, FirstOpeningInMs);
        Figure.Report($"windows: ms of the frame that opens the slowest, {first[^1].Name}, for the first time", first[^1].Time, FirstOpeningInMs);
    }

    private static double BuildAnew(UIView view)
    {
        GameContext.UIFactory.ClearDescriptorCache();
        return Figure.Time(() => GameContext.UIFactory.GenerateView(view.ModelName).Dispose());
    }

    /// <summary>The middle one of many: in some frames a text changes or the game saves.</summary>
    public static double BytesInAQuietFrame(GamePlayer player)
    {
        player.Wait(seconds: 5);
        var frames = new long[600];
        for (var i = 0; i < frames.Length; i++)
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            player.Frame();
            frames[i] = GC.GetAllocatedBytesForCurrentThread() - before;
        }
        Array.Sort(frames);
        return frames[frames.Length / 2];
    }

    private static List<WeakReference> OpenAndClose(GamePlayer player, int count)
    {
        var ship = new { type = ObjectType.Ship.ToString(), id = 5, amount = 1 };
        (UIView View, object? Data)[] kinds =
        [
            (UIView.BuyMoreSailors, null),
            (UIView.GemPaymentConfirmation, new GemPaymentData(static () => "A ship", static () => 1, static _ => GemAnswer.Bought)),
            (UIView.PushItem, new[] { new PushItemData(new JsonView(JsonSerializer.SerializeToElement(ship)), claim: false) }),
        ];
        List<WeakReference> closed = [];
        for (var i = 0; i < count; i++)
        {
            var (view, data) = kinds[i % kinds.Length];
            var window = GameContext.UI.Show(view, UILayerType.Window, data)!;
            player.Frame();
            closed.Add(new WeakReference(window.View.Root));
            window.Close();
        }
        return closed;
    }

    private static IEnumerable<UIView> AllViews() => typeof(UIView).GetFields(BindingFlags.Public | BindingFlags.Static)
        .Select(static field => (UIView)field.GetValue(null)!)
        .Where(static view => GameContext.UIFactory.UIPackage!.Models.Contains(view.ModelName));
}
