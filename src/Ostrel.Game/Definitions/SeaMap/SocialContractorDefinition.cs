namespace Ostrel.Game.Definitions;

public sealed class SocialContractorDefinition : MapLocationDefinition
{
    /// <summary>One of SocialContractorType.</summary>
    public string? Type { get; private set; }

    public bool Enabled { get; private set; }

    private protected override PlaceKeys Keys => PlaceKeys.TravelTime;

    public override void InitBy(JsonView data, ObjectType type, int defId)
    {
        base.InitBy(data, type, defId);
        Type = data.Text("type");
        Enabled = data.Flag("enabled");
    }
}
