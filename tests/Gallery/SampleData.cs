using Devari2D;
using Ostrel.UI;

namespace Ostrel.Gallery;

/// <summary>
/// Puts sample values into a view, one a line: "state NAME"; "control.property VALUE", where a value may be a resource
/// of the package or the path of a packed picture; "fill control VALUE|VALUE" for the places in a text of the layout;
/// "add scroller VIEW STATE" for one more view in it; "stars group 2 5" for two of five stars; and "list[2] ..." any of these for a row of a list. A nested view takes its own sample.
/// </summary>
internal static class SampleData
{
    private const string Picture = ".pngq";

    /// <summary>The sample of a view, without comments; empty when it has none.</summary>
    public static string[] Find(string view)
    {
        var file = Path.Combine(AppContext.BaseDirectory, "Samples", view + ".txt");
        return File.Exists(file) ? [.. File.ReadLines(file).Where(static line => line.Length > 0)] : [];
    }

    public static void Fill(UIFactory factory, IView view, IEnumerable<string> lines)
    {
        var lists = new Dictionary<string, SortedDictionary<int, List<string>>>();
        foreach (var line in lines)
        {
            var words = line.Split(' ', 2);
            if (words[0].EndsWith(']'))
                RowOf(lists, words[0]).Add(words[1]);
            else if (words[0] == "state")
                view.CurrentState = words[1];
            else if (words[0] == "add" && words[1].Split(' ') is [var parent, var model, .. var states])
                Add(factory, (ICanHaveChildren)view.ComponentsMap![parent], model, states);
            else if (words[0] == "stars" && words[1].Split(' ') is [var row, var filled, var total])
                AddStars(factory, (ICanHaveChildren)view.ComponentsMap![row], ParseNumber(filled), ParseNumber(total));
            else if (words[0] == "fill" && words[1].Split(' ', 2) is [var control, var values])
                view.UpdateLocalizedProperty(view.ComponentsMap![control], "text", values.Split('|'));
            else
                Set(factory, view, words[0].Split('.'), words[1]);
        }
        foreach (var (name, rows) in lists)
        {
            var list = (ListControl)view.ComponentsMap![name];
            list.RendererContext = factory;
            list.ControlClass = typeof(Row);
            list.DataProvider = ListProvider.CreateFrom(rows.Values.Cast<object?>());
        }
        foreach (var nested in view.ComponentsMap!.Values.OfType<NestedView>().Where(static n => n.ModelName is not null).ToArray())
            Fill(factory, nested, Find(nested.ModelName!));
    }

    private static void Add(UIFactory factory, ICanHaveChildren parent, string model, string[] states)
    {
        var nested = new NestedView(factory) { ModelName = model };
        parent.AddChild(nested);
        Fill(factory, nested, [.. Find(model), .. states.Select(static state => $"state {state}")]);
    }

    /// <summary>As the game does it: the first picture of the group is the model of all.</summary>
    private static void AddStars(UIFactory factory, ICanHaveChildren row, int filled, int total)
    {
        const int gap = 2, empty = 2;
        var model = (MultiTextureImage)row.GetChildAt(0)!;
        model.Visible = false;
        for (var i = 0; i < total; i++)
        {
            row.AddChild(new MultiTextureImage(factory)
            {
                Textures = model.Textures,
                TextureIndex = i < filled ? 0 : empty,
                Width = model.Width,
                Height = model.Height,
                LayoutData = new UILayoutData { Vertical = 0, Horizontal = (model.Width / 2) - (((total / 2.0) - i) * (model.Width + gap)) },
            });
        }
    }

    private static int ParseNumber(string text) => int.Parse(text, System.Globalization.CultureInfo.InvariantCulture);

    private static List<string> RowOf(Dictionary<string, SortedDictionary<int, List<string>>> lists, string place)
    {
        var parts = place.Split('[', ']');
        if (!lists.TryGetValue(parts[0], out var rows))
            lists[parts[0]] = rows = [];
        var index = ParseNumber(parts[1]);
        if (!rows.TryGetValue(index, out var row))
            rows[index] = row = [];
        return row;
    }

    private static void Set(UIFactory factory, IView view, string[] target, string value)
    {
        var control = (IHaveUIProperties)view.ComponentsMap![target[0]];
        foreach (var part in target[1..^1])
            control = (IHaveUIProperties)control.UIClass.Find(part)!.GetValue(control)!;
        var property = control.UIClass.Find(target[^1]) ?? throw new ArgumentException($"{target[0]} has no {target[^1]}.");
        property.SetValue(control, value switch
        {
            ['@', ..] => factory.ResourceFactory!.GetResource(value),
            _ when value.EndsWith(Picture, StringComparison.Ordinal) =>
                factory.Framework.TextureFrom(GNativeImage.Decode(PackedContent.Read(value), value)),
            _ => UISerializer.ParsePrimitive(property.TypeName, value),
        });
    }

    private sealed class Row : BaseListController
    {
        public override void SetData(object? data)
        {
            base.SetData(data);
            if (data is List<string> lines && View is { } view)
                Fill((UIFactory)Context!, view, lines);
        }
    }
}
