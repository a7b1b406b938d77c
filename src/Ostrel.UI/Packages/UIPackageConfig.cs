/*
 * Reads four sizes from an XML text once, in the constructor.
 */
namespace Ostrel.UI;

/// <summary>The size that a package's layouts are drawn for.</summary>
public sealed class UIPackageConfig
{
    public UIPackageConfig(string text)
    {
        var config = XmlUtils.Parse(text);
        // The initializers have already run, so a different root element leaves all four sizes at
        // 1, just as a missing entry does for its own.
        if (config.Name.LocalName != "config")
            return;
        MinWidth = Read("minWidth");
        MinHeight = Read("minHeight");
        Width = Read("width");
        Height = Read("height");

        double Read(string name) => XmlUtils.GetText(config, name) is { } value ? LeadingNumber.ParseFloat(value) : 1;
    }

    public double MinWidth { get; } = 1;

    public double MinHeight { get; } = 1;

    public double Width { get; } = 1;

    public double Height { get; } = 1;
}
