namespace Ostrel.UI;

/// <summary>Who offers a bound: a higher source wins over a lower one.</summary>
public enum BoundPriority
{
    /// <summary>The control's own content.</summary>
    Measured,

    /// <summary>A layout or layout data.</summary>
    Layout,

    /// <summary>Code or the layout file.</summary>
    Fixed,
}
