using System.Reflection;
using System.Reflection.Emit;
using System.Runtime.CompilerServices;

namespace Ostrel;

/// <summary>
/// A generic method has machine code of its own for each value type that it works on, and no list names these pairs. They are
/// found by following the calls: a list of pairs that a window sorts needs some thirty methods, a third of its first opening.
/// </summary>
internal sealed class GenericCode(IReadOnlyCollection<Assembly> own)
{
    private const BindingFlags Declared = BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Instance | BindingFlags.DeclaredOnly;

    /// <summary>Some generic methods call themselves with ever longer types.</summary>
    private const int DeepestType = 4;

    private const byte TwoByteCode = 0xFE;

    private static readonly Dictionary<int, OpCode> Codes =
        typeof(OpCodes).GetFields().Select(static field => (OpCode)field.GetValue(null)!).ToDictionary(static code => (int)(ushort)code.Value);

    private readonly HashSet<(Module, int Token)> _resolved = [];
    private readonly HashSet<(Module, int Token, string Shape)> _known = [];
    private readonly Queue<MethodBase> _waiting = new();

    public void AddCallsOf(MethodBase method)
    {
        var ofType = method.DeclaringType is { IsGenericType: true } type ? type.GetGenericArguments() : null;
        var ofMethod = method.IsGenericMethod ? method.GetGenericArguments() : null;
        foreach (var token in TokensIn(method.GetMethodBody()!.GetILAsByteArray()!))
        {
            // Outside generic code a token means the same method everywhere.
            if ((ofType ?? ofMethod) is not null || _resolved.Add((method.Module, token)))
                Add(method.Module.ResolveMethod(token, ofType, ofMethod)!);
        }
    }

    public void Prepare()
    {
        while (_waiting.TryDequeue(out var method))
        {
            RuntimeHelpers.PrepareMethod(method.MethodHandle, [.. ArgumentsOf(method).Select(static type => type.TypeHandle)]);
            AddCallsOf(method);
        }
    }

    private static IEnumerable<Type> ArgumentsOf(MethodBase method) =>
        (method.DeclaringType?.GetGenericArguments() ?? []).Concat(method.IsGenericMethod ? method.GetGenericArguments() : []);

    private static int DepthOf(Type type) => type.GetGenericArguments().Select(DepthOf).DefaultIfEmpty(-1).Max() + 1;

    /// <summary>All classes share one code.</summary>
    private static string ShapeOf(Type type) => !type.IsValueType ? "class"
        : type.IsGenericType ? $"{type.Namespace}.{type.Name}<{string.Join(',', type.GetGenericArguments().Select(ShapeOf))}>"
        : type.FullName!;

    /// <summary>What the instructions call, or make a delegate of.</summary>
    private static IEnumerable<int> TokensIn(byte[] instructions)
    {
        for (var i = 0; i < instructions.Length;)
        {
            var code = Codes[instructions[i] == TwoByteCode ? (TwoByteCode << 8) | instructions[i + 1] : instructions[i]];
            i += code.Size;
            if (code.OperandType == OperandType.InlineMethod)
                yield return BitConverter.ToInt32(instructions, i);
            i += code.OperandType switch
            {
                OperandType.InlineNone => 0,
                OperandType.ShortInlineBrTarget or OperandType.ShortInlineI or OperandType.ShortInlineVar => 1,
                OperandType.InlineVar => 2,
                OperandType.InlineI8 or OperandType.InlineR => 8,
                OperandType.InlineSwitch => 4 + (4 * BitConverter.ToInt32(instructions, i)),
                _ => 4,
            };
        }
    }

    private void Add(MethodBase method)
    {
        if (!NeedsOwnCode(method))
            return;
        if (_known.Add((method.Module, method.MetadataToken, string.Join(',', ArgumentsOf(method).Select(ShapeOf)))) && method.GetMethodBody() is not null)
            _waiting.Enqueue(method);
        if (method is ConstructorInfo { IsStatic: false })
            AddUnnamedMethodsOf(method.DeclaringType!);
    }

    private bool NeedsOwnCode(MethodBase method) =>
        !method.ContainsGenericParameters
        && (method.IsGenericMethod || method.DeclaringType is { IsGenericType: true })
        // The base library brings its code for classes along, and its vector types are no methods at all.
        && (own.Contains(method.Module.Assembly) || ArgumentsOf(method).Any(static type => type.IsValueType))
        && method.DeclaringType is not { Namespace: "System.Numerics" or "System.Runtime.Intrinsics" }
        && DepthOf(method.DeclaringType!) <= DeepestType;

    /// <summary>Whoever makes an object calls them by its interfaces. Those of lists without a type are hardly used.</summary>
    private void AddUnnamedMethodsOf(Type type)
    {
        if (!_known.Add((type.Module, type.MetadataToken, string.Join(',', type.GetGenericArguments().Select(ShapeOf)))))
            return;
        if (type.TypeInitializer is { } initializer)
            Add(initializer);
        foreach (var method in type.GetMethods(Declared))
        {
            if (method is { IsVirtual: true, IsGenericMethod: false } && !method.Name.StartsWith("System.Collections.I", StringComparison.Ordinal))
                Add(method);
        }
    }
}
