/*
 * Walks by reflection from the static fields of three assemblies and from the given roots, and
 * notes for each object the holder and field by which it was first met. The constructor does the
 * whole walk, so the results belong to that moment. Reach enters new objects in _ways and the
 * queue; LookInto hands their fields or elements back to Reach. HoldersOf and WayTo follow the
 * notes backwards, and SizeOf reckons the bytes of a single object.
 */
using System.Reflection;
using System.Runtime.CompilerServices;

namespace Ostrel.Tests;

/// <summary>Everything that the static fields of the game and some other objects keep alive, each with the shortest way to it.</summary>
internal sealed class HeapWalk
{
    /// <summary>
    /// Reflection does not return a base class's private fields for a derived class. FieldsOf and
    /// SizeOfType therefore climb BaseType, and DeclaredOnly keeps inherited fields from coming
    /// twice.
    /// </summary>
    private const BindingFlags Declared = BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    /// <summary>What the runtime puts before the fields of every object.</summary>
    private static readonly int Header = 2 * IntPtr.Size;

    private static readonly Assembly[] Assemblies = [typeof(Devari2D.Engine).Assembly, typeof(UI.UIControl).Assembly, typeof(Game.Game).Assembly];

    /// <summary>
    /// Compared by reference, since equal objects are still separate memory. An entry is never
    /// replaced, so it also marks an object as seen and ends cycles.
    /// </summary>
    private readonly Dictionary<object, (object? Holder, FieldInfo? Field)> _ways = new(ReferenceEqualityComparer.Instance);
    private readonly Dictionary<Type, FieldInfo[]> _fields = [];
    private readonly Dictionary<Type, int> _sizes = [];
    /// <summary>
    /// First in, first out: nearer objects are looked into first, which makes the first way found a
    /// shortest one.
    /// </summary>
    private readonly Queue<object> _open = new();

    public HeapWalk(params object[] roots)
    {
        foreach (var field in Assemblies.SelectMany(static assembly => assembly.GetTypes()).Where(static type => !type.ContainsGenericParameters)
            .SelectMany(static type => type.GetFields(Declared | BindingFlags.Static)).Where(static field => !field.IsLiteral && MayHold(field.FieldType)))
            Reach(field.GetValue(null), null, field);
        foreach (var root in roots)
            Reach(root, null, null);
        while (_open.TryDequeue(out var holder))
            LookInto(holder, holder);
    }

    /// <summary>The nearest first.</summary>
    public IEnumerable<object> Objects => _ways.Keys;

    /// <summary>The fields that lead to it, the last one first, without those inside the runtime's own classes.</summary>
    public IEnumerable<FieldInfo> WayTo(object thing) =>
        HoldersOf(thing).Select(holder => _ways[holder].Field).OfType<FieldInfo>()
            .Where(static field => field.DeclaringType!.Namespace?.StartsWith("System", StringComparison.Ordinal) != true);

    /// <summary>Itself, whoever holds it, and so on.</summary>
    public IEnumerable<object> HoldersOf(object thing)
    {
        // The thing must be among Objects, or the lookup throws.
        for (var step = thing; step is not null; step = _ways[step].Holder)
            yield return step;
    }

    /// <summary>The bytes that it takes without what it refers to.</summary>
    public long SizeOf(object thing) => thing switch
    {
        string text => Header + sizeof(int) + (text.Length + 1) * sizeof(char),
        Array array => Header + IntPtr.Size + array.LongLength * SizeOfField(array.GetType().GetElementType()!),
        _ => SizeOfType(thing.GetType()),
    };

    private static int SizeOfField(Type type) => type.IsValueType ? RuntimeHelpers.SizeOf(type.TypeHandle) : IntPtr.Size;

    private static bool MayHold(Type type) => !(type.IsPrimitive || type.IsEnum || type.IsPointer || type.IsFunctionPointer || type.IsByRefLike);

    private void Reach(object? value, object? holder, FieldInfo? field)
    {
        // What the runtime and the driver keep is not the game's.
        if (value is null or MemberInfo or Assembly or Thread or Pointer || value.GetType().Assembly == typeof(HeapWalk).Assembly)
            return;
        // A struct gets no entry of its own; what it refers to is booked on the object that
        // contains it.
        if (value.GetType().IsValueType)
            LookInto(value, holder);
        else if (_ways.TryAdd(value, (holder, field)))
            _open.Enqueue(value);
    }

    private void LookInto(object value, object? holder)
    {
        if (value is not Array array)
        {
            foreach (var field in FieldsOf(value.GetType()))
                Reach(field.GetValue(value), holder, field);
        }
        else if (HoldsReferences(array.GetType().GetElementType()!))
        {
            // Elements are noted without a field, so WayTo passes over this step.
            foreach (var item in array)
                Reach(item, holder, null);
        }
    }

    private int SizeOfType(Type type)
    {
        if (!_sizes.TryGetValue(type, out var size))
        {
            // With pointers of 8 bytes, an int and a reference give 16 + 4 + 8 = 28, rounded up to
            // 32.
            size = Header;
            for (var part = type; part is not null; part = part.BaseType)
                size += part.GetFields(Declared | BindingFlags.Instance).Sum(static field => SizeOfField(field.FieldType));
            _sizes[type] = size = (size + IntPtr.Size - 1) / IntPtr.Size * IntPtr.Size;
        }
        return size;
    }

    /// <summary>
    /// MayHold must come first: a primitive such as int has a field of its own type, and asking for
    /// its fields here would never end. Other structs count only if something in them, at any
    /// depth, can refer to an object.
    /// </summary>
    private bool HoldsReferences(Type type) => MayHold(type) && (!type.IsValueType || FieldsOf(type).Length > 0);

    private FieldInfo[] FieldsOf(Type? type)
    {
        if (type is null)
            return [];
        if (!_fields.TryGetValue(type, out var fields))
            _fields[type] = fields = [.. type.GetFields(Declared | BindingFlags.Instance).Where(field => HoldsReferences(field.FieldType)), .. FieldsOf(type.BaseType)];
        return fields;
    }
}
