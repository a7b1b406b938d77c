using Devari2D;
using Ostrel.UI;

namespace Ostrel.Gallery;

/// <summary>
/// Puts sample values into a view, one a line: "state NAME"; "control.property VALUE", where a value may be a resource
/// of the package or the path of a packed picture; "fill control VALUE|VALUE" for the places in a text of the layout;
/// "add scroller VIEW STATE" for one more view in it; and "list[2] ..." any of these for a row of a list. A nested view takes its own sample.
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

    private static List<string> RowOf(Dictionary<string, SortedDictionary<int, List<string>>> lists, string place)
    {
        var parts = place.Split('[', ']');
        if (!lists.TryGetValue(parts[0], out var rows))
            lists[parts[0]] = rows = [];
        var index = int.Parse(parts[1], System.Globalization.CultureInfo.InvariantCulture);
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
