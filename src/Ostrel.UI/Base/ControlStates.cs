/*
 * Holds the state names that controls share and sorts out those that count as internal.
 */
namespace Ostrel.UI;

/// <summary>The states that controls switch by themselves.</summary>
public static class ControlStates
{
    public const string Enabled = "enabled";
    public const string Disabled = "disabled";
    public const string Unselected = "unselected";
    public const string Selected = "selected";
    public const string MouseOut = "mouseOut";
    public const string MouseOver = "mouseOver";

    /// <summary>
    /// Enabled, unselected, mouseOut, null and unknown names all give false.
    /// </summary>
    public static bool IsInternalState(string? name) => name is Disabled or MouseOver or Selected;
}
