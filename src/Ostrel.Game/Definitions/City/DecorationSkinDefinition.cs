namespace Ostrel.Game.Definitions;

public sealed class DecorationSkinDefinition(JsonView data)
{
    private readonly string? _texture = data.Text("texture");
    private readonly Dictionary<string, string?> _textureVariants = ReadTextureVariants(data);
    private DecorationNotification? _generalNotification;
    private DecorationNotification? _timelimitedNotification;

    public int DefId { get; } = data.Int("def_id");

    public string? NameLoc { get; } = data.Text("name_loc");

    public string? DescLoc { get; } = data.Text("desc_loc");

    /// <summary>The event that offers it; 0 for none.</summary>
    public int EventId { get; } = data.Int("event_id");

    /// <summary>When its offer ends; 0 for never.</summary>
    public int EndTime { get; } = data.Int("end_time");

    public IReadOnlyList<DecorationCost> Cost { get; } =
        data.List("costs", "cost", static item => new DecorationCost(item));

    /// <summary>Badges are recognised by these objects, so a skin always answers the same two.</summary>
    public INotification GeneralNotification =>
        _generalNotification ??= new DecorationNotification(this, ObjectType.DecorationSkinGeneral);

    /// <inheritdoc cref="GeneralNotification"/>
    public INotification TimelimitedNotification =>
        _timelimitedNotification ??= new DecorationNotification(this, ObjectType.DecorationSkinTimeLimited);

    public bool IsTimeLimited => EventId != 0 || EndTime != 0;

    /// <summary>Some looks of the city have a picture of their own.</summary>
    public string? GetTextureVariantOrDefaultTexture(string? city) =>
        city is not null && _textureVariants.TryGetValue(city, out var texture) ? texture : _texture;

    private static Dictionary<string, string?> ReadTextureVariants(JsonView data)
    {
        var variants = new Dictionary<string, string?>(StringComparer.Ordinal);
        var items = data.List("texture_variants", "texture_variant",
            static item => (item.Text("city"), item.Text("texture")));
        foreach (var (city, texture) in items)
            variants[city ?? ""] = texture;
        return variants;
    }

    private sealed class DecorationNotification(DecorationSkinDefinition skin, ObjectType type) : INotification
    {
        public NotificationType NotifType => NotificationType.Alert;

        public int NotifId => skin.DefId;

        public ObjectType ObjectType => type;

        public int NotifEventId => skin.EventId;
    }
}

public sealed class DecorationCost(JsonView data)
{
    public ObjectType? ObjectType { get; } = data.ObjectType("object_type");

    public int DefId { get; } = data.Int("object_def_id");

    public int Amount { get; } = data.Int("amount");
}
