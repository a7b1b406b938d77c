namespace Ostrel.Game.Definitions;

public sealed class OneResourceChangeData : BaseChangeData
{
    public override string Type => OneResourceChange;

    public ObjectType? ObjectType { get; set; }

    /// <summary>The material; 0 for sailors and experience.</summary>
    public int DefId { get; set; }

    public double Amount { get; set; }
}
