/*
 * Pins all four edges at distance 0 through the inherited setters.
 */
namespace Ostrel.UI;

/// <summary>Fills the container.</summary>
public sealed class FillLayoutData : UILayoutData
{
    public FillLayoutData() => Left = Top = Right = Bottom = 0;
}
