namespace Ostrel.Game.Commands;

/// <summary>An amount of one material or of sailors that a place asks for.</summary>
/// <param name="MaterialKoef">A ship counts so many times its hold or crew.</param>
public readonly record struct Objective(ObjectType? Type, int MaterialId, int Progress, int OnTheWay, int Goal, int MaterialKoef = 1)
{
    public bool OfSailors => Type == ObjectType.Sailor;

    /// <summary>Delivered or under way.</summary>
    public int Covered => Progress + OnTheWay;

    public int Remaining => Goal - Covered;

    /// <summary>What the player has of it.</summary>
    public double Owned => OfSailors ? GameContext.SailorsModel.SailorsCount
        : Type == ObjectType.Material ? GameContext.MaterialModel.GetAmount(MaterialId)
        : 0;

    public Stage Stage => Progress >= Goal ? Stage.ToClaim : Remaining < 1 ? Stage.OnTheWay : Stage.Open;
}
