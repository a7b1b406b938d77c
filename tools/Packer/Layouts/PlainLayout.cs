/*
 * Builds a layout tree for a view from its table of controls and states. Make draws the view in
 * growing sizes until one is low enough. Draw works down the page with a running y and a shrinking
 * list of controls: each step takes out what it places, so the order of the steps decides who gets
 * a control. Most controls first become cells, which know their size but not their place; AddRows
 * gathers them into rows and only then lets them add their nodes.
 */
namespace Ostrel.Packer;

/// <summary>
/// Makes a sober layout from the list of controls that the code expects, so that a view can be opened before
/// somebody has drawn it: a title, lists below it, then pictures with their labels, and the buttons at the foot.
/// </summary>
public sealed class PlainLayout(ViewTables tables, IReadOnlyDictionary<string, LayoutNode> drawn)
{
    private const int Margin = 44;
    private const int Gap = 14;
    private const int LargestHeight = 1000;
    private const int ItemWidth = 700;
    /// <summary>
    /// Ascending, since Make takes the first that fits and falls back on the last.
    /// </summary>
    private static readonly int[] Widths = [860, 1240, 1400, 1800];
    /// <summary>
    /// Descending, so that lists shrink before the window grows; the last one also serves for views
    /// that are not windows.
    /// </summary>
    private static readonly int[] ListHeights = [430, 230, 130];
    private static readonly string[] LongTexts = ["Text", "Description", "Info", "Message", "Hint"];

    /// <summary>Buttons with one of these words in their name are the main thing to do, or something special.</summary>
    private static readonly (string Word, string Style)[] ButtonStyles =
    [
        ("Gem", "btnGem"), ("Speed", "btnGem"), ("Subscribe", "btnGold"), ("WatchAd", "btnGold"),
        ("Ok", "btnPrimary"), ("Buy", "btnPrimary"), ("Collect", "btnPrimary"), ("Confirm", "btnPrimary"), ("Send", "btnPrimary"),
        ("Upgrade", "btnPrimary"), ("Claim", "btnPrimary"), ("Open", "btnPrimary"), ("Produce", "btnPrimary"), ("Renovate", "btnPrimary"),
    ];

    /// <summary>
    /// These ids must match as a whole and are looked up before the words in ButtonStyles.
    /// </summary>
    private static readonly Dictionary<string, string> PagingStyles = new()
    {
        ["btnPrev"] = "btnPrev",
        ["btnBegin"] = "btnPrev",
        ["btnNext"] = "btnNext",
        ["btnEnd"] = "btnNext",
    };

    /// <summary>A place in a row: one control, or a picture with the label that belongs to it.</summary>
    private sealed record Cell(int Width, int Height, Action<LayoutNode, int, int> Add);

    public LayoutNode Make(ViewTables.ViewRow view)
    {
        var top = new LayoutNode(view.Name.Split('/')[^1], null, new SourceLine(view.Name, 0));
        AddStates(view.Name, top);
        bool window = view.Kind is "window" or "outer page";
        // The order is 860 with lists of 430, 230 and 130, then 1240 with the same three, and so
        // on. The sequence is lazy, so no size after the first fitting one is drawn.
        IEnumerable<LayoutNode> tries = window ? Widths.SelectMany(w => ListHeights.Select(h => Draw(view.Name, w, h, true))) : [Draw(view.Name, ItemWidth, ListHeights[^1], false)];
        // If even 1800 with lists of 130 is higher than LargestHeight, that last try is used all
        // the same.
        top.Children.Add(tries.FirstOrDefault(r => int.Parse(r["height"]!) <= LargestHeight) ?? tries.Last());
        return top;
    }

    /// <summary>
    /// Answers the root group with its final height, which is known only once everything stands in
    /// it; Make and AddRowsOfList read it back from the attribute.
    /// </summary>
    private LayoutNode Draw(string view, int width, int listHeight, bool window)
    {
        LayoutNode root = new LayoutNode("Group", null, new SourceLine(view, 0)).Set("width", width);
        // A moving picture that the code can do without needs an animation of its own.
        List<ViewTables.ControlRow> left = [.. tables.Controls(view).Where(c => c.Needed || c.Element != "Spine")];
        // The frame must come first: it takes the title and the close button out of the list
        // before the later steps can place them as ordinary controls.
        int y = window ? AddFrame(root, view, left) : 18;
        if (!window) root.Set("style", "row");

        y = AddRows(root, y, Take(left, c => c.Element == "ToggleButton").Select(c => ButtonCell(c, "tab")));
        y = AddLists(root, y, listHeight, view, left);
        // Taken before the cells are made, because Cells would draw them by its default case, but
        // placed after them, at the foot.
        ViewTables.ControlRow[] buttons = [.. Take(left, c => c.Element is "Button" or "Lighthouse")];
        y = AddRows(root, y, Cells(left, view, width - 2 * Margin));
        y = AddRows(root, y, Buttons(buttons));
        return root.Set("height", y + (window ? 24 : 6));
    }

    /// <summary>The paper, the ribbon with the title, and the button that closes.</summary>
    private static int AddFrame(LayoutNode root, string view, List<ViewTables.ControlRow> left)
    {
        root.Add("Group").Set("style", "panelDialog").Set("dock", "left 0 top 42 right 0 bottom 0");
        LayoutNode ribbon = root.Add("Group").Set("style", "ribbon").Set("dock", "horizontal 0");
        ribbon.Add("layout").Set("class", "HorizontalLayout").Set("paddingLeft", 105).Set("paddingRight", 105).Set("paddingBottom", 20);
        // Only the part before the first underscore counts: a view "x/ShopOffer_2" gets the title
        // "Shop offer".
        LayoutNode title = ribbon.Add("Label").Set("style", "textTitle").Set("text", Words(view.Split('/')[^1].Split('_')[0]));
        // The title is drawn in any case, but gets its id only if the code expects such a label.
        // The close button is left out altogether when nobody expects it.
        if (Take(left, c => c.Id == "lblTitle").Length > 0) title.Set("id", "lblTitle");
        if (Take(left, c => c.Id == "btnClose").Length > 0) root.Add("Button").Set("id", "btnClose").Set("style", "btnClose").Set("dock", "right -22 top 22");
        return 130;
    }

    private int AddLists(LayoutNode root, int y, int height, string view, List<ViewTables.ControlRow> left)
    {
        ViewTables.ControlRow[] lists = [.. Take(left, c => c.Element is "List" or "Scroller")];
        // Taken out even if there is no list, so that the first sheet can have them.
        ViewTables.ControlRow[] bars = [.. Take(left, c => c.Element == "ListSlider")];
        foreach (ViewTables.ControlRow control in lists)
        {
            LayoutNode sheet = root.Add("Group").Set("style", "panelInner").Set("y", y).Set("height", height).Set("dock", $"left {Margin} right {Margin}");
            LayoutNode list = sheet.Add(control.Element).Set("id", control.Id).Set("dock", "left 14 top 12 right 14 bottom 12");
            if (control.Element == "List")
            {
                list.Set("orientation", "vertical").Set("dragEnabled", "true").Set("mouseWheelEnabled", "true");
                // The sheet is narrower than the root by both margins, and the list by 14 on
                // either side and 12 above and below. A root of 860 with a height of 430 leaves
                // 744 by 406.
                if (tables.ShownBy(view, control.Id) is { } row) AddRowsOfList(list, row, int.Parse(root["width"]!) - 2 * Margin - 28, height - 24);
            }
            foreach (ViewTables.ControlRow bar in bars) sheet.Add("ListSlider").Set("id", bar.Id).Set("style", "scrollBar").Set("dock", "right 4 top 12 bottom 12");
            // All bars went into the sheet of the first list, so further lists get none.
            bars = [];
            y += height + Gap;
        }
        // Without a list the bars go back, and Cells places them as controls of their own.
        left.AddRange(bars);
        return y;
    }

    /// <summary>As many rows as there is room for, and half a one more, so that the player sees that there are others.</summary>
    private void AddRowsOfList(LayoutNode list, string row, int width, int height)
    {
        // A drawn row is measured by its first child that states both width and height; these must
        // be whole numbers, or int.Parse below throws. Without one the row is drawn plainly, only
        // to learn its size.
        LayoutNode? root = drawn.GetValueOrDefault(row)?.Children.Find(c => c["width"] is not null && c["height"] is not null);
        root ??= Draw(row, ItemWidth, ListHeights[^1], false);
        int rowWidth = int.Parse(root["width"]!) + Gap, rowHeight = int.Parse(root["height"]!) + Gap;
        list.Set("modelRenderer", row).Set("scrollMode", "fluent");
        // The last column needs no gap behind it, hence the added Gap. A room of 744 by 406 and a
        // row of 700 by 100 give "1 4 714 114": one column, three full rows and one more.
        // Shorthands turns this into positions, and needs the scrollMode set above to add the page
        // size.
        list.Set("grid", $"{Math.Max(1, (width + Gap) / rowWidth)} {height / rowHeight + 1} {rowWidth} {rowHeight}");
    }

    /// <summary>Everything but lists and buttons. Groups, which mostly mark a place or a state, have none of their own.</summary>
    private IEnumerable<Cell> Cells(List<ViewTables.ControlRow> controls, string view, int width)
    {
        // Labels that are still free to join a picture. Ids must be unique here, or ToDictionary
        // throws.
        Dictionary<string, ViewTables.ControlRow> labels = controls.Where(c => c.Element == "Label").ToDictionary(c => c.Id);
        // Long labels come first and the sort is stable, so the rest keep the order of the table.
        foreach (ViewTables.ControlRow control in controls.OrderBy(c => IsLong(c) ? 0 : 1))
        {
            switch (control.Element)
            {
                case "Image" or "BoundsImage":
                    // "imgGem" takes "lblGem" if that is still free. The pair is 160 wide with the
                    // picture of 84 in the middle, hence the 38; the label starts 4 below the
                    // picture.
                    labels.Remove(control.Id.Replace("img", "lbl"), out ViewTables.ControlRow? label);
                    yield return new Cell(label is null ? 84 : 160, label is null ? 84 : 124, (root, x, y) =>
                    {
                        root.Add(control.Element).Set("id", control.Id).Set("x", label is null ? x : x + 38).Set("y", y).Set("width", 84).Set("height", 84);
                        if (label is not null) AddLabel(root, label, x, y + 88, 160, 34);
                    });
                    break;
                // The guard also removes the label, so that a picture of the same name, which
                // comes later, stands alone.
                case "Label" when IsLong(control) && labels.Remove(control.Id):
                    yield return new Cell(width, 72, (root, x, y) => AddLabel(root, control, x, y, width, 72).Set("wordWrap", "true"));
                    break;
                case "Label" when !controls.Exists(c => c.Element is "Image" or "BoundsImage" && c.Id.Replace("img", "lbl") == control.Id):
                    yield return new Cell(240, 34, (root, x, y) => AddLabel(root, control, x, y, 240, 34));
                    break;
                case "ProgressBar":
                    yield return Simple(control, 360, 26, "barGreen");
                    break;
                case "Slider":
                    yield return Simple(control, 360, 26, "slider");
                    break;
                case "ListSlider":
                    yield return Simple(control, 18, 120, "scrollBar");
                    break;
                case "TextInput":
                    // The box is a group of its own without an id; the input lies in it, 20 in
                    // from either side.
                    yield return new Cell(420, 68, (root, x, y) =>
                    {
                        root.Add("Group").Set("style", "input").Set("x", x).Set("y", y).Set("width", 420);
                        root.Add("TextInput").Set("id", control.Id).Set("style", "textInput").Set("x", x + 20).Set("y", y + 16).Set("width", 380);
                    });
                    break;
                case "ScrollText":
                    yield return Simple(control, width, 200, "textScroll");
                    break;
                case "NestedView" or "TextNestedView":
                    yield return new Cell(340, 120, (root, x, y) =>
                    {
                        LayoutNode nested = root.Add(control.Element).Set("id", control.Id).Set("x", x).Set("y", y).Set("width", 340).Set("height", 120);
                        if (tables.ShownBy(view, control.Id) is { } shown) nested.Set("modelName", shown);
                    });
                    break;
                case "Group":
                    // The cell has no size, so a row of nothing but groups does not move y, though
                    // each group still counts for a gap in the width of its row.
                    yield return new Cell(0, 0, (root, x, y) => root.Add("Group").Set("id", control.Id).Set("x", x).Set("y", y).Set("width", 20).Set("height", 20));
                    break;
                default:
                    yield return Simple(control, 160, 160, null);
                    break;
            }
        }
    }

    /// <summary>
    /// Only the end of the id counts, in its exact case: "lblInfo" is long, "lblInfoTitle" is not.
    /// </summary>
    private static bool IsLong(ViewTables.ControlRow control) => control.Element == "Label" && LongTexts.Any(control.Id.EndsWith);

    private static LayoutNode AddLabel(LayoutNode root, ViewTables.ControlRow control, int x, int y, int width, int height)
    {
        LayoutNode label = root.Add("Label").Set("id", control.Id).Set("style", "textCenter").Set("x", x).Set("y", y).Set("width", width).Set("height", height);
        // A label without a pattern gets no text here.
        return control.Pattern ? label.Set("text", "%s") : label;
    }

    /// <summary>
    /// The node is added only when AddRows calls the action, since x and y depend on the other
    /// cells of the row.
    /// </summary>
    private static Cell Simple(ViewTables.ControlRow control, int width, int height, string? style) => new(width, height, (root, x, y) =>
    {
        LayoutNode node = root.Add(control.Element).Set("id", control.Id).Set("x", x).Set("y", y).Set("width", width).Set("height", height);
        if (style is not null) node.Set("style", style);
    });

    /// <summary>A button for what cannot be done now stands in the place of the other one; the code shows one of the two.</summary>
    private static IEnumerable<Cell> Buttons(ViewTables.ControlRow[] buttons)
    {
        const string disabled = "Disabled";
        Dictionary<string, ViewTables.ControlRow> byId = buttons.ToDictionary(b => b.Id);
        foreach (ViewTables.ControlRow button in buttons)
        {
            // The twin is added together with its main button below; one without a main button is
            // drawn like any other.
            if (button.Id.EndsWith(disabled) && byId.ContainsKey(button.Id[..^disabled.Length])) continue;
            // The first word that matches wins, so "btnBuyGem" becomes "btnGem" and not
            // "btnPrimary". Without a match the default tuple has a null style, which leads to
            // "btnSecondary".
            Cell cell = PagingStyles.TryGetValue(button.Id, out string? paging) ? Simple(button, 72, 72, paging)
                : ButtonCell(button, ButtonStyles.FirstOrDefault(s => button.Id.Contains(s.Word)).Style ?? "btnSecondary");
            if (byId.TryGetValue(button.Id + disabled, out ViewTables.ControlRow? twin))
            {
                Cell other = ButtonCell(twin, "btnPrimary", Words(button.Id), "@Scale9Texture('btn_disabled',24,24,24,30)");
                // Both get the same corner, and the twin is added first. The row reserves room for
                // the main button alone.
                yield return cell with { Add = (root, x, y) => { other.Add(root, x, y); cell.Add(root, x, y); } };
            }
            else yield return cell;
        }
    }

    private static Cell ButtonCell(ViewTables.ControlRow button, string style, string? text = null, string? skin = null)
    {
        text ??= Words(button.Id);
        // "Send ship" has 9 letters and gets 70 + 144 = 214; up to 6 letters stay at 180. A button
        // with a pattern is measured by its words too, though its text is "%s".
        int width = Math.Max(180, 70 + text.Length * 16);
        return new Cell(width, 76, (root, x, y) =>
        {
            LayoutNode node = root.Add(button.Element).Set("id", button.Id).Set("style", style).Set("x", x).Set("y", y).Set("width", width);
            node.Set("text", button.Pattern ? "%s" : text).Set("textFormat", "@TextFormat('Title',27,0xFFFFFF,true,center)");
            if (skin is not null) node.Set("skin", skin);
        });
    }

    /// <summary>Sets the cells in centred rows and answers where the next row begins.</summary>
    private static int AddRows(LayoutNode root, int y, IEnumerable<Cell> cells)
    {
        int width = int.Parse(root["width"]!), room = width - 2 * Margin;
        var row = new List<Cell>();
        foreach (Cell cell in cells)
        {
            // With a width of 860 the room is 772: three cells of 240 need 748 with their gaps, a
            // fourth starts a new row. A cell wider than the room still gets a row to itself.
            if (row.Count > 0 && row.Sum(c => c.Width + Gap) + cell.Width > room) EndRow();
            row.Add(cell);
        }
        EndRow();
        return y;

        void EndRow()
        {
            if (row.Count == 0) return;
            // The sum counts one gap too many, which is added back: three cells of 240 in 860
            // start at (860 - 762 + 14) / 2 = 56.
            int height = row.Max(c => c.Height), x = (width - row.Sum(c => c.Width + Gap) + Gap) / 2;
            foreach (Cell cell in row)
            {
                // Lower cells are centred on the height of the highest one.
                cell.Add(root, x, y + (height - cell.Height) / 2);
                x += cell.Width + Gap;
            }
            y += height == 0 ? 0 : height + Gap;
            row.Clear();
        }
    }

    /// <summary>
    /// Moves the matching controls out of the list, in their order, so that no later step sees
    /// them. The copy is complete before the list changes.
    /// </summary>
    private static ViewTables.ControlRow[] Take(List<ViewTables.ControlRow> controls, Predicate<ViewTables.ControlRow> which)
    {
        ViewTables.ControlRow[] taken = [.. controls.FindAll(which)];
        controls.RemoveAll(which);
        return taken;
    }

    private void AddStates(string view, LayoutNode top)
    {
        ILookup<string, ViewTables.StateRow> groups = tables.States(view).ToLookup(s => s.Group);
        // A view without states gets no "states" node at all.
        if (groups.Count == 0) return;
        LayoutNode states = top.Add("states");
        states.Add("state", "default");
        bool first = true;
        foreach (var group in groups)
        {
            // The first group shares the "states" node with "default"; each further group gets a
            // set of its own.
            LayoutNode parent = first ? states : states.Add("set");
            // A set of one state would offer no other choice, so it gets a counterpart: the group
            // "big offer" adds "no_big_offer".
            if (!first && group.Count() == 1) parent.Add("state", $"no {group.Key}".Replace(' ', '_'));
            foreach (ViewTables.StateRow state in group) parent.Add("state", state.Name);
            first = false;
        }
    }

    /// <summary>"btnSendShip" as "Send ship".</summary>
    private static string Words(string id)
    {
        string name = id.StartsWith("btn") ? id[3..] : id;
        // A capital starts a new word only after something that is not a capital, so a run of
        // capitals stays together. An underscore becomes a space: "btnWatchAd_2" gives "Watch ad
        // 2".
        string words = string.Concat(name.Select((c, i) => c == '_' ? " " : i > 0 && char.IsUpper(c) && !char.IsUpper(name[i - 1]) ? $" {char.ToLowerInvariant(c)}" : $"{c}"));
        // An id that is just "btn" leaves nothing and is answered as it is.
        return words.Length == 0 ? id : char.ToUpperInvariant(words[0]) + words[1..];
    }
}
