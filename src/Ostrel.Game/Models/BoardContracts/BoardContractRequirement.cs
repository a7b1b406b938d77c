namespace Ostrel.Game.Models;

/// <summary>One material that a contract wants, and how far the player is from having it.</summary>
public sealed class BoardContractRequirement(BoardContractResource requirement)
{
    public BoardContractResource Resource => requirement;

    public int DefId => requirement.DefId;

    public double Amount => requirement.Amount;

    public int EventId => requirement.EventId;

    public double CurrentAmount { get; set; }

    public double EnRouteAndInProductionAmount { get; set; }

    public string? DescLoc { get; set; }

    public bool IsCompleted => CurrentAmount >= Amount;

    /// <summary>With what ships and workshops are about to bring.</summary>
    public bool CanComplete => EnRouteAndInProductionAmount >= Amount - CurrentAmount;

    public bool IsEventMaterial => EventId > 0;
}
