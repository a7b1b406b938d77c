/*
 * Checks how long a signal handler mapped through a controller lasts, and how a trait added late
 * is brought to the state of its owner. The tests move the controller by hand through SetCreated,
 * SetStarted and SetDisposed. Dispatch fires the shared signal once and returns how often Hear was
 * called.
 */
using Devari2D;

namespace Ostrel.UI.Tests;

public sealed class UIControllerTests
{
    private readonly UISignal0 _signal = new();
    private int _calls;

    [Fact]
    public void WhatAControllerHearsEndsWithItsState()
    {
        var controller = new Controller();
        controller.MapSignal(_signal, Hear);
        // Mapping before SetCreated has no effect.
        Assert.Equal(0, Dispatch());

        controller.SetCreated();
        // Mapped twice, the handler still counts once, and being mapped before the start it
        // outlives the stop.
        controller.MapSignal(_signal, Hear);
        controller.MapSignal(_signal, Hear);
        controller.SetStarted(true);
        controller.SetStarted(false);
        Assert.Equal(1, Dispatch());

        controller.SetDisposed();
        Assert.Equal(0, Dispatch());

        controller.SetCreated();
        controller.SetStarted(true);
        // Mapped while started, the handler ends with the stop, although the controller is still
        // created.
        controller.MapSignal(_signal, Hear);
        Assert.Equal(1, Dispatch());
        controller.SetStarted(false);
        Assert.Equal(0, Dispatch());
    }

    [Fact]
    public void ATraitCatchesUpAndLeavesWhole()
    {
        var controller = new Controller();
        controller.SetCreated();
        controller.SetData("data");
        controller.SetStarted(true);
        var trait = controller.AddTrait(new Controller());
        trait.MapSignal(_signal, Hear);
        // The trait gets the missed steps in their order, with the data before the start.
        Assert.Equal(["create", "data", "start"], trait.Log);

        controller.RemoveTrait(trait);
        // Tuple elements are evaluated from left to right; the signal must find no handler after
        // the removal.
        Assert.Equal((0, true, false), (Dispatch(), trait.IsDisposed, trait.IsStarted));
        Assert.Equal(["create", "data", "start", "stop", "destroy"], trait.Log);
    }

    private void Hear() => _calls++;

    private int Dispatch()
    {
        _calls = 0;
        _signal.Dispatch();
        return _calls;
    }

    private sealed class Controller : UIController
    {
        public List<string> Log { get; } = [];

        public override void Create() => Log.Add("create");

        public override void Start() => Log.Add("start");

        public override void Stop() => Log.Add("stop");

        public override void Destroy() => Log.Add("destroy");

        public override void SetData(object? data)
        {
            base.SetData(data);
            Log.Add("data");
        }
    }
}
