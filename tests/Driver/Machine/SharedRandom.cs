using System.Reflection;

namespace Ostrel.Tests;

/// <summary>
/// Makes <see cref="Random.Shared"/> repeat itself on this thread, so that the game needs no generator of its own for things that
/// are left to chance. The runtime has no switch for that: its four words of state are written directly.
/// </summary>
internal static class SharedRandom
{
    private const BindingFlags Hidden = BindingFlags.NonPublic | BindingFlags.Static | BindingFlags.Instance;

    public static void Seed(int seed)
    {
        // The thread's generator is made at its first use.
        Random.Shared.Next();
        var generator = Random.Shared.GetType().GetField("t_random", Hidden)!.GetValue(null)!;
        var words = new Random(seed);
        foreach (var word in generator.GetType().GetFields(Hidden).Where(static field => field.FieldType == typeof(ulong)))
            word.SetValue(generator, (ulong)words.NextInt64());
    }
}
