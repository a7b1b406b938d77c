namespace Ostrel.Game.Windows;

/// <summary>The pages of the museum's window, and what its rows can ask of it.</summary>
public sealed class MuseumWindowSignal
{
    public static readonly MuseumWindowSignal Default = new("default");
    public static readonly MuseumWindowSignal AddToMuseum = new("ADD_SHIP");
    public static readonly MuseumWindowSignal Details = new("SHIP_DETAIL");
    public static readonly MuseumWindowSignal UpgradeMuseum = new("UPGRADE_MUSEUM");
    public static readonly MuseumWindowSignal UpgradeShip = new("UPGRADE_SHIP");
    public static readonly MuseumWindowSignal MuseumConfirmation = new("MUSEUM_CONFIRMATION");

    private MuseumWindowSignal(string stateName) => StateName = stateName;

    public string StateName { get; }

    public override string ToString() => StateName;
}

/// <param name="Item">The exhibit or the ship that is meant.</param>
public sealed record MuseumRequest(MuseumWindowSignal State, object? Item = null);
