namespace Ostrel.UI;

/// <summary>An object whose properties a layout may set by name: exactly those in its class table.</summary>
public interface IHaveUIProperties
{
    UIClass UIClass { get; }
}
