namespace Ostrel.Game.Definitions;

/// <summary>A spot of the city that begins as a ruin and is then dressed in one of its skins.</summary>
public sealed class DecorationSlotDefinition : Definition
{
    /// <summary>The spot's name in the scene.</summary>
    public string? Key { get; private set; }

    public bool Enabled { get; private set; }

    public string? NameLoc { get; private set; }

    public string? DescLoc { get; private set; }

    public IReadOnlyList<DecorationCost> RenovateCost { get; private set; } = [];

    public int PlayerLevel { get; private set; }

    /// <summary>The slot that must be renovated first; 0 for none.</summary>
    public int RequiredDecoDefId { get; private set; }

    public int NonRenovatedSkinDefId { get; private set; }

    public int RenovatedSkinDefId { get; private set; }

    /// <summary>Seconds.</summary>
    public int RenovationDuration { get; private set; }

    public IReadOnlyList<DecorationSkinDefinition> Skins { get; private set; } = [];

    public override void InitBy(JsonView data, ObjectType type, int defId)
    {
        base.InitBy(data, type, defId);
        Key = data.Text("key");
        Enabled = (int)data.Number("enabled") == 1;
        NameLoc = data.Text("name_loc");
        DescLoc = data.Text("desc_loc");
        RenovateCost = data.List("costs", "cost", static item => new DecorationCost(item));
        PlayerLevel = data.Int("req_level");
        RequiredDecoDefId = data.Int("req_def_id");
        NonRenovatedSkinDefId = data.Int("non_renovated_skin");
        RenovatedSkinDefId = data.Int("renovated_skin");
        RenovationDuration = data.Int("renovation_duration");
        Skins = data.List("skins", "skin", static item => new DecorationSkinDefinition(item));
    }

    public DecorationSkinDefinition? GetSkinByDefId(int value) => Skins.LastOrDefault(skin => skin.DefId == value);
}
