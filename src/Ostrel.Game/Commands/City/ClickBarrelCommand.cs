namespace Ostrel.Game.Commands;

/// <summary>Empties a plain barrel.</summary>
public sealed class ClickBarrelCommand(BarrelModel barrel) : CityCommand
{
    public override bool IsAllowed =>
        !barrel.Clicked && barrel.ObjectType == ObjectType.Barrel && GameContext.Barrels.GetBarrel(barrel.ObjectId) == barrel;

    protected override void Act()
    {
        var content = GameContext.Barrels.GetNextBarrellMaterial();
        Tasks.AddTask(new ConfirmBarrelTask
        {
            DefId = barrel.DefId,
            MaterialId = content.DefId,
            Type = content.ObjectType?.ToString() ?? "",
            Amount = content.Amount,
            PlayerLevel = content.PlayerLevel,
            Deed = content.ObjectType == ObjectType.Material ? new Deed(Goods: [new Goods(content.DefId, content.Amount)]) : null,
        });
        barrel.SetClicked();
        Gain(barrel, content.ObjectType, content.DefId, content.Amount);
    }
}
