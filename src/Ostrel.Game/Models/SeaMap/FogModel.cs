namespace Ostrel.Game.Models;

/// <summary>One square of the fog over the sea map.</summary>
/// <param name="key">Column and row, "-4_1".</param>
/// <param name="orderId">Squares are drawn by it; its parity is that of the grid's row.</param>
public sealed class FogModel(string key, double isoX, double isoY, int orderId) : IInteractable
{
    public ObjectType ObjectType => ObjectType.Fog;

    public string Key { get; } = key;

    public double IsoX { get; } = isoX;

    public double IsoY { get; } = isoY;

    public int OrderId { get; } = orderId;

    /// <summary>An outpost has cleared it.</summary>
    public bool IsUnlocked { get; set; }

    /// <summary>Only the map editor switches it off.</summary>
    public bool Visible { get; set; } = true;

    /// <summary>As it is drawn; the scene sets it.</summary>
    public int Width { get; set; }

    /// <inheritdoc cref="Width"/>
    public int Height { get; set; }

    public GRectangle Bounds => new(IsoX + Width, IsoY + Height, 0, 0);
}
