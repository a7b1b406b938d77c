using System.Numerics;

namespace Ostrel.UI;

/// <summary>
/// Groups of states of which one is active at a time. Each group has its bits in one number: earlier groups the higher
/// ones, and a group's first state is 0. So a number says which states are active, and of several values that apply
/// the one with the highest number wins.
/// </summary>
public sealed class StateGroups
{
    private readonly Dictionary<string, StateCode> _codes = [];

    public StateGroups(params IReadOnlyList<IReadOnlyList<string>> groups)
    {
        var shift = 0;
        for (var i = groups.Count - 1; i >= 0; i--)
        {
            if (groups[i].Count == 0)
                throw new UIError("States are empty.");
            var bits = Math.Max(1, BitOperations.Log2((uint)groups[i].Count - 1) + 1);
            if (shift + bits > 32)
                throw new UIError("Too many states");
            var mask = (uint)((1UL << bits) - 1) << shift;
            for (var number = groups[i].Count - 1; number >= 0; number--)
                _codes[groups[i][number]] = new StateCode(mask, (uint)number << shift);
            shift += bits;
        }
    }

    public StateCode this[string state] =>
        _codes.TryGetValue(state, out var code) ? code : throw new UIError("New state unknown.");

    /// <summary>All the given states at once.</summary>
    public StateCode Combine(IEnumerable<string> states)
    {
        var all = default(StateCode);
        foreach (var state in states)
            all = new StateCode(all.Mask | this[state].Mask, all.Value | this[state].Value);
        return all;
    }
}
