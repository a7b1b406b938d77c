namespace Ostrel.Game.Scenes;

/// <summary>The places of decoration slots by their keys.</summary>
public sealed class DecorationPositionsMap
{
    private readonly Dictionary<string, DecorationPosition> _rects = [];

    /// <summary>Each of the entry's points is a key, then the left, top, width and height of its slot.</summary>
    public static DecorationPositionsMap CreateFrom(JsonView entry)
    {
        var map = new DecorationPositionsMap();
        foreach (var point in entry.Texts("points"))
        {
            var values = point.Split(',');
            map._rects[values[0]] = new DecorationPosition(values[0], new GRectangle(Number(1), Number(2), Number(3), Number(4)));

            int Number(int index) => index < values.Length ? NumberText.ParseInt(values[index]) : 0;
        }
        return map;
    }

    public bool HasPosition(string key) => _rects.ContainsKey(key);

    public DecorationPosition? GetPosition(string key) => _rects.GetValueOrDefault(key);

    /// <summary>The middle of a slot that has a place.</summary>
    public GPoint GetPivotPosition(string key)
    {
        var bounds = _rects[key].Bounds;
        return new GPoint(bounds.X + bounds.Width * 0.5, bounds.Y + bounds.Height * 0.5);
    }

    public void Merge(DecorationPositionsMap other)
    {
        foreach (var (key, position) in other._rects)
            _rects[key] = position;
    }
}
