/*
 * Checks two kinds of work done ahead of need, each test standing by itself. SpareTime runs on the
 * update signal, frame by frame, until it is done, and must leave the counts of views and texture
 * ids as they were. GenericCode must leave the runtime little to compile when the prepared method
 * is first called.
 */
using System.Runtime;
using Devari2D;
using Ostrel.Game.Foundation;
using Ostrel.Game.UI;

namespace Ostrel.Tests;

public sealed class FirstOpeningTests : Story
{
    /// <summary>
    /// Being a struct, it makes the runtime compile generic code especially for it, where reference
    /// types would share code.
    /// </summary>
    private readonly record struct Berth(int Ship, double Way);

    [Fact]
    public void LayoutsAreBuiltUnseenAndLeaveNothing()
    {
        using var player = Play(City.AtLevel(35).OnDay(16));
        var (views, textures) = (player.Views.Count(), GTextureManager.Ids.Count);
        var spareTime = new SpareTime();
        Engine.Instance.OnUpdate.Add(spareTime.OnUpdate);

        while (!spareTime.IsDone)
            player.Frame();

        Assert.Equal((views, textures), (player.Views.Count(), GTextureManager.Ids.Count));
        player.Press("btnSettings");
        Assert.True(GameContext.UI.IsAnyShown(UIView.GameSettings));
    }

    [Fact]
    public void GenericCodeIsReadyBeforeItIsCalled()
    {
        // Those of this class, which nobody has readied. Without the preparation there are 55.
        const int Few = 10;
        var code = new GenericCode([typeof(FirstOpeningTests).Assembly]);
        code.AddCallsOf(((Func<Berth[], List<Berth>>)Sorted).Method);
        code.Prepare();
        Berth[] berths = [new(1, 2), new(2, 1), new(3, 1)];
        // Read right before the only call, because a second one would find the code compiled
        // already.
        var before = JitInfo.GetCompiledMethodCount(currentThread: true);

        var sorted = Sorted(berths);

        Assert.InRange(JitInfo.GetCompiledMethodCount(currentThread: true) - before, 0, Few);
        // Ships 2 and 3 tie at way 1 and OrderBy is stable, so they keep their order, ahead of
        // ship 1 at way 2.
        Assert.Equal([2, 3, 1], sorted.Select(static berth => berth.Ship));
    }

    private static List<Berth> Sorted(Berth[] berths) =>
        [.. berths.Where(static berth => berth.Ship > 0).OrderBy(static berth => berth.Way)];
}
