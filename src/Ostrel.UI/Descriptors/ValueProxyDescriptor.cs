namespace Ostrel.UI;

/// <summary>Stands for the value it holds and makes no object of its own.</summary>
public sealed class ValueProxyDescriptor(DescriptorFactory factory) : BaseDescriptor(ClassName, factory)
{
    public const string ClassName = "ValueProxy";

    private DescribedValue? _value;

    public override void SetValue(string property, DescribedValue value) => _value ??= value;

    public override object Instantiate(InstantiateContext context) =>
        _value?.Resolve(context) ?? throw new UIError("A ValueProxy needs a value.");
}
