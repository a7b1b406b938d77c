namespace Ostrel.Game.Definitions;

/// <summary>
/// One record of the static game data. It is filled once while the data load and never changes afterwards,
/// so every thread may read it.
/// </summary>
public abstract class Definition
{
    public int DefId { get; private set; }

    public ObjectType ObjectType { get; private set; } = ObjectType.NullType;

    /// <summary>The designers' own name of the record; players never see it.</summary>
    public string? Name { get; private set; }

    /// <summary>The data that the record belongs to, with the records and formulas it refers to by id.</summary>
    public DefinitionsDatabase Database
    {
        get => field ??= new DefinitionsDatabase();
        internal set;
    }

    public virtual void InitBy(JsonView data, ObjectType type, int defId)
    {
        DefId = defId;
        ObjectType = type;
        Name = data.Text("name");
    }

    /// <summary>The pieces of "a,b,c", empty ones included; null for an empty text.</summary>
    public static List<string>? GetValueArray(string? text) =>
        string.IsNullOrEmpty(text) ? null : [.. text.Split(',')];

    public static List<int> GetValueIntArray(string? text)
    {
        var values = new List<int>();
        if (string.IsNullOrEmpty(text))
            return values;
        foreach (var piece in text.AsSpan().Split(','))
            values.Add(NumberText.ParseInt(text.AsSpan(piece)));
        return values;
    }

    public static GVector3D GetValueVector3D(string? text)
    {
        var rest = text.AsSpan();
        var x = NumberText.ParseNumber(CutAt(',', ref rest));
        var y = NumberText.ParseNumber(CutAt(',', ref rest));
        return new GVector3D(x, y, NumberText.ParseNumber(rest));
    }

    public static Vector2D GetVector2D(string? text)
    {
        var rest = text.AsSpan();
        if (!rest.Contains(','))
            return default;
        var x = NumberText.ParseNumber(CutAt(',', ref rest));
        return new Vector2D(x, NumberText.ParseNumber(rest));
    }

    /// <summary>Reads "left,right,top,bottom".</summary>
    public static BuildingBounds GetBuildingBounds(string? text)
    {
        var rest = text.AsSpan();
        var left = NumberText.ParseInt(CutAt(',', ref rest));
        var right = NumberText.ParseInt(CutAt(',', ref rest));
        var top = NumberText.ParseInt(CutAt(',', ref rest));
        return new BuildingBounds(left, right, top, NumberText.ParseInt(rest));
    }

    /// <summary>Reads "x,y;x,y;" with whole numbers. A single character stands for no points.</summary>
    public static List<Vector2D> GetVector2Array(string? text)
    {
        var points = new List<Vector2D>();
        var rest = text.AsSpan();
        if (rest.Length == 1)
            return points;
        do
        {
            var pair = CutAt(';', ref rest);
            var x = NumberText.ParseInt(CutAt(',', ref pair));
            points.Add(new Vector2D(x, NumberText.ParseInt(pair)));
        }
        while (rest.Length > 0);
        return points;
    }

    /// <summary>Takes the text before the separator off; what follows it stays.</summary>
    private static ReadOnlySpan<char> CutAt(char separator, ref ReadOnlySpan<char> text)
    {
        var end = text.IndexOf(separator);
        var piece = end < 0 ? text : text[..end];
        text = end < 0 ? [] : text[(end + 1)..];
        return piece;
    }
}
