namespace Ostrel.Game.Commands;

/// <summary>Puts the player on a map. He gets its start materials once.</summary>
public sealed class TreasureHuntModelCreate(TreasureHuntStageData? stage) : TreasureHuntCommand
{
    protected override void Act()
    {
        if (stage?.InitData is not { } initData)
            return;
        foreach (var (materialId, amount) in stage.InitMaterials)
            Materials.AddMaterialPlayer(materialId, amount, update: false);
        stage.InitMaterials = [];
        Hunt.Initialize(initData);
        Hunt.DispatchEvent(new TreasureHuntModelEvent(TreasureHuntModelEvent.Initialized));
        Hunt.DispatchChanged();
    }
}
