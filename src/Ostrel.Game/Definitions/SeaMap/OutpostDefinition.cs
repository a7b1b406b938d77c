namespace Ostrel.Game.Definitions;

/// <summary>Takes sailors and lifts the fog around it.</summary>
public sealed class OutpostDefinition : MapLocationDefinition
{
    public const string Generated = "generated";

    /// <summary>The sailors that it needs in all, unless the goal is generated.</summary>
    public int Crew { get; private set; }

    /// <summary>0 to take a share of the experience to the next level instead.</summary>
    public int Xp { get; private set; }

    /// <summary>That share in thousandths.</summary>
    public int XpPct { get; private set; }

    public string? TitleLoc { get; private set; }

    public string? FlavourLoc { get; private set; }

    public string? Type { get; private set; }

    /// <summary>A generated goal in per cent of the median crew.</summary>
    public int Difficulty { get; private set; }

    public int Round { get; private set; }

    public IReadOnlyList<string>? UnlockedFogKeys { get; private set; }

    private protected override PlaceKeys Keys => PlaceKeys.Voyage;

    public override void InitBy(JsonView data, ObjectType type, int defId)
    {
        base.InitBy(data, type, defId);
        Crew = data.Int("crew");
        Xp = data.Int("xp");
        XpPct = data.Int("xp_pct");
        TitleLoc = data.Text("title_loc");
        FlavourLoc = data.Text("flavour_loc");
        Type = data.Text("type");
        Difficulty = data.Int("difficulty");
        Round = data.Int("round");
        UnlockedFogKeys = GetValueArray(data.Text("unlocked_fog"));
    }
}
