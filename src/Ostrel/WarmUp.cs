using System.Reflection;
using System.Runtime.CompilerServices;
using Devari2D;
using Ostrel.UI;

namespace Ostrel;

/// <summary>
/// The runtime loads a class and readies a method when it is first needed, which makes a large window miss the frame that first
/// opens it. This has it done beforehand on a spare processor. None of the game's code runs for it.
/// </summary>
public static class WarmUp
{
    private const BindingFlags Declared =
        BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Instance | BindingFlags.Static | BindingFlags.DeclaredOnly;

    public static Task Start() => Task.Factory.StartNew(Run, TaskCreationOptions.LongRunning);

    private static void Run()
    {
        Assembly[] assemblies = [typeof(Engine).Assembly, typeof(UIControl).Assembly, typeof(Game.Game).Assembly];
        var generics = new GenericCode(assemblies);
        foreach (var type in assemblies.SelectMany(static assembly => assembly.GetTypes()).Where(static type => !type.ContainsGenericParameters))
        {
            foreach (var method in type.GetMembers(Declared).OfType<MethodBase>().Where(HasOwnCode))
            {
                // A virtual method that has no address yet would be passed over.
                method.MethodHandle.GetFunctionPointer();
                RuntimeHelpers.PrepareMethod(method.MethodHandle);
                generics.AddCallsOf(method);
            }
        }
        generics.Prepare();
    }

    private static bool HasOwnCode(MethodBase method) => !method.ContainsGenericParameters && method.GetMethodBody() is not null;
}
