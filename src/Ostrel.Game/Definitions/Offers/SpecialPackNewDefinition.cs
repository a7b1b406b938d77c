namespace Ostrel.Game.Definitions;

/// <summary>A pack for sale. Its price comes from the price group that the server gives the player.</summary>
public sealed class SpecialPackNewDefinition : BaseSpecialPackDefinition, IPurchaseable
{
    /// <summary>Under this name the server assigns the price group.</summary>
    public string? PackType { get; private set; }

    public bool ShowAs3D { get; private set; }

    public string? InappId => null;

    public IReadOnlyList<ProductPriceDefinition>? Prices => null;

    public override void InitBy(JsonView data, ObjectType type, int defId)
    {
        base.InitBy(data, type, defId);
        PackType = data.Text("pack_type");
        ShowAs3D = data.Flag("show_as_3D");
    }

    protected override RewardDefinition ReadReward(JsonView data) => new(Database)
    {
        DefId = data.Int("def_id"),
        ObjectDefId = data.Int("id"),
        ObjectType = data.ObjectType("type"),
        Amount = data.Number("amount"),
        PortalBonus = data.Int("portal_bonus"),
        MinLevel = data.Int("from_level"),
        MaxLevel = data.Int("to_level"),
    };
}
