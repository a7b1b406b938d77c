/*
 * Turns a building that is being placed into a bought one: it reports the purchase, ends the
 * placement, grants the experience and takes the price. The cost is shown one second later. A
 * refusal cancels the placement.
 */
namespace Ostrel.Game.Commands;

/// <summary>Buys the building that is being placed. One that cannot be bought there leaves the city again.</summary>
public sealed class NewBuildingPlacementCommand(BuildingModel building) : CityCommand
{
    private const double CameraSeconds = 0.4;

    /// <summary>
    /// A building off the grid has no tile to check, so only the placement and the price decide.
    /// </summary>
    public override bool IsAllowed =>
        IsBeingPlaced
        && (!building.IsOnGrid || City.CanStandAt(building, building.TileX, building.TileY))
        && Materials.CanAfford(building.MaterialPrice);

    /// <summary>
    /// Membership of the city is checked too, so a building whose placement was already cancelled
    /// is neither bought nor cancelled again.
    /// </summary>
    private bool IsBeingPlaced => building is { IsNew: true, IsRuin: false } && City.Buildings.Contains(building);

    protected override void Act()
    {
        Tasks.AddTask(new BuyBuildingTask { DefId = building.DefId, X = building.TileX, Y = building.TileY, PaymentType = PaymentType.Standard });
        City.FinishNewBuildingPlacement(building);
        // Once the count has reached the maximum no more can be bought, so the shop's notification
        // for this building goes.
        if (DTOUtil.GetBuildingDTOFromDef(building.Definition) is { } offer && offer.MaxCount == offer.CurrentCount)
            GameContext.NotificationModel.RemoveNotification(building.Definition);
        Gain(building, ObjectType.Xp, 0, building.Xp);
        Materials.SubstractMaterials(building.MaterialPrice);
        // A second later, so that it does not cover the experience.
        if (CostOf(building.MaterialPrice) is { } cost)
            GameContext.SynchronizedTime.AddTrigger(() => GameContext.Control.City?.ShowResourceAndXpChange(building, cost), 1);
        // A building off the grid may lie out of sight, so the camera glides to its middle.
        if (!building.IsOnGrid)
            GameContext.Control.City?.GlideTo(building.IsoX + building.IsoWidth * 0.5, building.IsoY + building.IsoHeight * 0.5, CameraSeconds);
    }

    protected override void Refuse()
    {
        base.Refuse();
        // A refusal may also mean that the building is no longer being placed; then it must not be
        // taken out of the city.
        if (IsBeingPlaced)
            City.CancelBuildingPlacement(building);
    }

    /// <summary>
    /// Handles one to three materials, with amounts negated: a price of 200 shows as -200. An empty
    /// or longer price gives null, so no change is shown, though the price is still taken.
    /// </summary>
    private static BaseChangeData? CostOf(IReadOnlyList<PriceData> price) => price switch
    {
        [var a] => new OneResourceChangeData { ObjectType = ObjectType.Material, DefId = a.DefId, Amount = -a.Amount },
        [var a, var b] => new TwoResourcesChangeData
        {
            ObjectType = ObjectType.Material,
            DefId = a.DefId,
            Amount = -a.Amount,
            ObjectType2 = ObjectType.Material,
            DefId2 = b.DefId,
            Amount2 = -b.Amount,
        },
        [var a, var b, var c] => new ThreeResourceChangeData
        {
            ObjectType = ObjectType.Material,
            DefId = a.DefId,
            Amount = -a.Amount,
            ObjectType2 = ObjectType.Material,
            DefId2 = b.DefId,
            Amount2 = -b.Amount,
            ObjectType3 = ObjectType.Material,
            DefId3 = c.DefId,
            Amount3 = -c.Amount,
        },
        _ => null,
    };
}
