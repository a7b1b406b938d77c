namespace Ostrel.Game.Commands;

/// <summary>Leaves a building where it was dragged to. One that may not stand there goes back.</summary>
public sealed class MoveBuildingPlacementCommand(BuildingModel building) : CityCommand
{
    public override bool IsAllowed => building is { IsNew: false, IsOnGrid: true } && City.CanStandAt(building, building.TileX, building.TileY);

    protected override void Act()
    {
        building.Settle();
        Tasks.AddTask(new MoveBuildingTask { ObjectId = building.ObjectId, X = building.TileX, Y = building.TileY });
    }

    protected override void Refuse()
    {
        base.Refuse();
        if (building.IsOnGrid)
            City.SetPosition(building, building.SettledTile.X, building.SettledTile.Y, updateCollision: false);
    }
}
