namespace Devari2D;

/// <summary>How a tween reads and writes one number of its target.</summary>
public abstract class GTweenProperty
{
    public abstract double Get(object target);

    public abstract void Set(object target, double value);
}

public sealed class GTweenProperty<T>(Func<T, double> getter, Action<T, double> setter) : GTweenProperty
    where T : class
{
    public override double Get(object target) => getter((T)target);

    public override void Set(object target, double value) => setter((T)target, value);
}
