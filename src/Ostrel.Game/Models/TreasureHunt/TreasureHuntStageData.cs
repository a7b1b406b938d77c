namespace Ostrel.Game.Models;

/// <summary>One map in the chain of a hunt.</summary>
/// <param name="initData">Null for a map that the player has left behind.</param>
public sealed class TreasureHuntStageData(int defId, int orderId, TreasureHuntInitData? initData)
{
    public int DefId => defId;

    /// <summary>Its place in the chain, from 1.</summary>
    public int OrderId => orderId;

    public TreasureHuntInitData? InitData => initData;

    public TreasureHuntStageData? Next { get; private set; }

    public TreasureHuntStageData? Prev { get; private set; }

    public bool IsFinished { get; set; }

    public bool IsLast => Next is null;

    /// <summary>What the player still gets when he arrives there.</summary>
    public IReadOnlyList<InitMaterial> InitMaterials { get; set; } = [];

    public void LinkWith(TreasureHuntStageData value) => (Next, value.Prev) = (value, this);
}
