using Devari2D;

namespace Ostrel.UI;

/// <summary>One property of a class table: its name in layouts, the name of its type, and typed access to it.</summary>
public abstract class UIProperty(string name, string typeName) : GTweenProperty
{
    public string Name { get; } = name;

    public string TypeName { get; } = typeName;

    public static UIProperty Float<T>(string name, Func<T, double> get, Action<T, double> set) =>
        new FloatUIProperty<T>(name, get, set);

    public static UIProperty Int<T>(string name, Func<T, int> get, Action<T, int> set) =>
        new UIProperty<T, int>(name, "Int", get, set);

    public static UIProperty Bool<T>(string name, Func<T, bool> get, Action<T, bool> set) =>
        new UIProperty<T, bool>(name, "Bool", get, set);

    public static UIProperty Text<T>(string name, Func<T, string?> get, Action<T, string?> set) =>
        new UIProperty<T, string?>(name, "String", get, set);

    public static UIProperty Of<T, TValue>(string name, string typeName, Func<T, TValue?>? get, Action<T, TValue?> set) =>
        new UIProperty<T, TValue?>(name, typeName, get, set);

    public abstract object? GetValue(object target);

    /// <summary>Null stands for the zero value of the property's type.</summary>
    public abstract void SetValue(object target, object? value);

    public override double Get(object target) => Convert.ToDouble(GetValue(target));

    /// <summary>A whole-number property takes the number without its fraction.</summary>
    public override void Set(object target, double value) => SetValue(target, (int)value);
}
