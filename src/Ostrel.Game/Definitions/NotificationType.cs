namespace Ostrel.Game.Definitions;

/// <summary>What a badge on a new thing says. The name is the one of the server.</summary>
public sealed class NotificationType
{
    private static readonly Dictionary<string, NotificationType> ByName = new(StringComparer.Ordinal);

    public static readonly NotificationType Info = new("info");
    public static readonly NotificationType Alert = new("alert");

    /// <summary>Any type, where badges are searched for.</summary>
    public static readonly NotificationType NullType = new("");

    private readonly string _name;

    private NotificationType(string name)
    {
        _name = name;
        ByName.Add(name, this);
    }

    public static NotificationType? From(string? name) =>
        name is not null && ByName.TryGetValue(name, out var type) ? type : null;

    public override string ToString() => _name;
}
