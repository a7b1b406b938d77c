namespace Ostrel.Game.Commands;

/// <summary>Empties a plain barrel.</summary>
public sealed class ClickBarrelCommand(BarrelModel barrel) : CityCommand
{
    public override bool IsAllowed =>
        !barrel.Clicked && barrel.ObjectType == ObjectType.Barrel && GameContext.Barrels.GetBarrel(barrel.ObjectId) == barrel;

    protected override void Act()
    {
        var content = GameContext.Barrels.GetNextBarrellMaterial();
        var gain = Player.Earns([new GeneratedRewardData(content.ObjectType, content.DefId, content.Amount)])[0];
        Tasks.AddTask(new ConfirmBarrelTask
        {
            DefId = barrel.DefId,
            MaterialId = content.DefId,
            Type = content.ObjectType?.ToString() ?? "",
            Amount = content.Amount,
            PlayerLevel = content.PlayerLevel,
            Deed = gain.ObjectType == ObjectType.Material ? new Deed(Goods: [new Goods(gain.DefId, gain.Amount)]) : null,
        });
        barrel.SetClicked();
        Gain(barrel, gain.ObjectType, gain.DefId, gain.Amount);
    }
}
