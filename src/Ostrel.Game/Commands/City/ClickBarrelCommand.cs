/*
 * Takes the next barrel content, reports it, marks the barrel as clicked and books the gain over
 * it.
 */
namespace Ostrel.Game.Commands;

/// <summary>Empties a plain barrel.</summary>
public sealed class ClickBarrelCommand(BarrelModel barrel) : CityCommand
{
    public override bool IsAllowed =>
        !barrel.Clicked && barrel.ObjectType == ObjectType.Barrel && GameContext.Barrels.GetBarrel(barrel.ObjectId) == barrel;

    protected override void Act()
    {
        var content = GameContext.Barrels.GetNextBarrellMaterial();
        // The server is told the content as drawn, while the player gains what PaidIn turns it
        // into. Only a material makes a deed.
        var (type, defId) = PendingRewards.PaidIn(content.ObjectType, content.DefId);
        Tasks.AddTask(new ConfirmBarrelTask
        {
            DefId = barrel.DefId,
            MaterialId = content.DefId,
            Type = content.ObjectType?.ToString() ?? "",
            Amount = content.Amount,
            PlayerLevel = content.PlayerLevel,
            Deed = type == ObjectType.Material ? new Deed(Goods: [new Goods(defId, content.Amount)]) : null,
        });
        // Marked before the gain is shown, so a further click is refused by IsAllowed.
        barrel.SetClicked();
        Gain(barrel, type, defId, content.Amount);
    }
}
