/*
 * Turns a class name into a new root component, and throws InvalidOperationException when the name
 * is blank, finds no type or finds one of the wrong kind.
 */
namespace Ostrel.Game;

/// <summary>Makes the root of the program from the name of its class.</summary>
public static class OstrelRoot
{
    public const string ComponentTypeName = "Ostrel.Game.Game";

    public static ILumoRootComponent Wake(string? typeName, params object?[] arguments)
    {
        if (string.IsNullOrWhiteSpace(typeName))
            throw new InvalidOperationException("LumoHostGate.LumoRootComponentName not defined!");
        // A name without an assembly, such as ComponentTypeName, is looked up in this assembly and
        // the core library only.
        var type = Type.GetType(typeName) ?? throw new InvalidOperationException($"LumoHostGate {typeName} assembly not found!");
        return type.IsAssignableTo(typeof(ILumoRootComponent))
            ? (ILumoRootComponent)Activator.CreateInstance(type, arguments)!
            : throw new InvalidOperationException($"LumoHostGate {typeName} have to implement ILumoRootComponent!");
    }
}
