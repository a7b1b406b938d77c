namespace Ostrel.Game.Commands;

/// <summary>A building of the shop appears in the city, in the place of a ruin of its kind if there is one. It is paid when it is put down.</summary>
public sealed class TakeNewBuildingCommand(BuildingDefinition definition) : CityCommand
{
    /// <summary>The column and row at which it appears when there is no such ruin.</summary>
    private const int StartTile = 40;

    public override bool IsAllowed => DTOUtil.GetBuildingDTOFromDef(definition) is { RequirementNeed: false, MissingMaterials: false };

    /// <summary>Null until the command has run.</summary>
    public BuildingModel? Building { get; private set; }

    protected override void Act()
    {
        var (tileX, tileY) = City.SetRuinAside(definition.DefId)?.SettledTile ?? (StartTile, StartTile);
        Building = City.AddBuilding(
            definition.DefId,
            tileX: tileX,
            tileY: tileY,
            objectId: BuildingModel.NewBuildingId,
            productionId: 1,
            visualNumero: definition.FirstVisualAt(tileX, tileY) + definition.GetLevelDefinition(Now)!.VisualNumero,
            dispatchAdded: true)!;
        if (Building.IsOnGrid)
            City.SetPosition(Building, tileX, tileY, updateCollision: true);
    }
}
