/*
 * Queues the task that tells the server, then empties the materials in the local model.
 */
namespace Ostrel.Game.Commands;

/// <summary>A tester empties his store.</summary>
public sealed class DeleteAllPlayerMaterialsCommand : BaseCommand
{
    protected override void Run()
    {
        Tasks.AddTask(new DeleteAllPlayerMaterialsTask());
        Materials.RemoveAllMaterials();
    }
}
