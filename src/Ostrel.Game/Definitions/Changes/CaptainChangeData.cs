namespace Ostrel.Game.Definitions;

/// <summary>A captain won as a reward.</summary>
public sealed class CaptainChangeData : BaseChangeData
{
    public override string Type => CaptainChange;

    public int DefId { get; set; }

    public int BonusAmount { get; set; }

    public int Charges { get; set; }
}
