namespace Ostrel.UI;

/// <summary>A number that several controls share: whoever owns it changes it for all of them.</summary>
public sealed class UIFloat(double value)
{
    public static readonly UIFloat Identity = new(1);

    public double Value { get; set; } = value;
}
