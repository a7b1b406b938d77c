/*
 * Adapts a typed getter and setter to untyped objects by casting.
 */
namespace Ostrel.UI;

internal sealed class UIProperty<T, TValue>(string name, string typeName, Func<T, TValue>? get, Action<T, TValue> set)
    : UIProperty(name, typeName)
{
    public override object? GetValue(object target) => get is null ? null : get((T)target);

    /// <summary>
    /// Null is written as default(TValue), so 0 for a double.
    /// </summary>
    public override void SetValue(object target, object? value) => set((T)target, value is null ? default! : (TValue)value);
}
