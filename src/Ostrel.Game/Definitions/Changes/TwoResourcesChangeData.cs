namespace Ostrel.Game.Definitions;

public sealed class TwoResourcesChangeData : BaseChangeData
{
    public override string Type => TwoResourcesChange;

    public ObjectType? ObjectType { get; set; }

    public int DefId { get; set; }

    public double Amount { get; set; }

    public ObjectType? ObjectType2 { get; set; }

    public int DefId2 { get; set; }

    public double Amount2 { get; set; }
}
