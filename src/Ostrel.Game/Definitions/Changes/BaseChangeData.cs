namespace Ostrel.Game.Definitions;

/// <summary>
/// What one action gave or cost. The same record is booked and shown, and nobody changes it once it is handed on.
/// Costs are negative amounts.
/// </summary>
public class BaseChangeData
{
    public const string NoneChange = "BaseChangeData.NONE_CHANGE";
    public const string OneResourceChange = "BaseChangeData.ONE_RESOURCE_CHANGE";
    public const string TwoResourcesChange = "BaseChangeData.TWO_RESOURCES_CHANGE";
    public const string ThreeResourceChange = "BaseChangeData.THREE_RESOURCE_CHANGE";
    public const string ShipCargoChange = "BaseChangeData.SHIP_CARGO_CHANGE";
    public const string CaptainChange = "BaseChangeData.CAPTAIN_CHANGE_DATA";

    public virtual string Type => NoneChange;
}
