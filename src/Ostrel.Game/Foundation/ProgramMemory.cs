namespace Ostrel.Game.Foundation;

/// <summary>What outlasts a session but not the program, such as the tab on which a window was left. None of it is saved.</summary>
public static class ProgramMemory
{
    private static readonly Dictionary<Type, object> Pages = [];

    /// <summary>Each owner has a class of its own for what it remembers.</summary>
    public static T Of<T>()
        where T : class, new() => (T)(Pages.GetValueOrDefault(typeof(T)) ?? (Pages[typeof(T)] = new T()));

    /// <summary>As at the start of the program.</summary>
    internal static void Forget() => Pages.Clear();
}
