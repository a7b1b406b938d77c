/*
 * Names the two kinds of propulsion, wind and steam, as text constants.
 */
namespace Ostrel.Game.Definitions;

public static class PropulsionType
{
    public const string Wind = "wind";
    public const string Steam = "steam";
}
