namespace Ostrel.UI;

/// <summary>Tweens write such a property on every frame, so there is a way around boxing.</summary>
internal sealed class FloatUIProperty<T>(string name, Func<T, double> get, Action<T, double> set) : UIProperty(name, "Float")
{
    public override object? GetValue(object target) => get((T)target);

    public override void SetValue(object target, object? value) => set((T)target, value is null ? 0 : (double)value);

    public override double Get(object target) => get((T)target);

    public override void Set(object target, double value) => set((T)target, value);
}
