namespace Ostrel.Packer;

/// <summary>
/// Makes a sober layout from the list of controls that the code expects, so that a view can be opened before
/// somebody has drawn it.
/// </summary>
public sealed class PlainLayout(ViewTables tables)
{
    private const int Margin = 40;
    private const int Gap = 12;
    private const int HeadHeight = 96;
    private const int LargestHeight = 1000;
    private static readonly int[] Widths = [760, 1080, 1400, 1800];

    /// <summary>Size and style by kind of control; groups come first, because they lie behind the others.</summary>
    private static readonly Dictionary<string, (int Order, int Width, int Height, string? Style)> Kinds = new()
    {
        ["Group"] = (0, 20, 20, null),
        ["NestedView"] = (1, 320, 120, null),
        ["TextNestedView"] = (1, 320, 60, null),
        ["Image"] = (2, 72, 72, null),
        ["BoundsImage"] = (2, 72, 72, null),
        ["Spine"] = (2, 72, 72, null),
        ["ModelRenderer"] = (2, 320, 220, null),
        ["Label"] = (3, 328, 32, "textBody"),
        ["ScrollText"] = (3, 680, 160, "textScroll"),
        ["TextInput"] = (3, 328, 60, "textInput"),
        ["ProgressBar"] = (4, 328, 26, "barGreen"),
        ["Slider"] = (4, 328, 56, null),
        ["ListSlider"] = (4, 328, 24, null),
        ["Scroller"] = (5, 680, 160, null),
        ["List"] = (5, 680, 160, null),
        ["Button"] = (6, 218, 62, "btnSecondary"),
        ["Lighthouse"] = (6, 218, 62, null),
        ["ToggleButton"] = (6, 218, 62, "tab"),
    };

    public LayoutNode Make(ViewTables.ViewRow view)
    {
        var top = new LayoutNode(view.Name.Split('/')[^1], null, new SourceLine(view.Name, 0));
        AddStates(view.Name, top);
        bool window = view.Kind is "window" or "outer page";
        ViewTables.ControlRow[] controls = [.. tables.Controls(view.Name).OrderBy(c => Kinds[c.Element].Order)];
        int width = Widths.FirstOrDefault(w => Place(controls, w, window, (_, _, _) => { }) <= LargestHeight, Widths[^1]);

        LayoutNode root = top.Add("Group").Set("width", width);
        root.Set("style", window ? "panelDialog" : "row");
        root.Set("height", Place(controls, width, window, (control, x, y) => AddControl(root, control, view.Name, x, y)));
        return top;
    }

    /// <summary>Sets controls in rows from the top left and answers the height that they need.</summary>
    private static int Place(ViewTables.ControlRow[] controls, int width, bool window, Action<ViewTables.ControlRow, int, int> add)
    {
        int x = Margin, y = window ? HeadHeight : Margin / 2, rowHeight = 0;
        foreach (ViewTables.ControlRow control in controls)
        {
            if (window && control.Id == "btnClose")
            {
                add(control, width - 52, -20);
                continue;
            }
            var (_, controlWidth, controlHeight, _) = Kinds[control.Element];
            if (x > Margin && x + controlWidth > width - Margin)
            {
                x = Margin;
                y += rowHeight + Gap;
                rowHeight = 0;
            }
            add(control, x, y);
            x += controlWidth + Gap;
            rowHeight = Math.Max(rowHeight, controlHeight);
        }
        return y + rowHeight + Margin / 2;
    }

    private void AddControl(LayoutNode root, ViewTables.ControlRow control, string view, int x, int y)
    {
        var (_, width, height, style) = Kinds[control.Element];
        LayoutNode node = root.Add(control.Element).Set("id", control.Id).Set("x", x).Set("y", y);
        if (control.Id == "btnClose")
        {
            node.Set("style", "btnClose");
            return;
        }
        node.Set("width", width).Set("height", height);
        if (style is not null) node.Set("style", style);
        if (control.Pattern) node.Set("text", "%s");
        else if (control.Element is "Button" or "ToggleButton") node.Set("text", Words(control.Id)).Set("textFormat", "@TextFormat('DejaVuSans Bold',20,0xFFFFFF,true,center)");
        string? shown = tables.ShownBy(view, control.Id);
        if (control.Element == "List") AddList(node, shown);
        if (control.Element == "NestedView" && shown is not null) node.Set("modelName", shown);
    }

    private static void AddList(LayoutNode list, string? renderer)
    {
        list.Set("orientation", "vertical").Set("dragEnabled", "true").Set("mouseWheelEnabled", "true");
        if (renderer is not null) list.Set("modelRenderer", renderer);
    }

    private void AddStates(string view, LayoutNode top)
    {
        ILookup<string, ViewTables.StateRow> groups = tables.States(view).ToLookup(s => s.Group);
        if (groups.Count == 0) return;
        LayoutNode states = top.Add("states");
        states.Add("state", "default");
        bool first = true;
        foreach (var group in groups)
        {
            LayoutNode parent = first ? states : states.Add("set");
            if (!first && group.Count() == 1) parent.Add("state", $"no {group.Key}".Replace(' ', '_'));
            foreach (ViewTables.StateRow state in group) parent.Add("state", state.Name);
            first = false;
        }
    }

    /// <summary>"btnSendShip" as "Send ship".</summary>
    private static string Words(string id)
    {
        string name = id.TrimStart([.. "abcdefghijklmnopqrstuvwxyz"]);
        if (name.Length == 0) return id;
        string words = string.Concat(name.Select((c, i) => i > 0 && char.IsUpper(c) && !char.IsUpper(name[i - 1]) ? $" {char.ToLowerInvariant(c)}" : $"{c}"));
        return words;
    }
}
