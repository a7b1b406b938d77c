namespace Ostrel.Game.Commands;

/// <summary>What the player has chosen at one supplier.</summary>
public sealed class SupplierSelectedMaterial
{
    /// <summary>In the supplier's list; -1 for none.</summary>
    public int SupplierIndex { get; set; } = -1;

    /// <summary>Of that list, at the time of the choice.</summary>
    public int ScrollPosition { get; set; }
}

/// <summary>A ship fetches the one of a supplier's materials that the player has chosen. The choice lasts as long as the program runs.</summary>
public sealed class SupplierErrand(SupplierModel place, bool olderFlow) : FetchErrand<SupplierModel>(place, olderFlow)
{
    private static Dictionary<int, SupplierSelectedMaterial> Choices => ProgramMemory.Of<Memory>().Choices;

    public SupplierSelectedMaterial SelectedMaterial => Choices.TryGetValue(Place.DefId, out var choice) ? choice : Choices[Place.DefId] = new();

    /// <summary>Null while none is chosen.</summary>
    public SupplierMaterialDefinition? Chosen => Place.Materials.ElementAtOrDefault(SelectedMaterial.SupplierIndex);

    public override Stage Stage => Stage.Open;

    public override int MaterialKoef => Chosen?.MaterialKoef ?? 0;

    public override int TravelTime => Chosen?.TravelTime ?? base.TravelTime;

    /// <summary>The older flow leaves out what the workshops are still making.</summary>
    public double RoomTaken => OlderFlow ? StorageRoom.StoredOrAtSea : StorageRoom.Taken;

    public override StorageState Storage =>
        !GameContext.BuildablesModel.StorageBuilt ? StorageState.Missing
        : RoomTaken >= StorageRoom.Capacity ? StorageState.Full
        : StorageState.Ok;

    protected override int MaterialId => Chosen?.OutputId ?? 0;

    protected override bool IsWorthSailing => Chosen is { } material && !IsLocked(material) && base.IsWorthSailing;

    public static bool IsLocked(SupplierMaterialDefinition material) => GameContext.PlayerModel.Level < material.PlayerLevel;

    public void Choose(int index, int scrollPosition) => (SelectedMaterial.SupplierIndex, SelectedMaterial.ScrollPosition) = (index, scrollPosition);

    /// <inheritdoc cref="BaseDealerErrand.ChooseOutput"/>
    public void ChooseOutput(int material)
    {
        if (Place.Materials.ToList().FindIndex(offer => offer.OutputId == material && !IsLocked(offer)) is >= 0 and var index)
            Choose(index, scrollPosition: 0);
    }

    protected override SendShipCommand CreateSendCommand(ShipModel ship) => new SupplierSendShipCommand(ship, Place, Chosen!, Load.Total, Crew);

    private sealed class Memory
    {
        public Dictionary<int, SupplierSelectedMaterial> Choices { get; } = [];
    }
}
