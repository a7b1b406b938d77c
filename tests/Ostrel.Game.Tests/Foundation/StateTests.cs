/*
 * Runs three kinds of state machine and compares the order in which states are left and entered.
 * The two small state classes at the end write into the list of the test, with a plus for entering
 * and a minus for leaving, so the list is a full trace of the transitions. A call that should have
 * been ignored shows by leaving no entry.
 */
namespace Ostrel.Game.Tests;

public sealed class StateTests : GameTest
{
    private readonly List<string> _calls = [];

    [Fact]
    public void ASimpleMachineFollowsItsActionsToTheEnd()
    {
        var (idle, busy) = (new SimpleState("idle", _calls), new SimpleState("busy", _calls));
        var machine = new SimpleStateManager();
        machine.Finished.Add(action => _calls.Add("finished by " + action));
        // A transition to null ends the machine: busy is left, nothing is entered, and Finished
        // receives the action "end".
        machine.AddStates(idle, busy).SetStartState(idle).AddTransition(idle, "go", busy).AddTransition(busy, "end", null);
        // Both ends of a transition must have been added to the machine first, so a strange state
        // throws.
        Assert.Throws<InvalidOperationException>(() => machine.AddTransition(idle, "x", new SimpleState("stranger", _calls)));

        machine.Run();
        // Idle has no transition for "end", so this is ignored without an exception or a trace.
        machine.SwitchState("end");
        machine.SwitchState("go");
        Assert.Throws<InvalidOperationException>(() => machine.AddStates(idle));
        machine.SwitchState("end");

        Assert.Equal(["+idle", "-idle", "+busy", "-busy", "finished by end"], _calls);
        Assert.False(machine.IsRunning);
    }

    [Fact]
    public void StackedStatesComeBackAndTheLastOneStays()
    {
        var machine = new StackedStateManager();
        foreach (var name in new[] { "city", "menu", "map" })
            machine.RegisterState(new StackedState(name, _calls));

        machine.PushState("city");
        machine.PushState("menu");
        // A name that was never registered is ignored, so the next pop goes from menu back to
        // city.
        machine.PushState("unknown");
        machine.PopState();
        // Only city is left on the stack, so this pop does nothing. The switch that follows
        // therefore leaves city and not an empty stack.
        machine.PopState();
        machine.SwitchState("map");
        machine.PushState("city");
        machine.PushState("map");
        machine.PopState();

        Assert.Equal(
            ["+city from ", "-city to menu", "+menu from city", "-menu to city", "+city from menu", "-city to map", "+map from city"],
            _calls.Take(7));
        Assert.Equal("city", machine.TopState!.Name);
    }

    [Fact]
    public void AMachineOfAnEnumerationLeavesBeforeItEnters()
    {
        using var machine = new AbstractStateMachine<DayOfWeek>();
        machine.MapState(DayOfWeek.Monday, () => _calls.Add("+mon"), exit: () => _calls.Add("-mon"));
        // The enter callback reads CurrentState to show that it already names the new state by
        // then, after the old one's exit has run.
        machine.MapState(DayOfWeek.Sunday, () => _calls.Add("+" + machine.CurrentState), delta => _calls.Add("sun " + delta));

        machine.SwitchToState(DayOfWeek.Monday);
        machine.Update(1);
        // Switching to the current state neither leaves nor enters it again, hence the single
        // "+mon" and "-mon".
        machine.SwitchToState(DayOfWeek.Monday);
        machine.SwitchToState(DayOfWeek.Sunday);
        machine.Update(2);

        Assert.Equal(["+mon", "-mon", "+Sunday", "sun 2"], _calls);
    }

    private sealed class SimpleState(string name, List<string> calls) : ISimpleState
    {
        public void EnterState() => calls.Add("+" + name);

        public void ExitState() => calls.Add("-" + name);

        public void UpdateState() => calls.Add("." + name);

        public void SetManager(ISimpleStateManager manager)
        {
        }
    }

    private sealed class StackedState(string name, List<string> calls) : IState
    {
        public string Name => name;

        public void SetManager(IStateManager manager)
        {
        }

        /// <summary>
        /// The first state has no predecessor, so its entry ends in a blank: "+city from ".
        /// </summary>
        public void Enter(IState? from) => calls.Add($"+{name} from {from?.Name}");

        public void Exit(IState to) => calls.Add($"-{name} to {to.Name}");

        public void Tick()
        {
        }
    }
}
