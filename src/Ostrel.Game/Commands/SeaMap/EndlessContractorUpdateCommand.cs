namespace Ostrel.Game.Commands;

/// <summary>Gives the endless contractors the objectives that the server has pushed.</summary>
public sealed class EndlessContractorUpdateCommand(JsonView? data) : BaseCommand
{
    protected override void Run()
    {
        foreach (var item in data?.Array("item") ?? [])
            GameContext.MapModel.UpdateLocationFromServer(ObjectType.EndlessContractor, item);
    }
}
