namespace Ostrel.Game.Definitions;

/// <summary>Only shown: whoever makes it has booked it already.</summary>
public sealed class ThreeResourceChangeData : BaseChangeData
{
    public override string Type => ThreeResourceChange;

    public ObjectType? ObjectType { get; set; }

    public int DefId { get; set; }

    public double Amount { get; set; }

    public ObjectType? ObjectType2 { get; set; }

    public int DefId2 { get; set; }

    public double Amount2 { get; set; }

    public ObjectType? ObjectType3 { get; set; }

    public int DefId3 { get; set; }

    public double Amount3 { get; set; }
}
