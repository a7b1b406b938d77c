using System.Drawing;
using Ostrel.Tests;

namespace Ostrel.Benchmarks;

/// <summary>The whole harbour of a city of level 35, with every berth taken and its workshops at work.</summary>
internal static class HarbourBenchmarks
{
    private static readonly Size Window = new(1280, 720);

    public static void Run()
    {
        using var player = Enter(Display.Shown(Window, hasSound: false));
        var city = GameContext.CityScreen!;
        var (way, place) = (1, 0);
        Figure.Report("harbour: draw calls", player.Graphics.Frame.Commands.Length, 120);
        Figure.Report("harbour: MB of all pictures that are loaded", MegabytesOfPictures(), 250);
        Figure.Report("harbour: ms of a frame", Figure.Fastest(Frame, calls: 10) / 1e6, 2);
        Figure.Report("harbour: bytes in a frame at rest", UsualBytes(Frame), 0);
        Figure.Report("harbour: bytes in a frame of panning", UsualBytes(Pan), 0);
        Figure.Report("harbour: ms to find what lies under the pointer, 1,000 times", Figure.Fastest(Point, calls: 1000) / 1e3, 15);
        Figure.Report("harbour: bytes to find it", Figure.Bytes(Point), 0);
        city.SetCameraToPosition(0, 0, city.MaxScale);
        Frame();
        Figure.Report("harbour: 3D draws with the camera in the woods", CountModels(player.Graphics.Frame), 0);

        void Pan()
        {
            city.Drag(way = -way, 0);
            Frame();
        }

        // What each move of the mouse asks, all over the window.
        void Point()
        {
            place = (place + 7919) % (Window.Width * Window.Height);
            var (y, x) = Math.DivRem(place, Window.Width);
            GameContext.UI.Root.ElementAt(x, y);
            if (!GameContext.UI.HitTest(x, y))
                city.GetInteractable(x, y);
        }
    }

    /// <summary>Four cores should give 30 frames a second. The best of many rounds: other work on the machine only ever adds.</summary>
    public static void RunInSoftware()
    {
        const int Frames = 5;
        const int Rounds = 20;
        using var player = Enter(Display.Hidden(Window, samples: null));
        // A driver draws only what somebody asks to see.
        var pixels = new byte[Window.Width * Window.Height * 4];
        player.Graphics.ReadPixels(pixels);
        Figure.Report("harbour: ms of all processors for a frame drawn in software", Enumerable.Range(0, Rounds).Min(_ => Round()), 100);

        double Round()
        {
            var before = Environment.CpuUsage.TotalTime;
            for (var i = 0; i < Frames; i++)
            {
                Frame();
                player.Graphics.ReadPixels(pixels);
            }
            return (Environment.CpuUsage.TotalTime - before).TotalMilliseconds / Frames;
        }
    }

    private static GamePlayer Enter(Display display)
    {
        var player = GamePlayer.Play(City.AtLevel(35).WithEveryBerthTaken().OnScreen(Window.Width, Window.Height), display);
        var town = GameContext.BuildablesModel;
        foreach (var workshop in town.Buildings.Where(static building => building is { Type: BuildingType.Factory, IsRuin: false }))
            town.StartBuildingProduction(workshop.ObjectId, (int)player.Now.ToUnixTimeSeconds() + 3600, 1);
        player.Wait(seconds: 20);
        return player;
    }

    /// <summary>As if each had mipmaps, which add a third.</summary>
    private static double MegabytesOfPictures() => GTextureManager.Ids.Select(static id => GTextureManager.GetTexture(id)!.NativeImage).Distinct()
        .Sum(static page => 4.0 * page.Width * page.Height) * 4 / 3 / 1e6;

    private static void Frame()
    {
        Engine.Instance.Update(16);
        Engine.Instance.Render();
    }

    /// <summary>The median of whole seconds, since now and then a sailor is born or a barrel sinks.</summary>
    private static double UsualBytes(Action frame)
    {
        const int Rate = 60;
        var seconds = new long[21];
        for (var i = 0; i < seconds.Length; i++)
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            for (var j = 0; j < Rate; j++)
                frame();
            seconds[i] = GC.GetAllocatedBytesForCurrentThread() - before;
        }
        Array.Sort(seconds);
        return (double)seconds[seconds.Length / 2] / Rate;
    }

    private static int CountModels(DrawList frame) => frame.Commands.ToArray().Count(static command => command.Kind == DrawKind.Model);
}
