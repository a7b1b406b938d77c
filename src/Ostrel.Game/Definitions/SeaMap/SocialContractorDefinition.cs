namespace Ostrel.Game.Definitions;

public sealed class SocialContractorDefinition : MapLocationDefinition
{
    /// <summary>One of SocialContractorType.</summary>
    public string? Type { get; private set; }

    public bool Enabled { get; private set; }

    /// <summary>Whether neighbours ask here: the places open in the order of their ids, as many as the lighthouse brings.</summary>
    /// <param name="lighthouse">Its level; null while none shines.</param>
    public bool IsOpen(BuildingLevelDefinition? lighthouse) => DefId <= (lighthouse?.SocialContracts() ?? 0);

    private protected override PlaceKeys Keys => PlaceKeys.TravelTime;

    public override void InitBy(JsonView data, ObjectType type, int defId)
    {
        base.InitBy(data, type, defId);
        Type = data.Text("type");
        Enabled = data.Flag("enabled");
    }
}
