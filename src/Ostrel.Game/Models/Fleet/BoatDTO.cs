/*
 * Joins a boat definition, one of its levels and a dock, so that a mooring can be shown and picked
 * without a BoatModel.
 */
namespace Ostrel.Game.Models;

/// <summary>A free mooring, and the boat that would lie at it.</summary>
public sealed class BoatDTO(BoatDefinition definition, BoatLevelDefinition level, BoatDock dock) : IInteractable
{
    private const double Size = 100;

    public int DefId => definition.DefId;

    public ObjectType TypeId => definition.ObjectType;

    public string? Texture => level.ModelName;

    public int TurnsCount => level.TurnsCount;

    public int TurnTime => level.TurnTime;

    public BoatDock Dock { get; } = dock;

    public IReadOnlyList<PriceData>? MaterialPrice { get; init; }

    /// <summary>
    /// The start of the outward leg is also BoatModel's DockPosition, so both use one point.
    /// </summary>
    public double X => Dock.PathTo.Start.X;

    public double Y => Dock.PathTo.Start.Y;

    public ObjectType ObjectType => ObjectType.Boat;

    public GRectangle Bounds => new(X, Y, Size, Size);
}
