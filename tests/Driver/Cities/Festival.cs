namespace Ostrel.Tests;

/// <summary>The events of a season.</summary>
public static class Festival
{
    public const int OpeningDay = 1, GullCount = 2, Harvest = 3, FirstSnow = 4, LemonadeDay = 5, FogDay = 6, Regatta = 7, GreatNap = 8, Lanterns = 9;
}
