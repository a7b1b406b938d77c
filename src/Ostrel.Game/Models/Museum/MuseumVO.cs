namespace Ostrel.Game.Models;

/// <summary>One ship of the museum's collection.</summary>
public sealed class MuseumVO(int instId, ShipModel? ship)
{
    /// <summary>Entries of the museum's list that hold no ship; they are told apart by identity.</summary>
    public static readonly MuseumVO NullItem = new(0, null), AddShip = new(0, null), UpgradeMuseumSlot = new(0, null);

    public int InstId { get; } = instId;

    public ShipModel? ShipModel { get; } = ship;

    public int StoredTimestamp { get; init; }

    public int DefId => ShipModel?.DefId ?? 0;

    public string? NameLoc => ShipModel is null ? "" : ShipModel.Definition.NameLoc;

    public int TotalLevels => ShipModel?.Definition.TotalLevels ?? 0;

    public int Level => ShipModel?.Level ?? 0;

    public int VersionId => ShipModel?.Definition.VersionId ?? 0;

    public int ContentVersionId => ShipModel?.Definition.ContentVersionId ?? 0;

    public string? TextureShop => ShipModel?.Definition.TextureShop;
}
