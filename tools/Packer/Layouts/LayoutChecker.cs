using System.Globalization;
using System.Numerics;
using Ostrel.Game.Foundation;

namespace Ostrel.Packer;

/// <summary>Compares a view with what the game can read and with what the code will ask it for.</summary>
public sealed class LayoutChecker(
    ViewTables tables, ControlClasses classes, StyleSheet styles, PictureStock pictures, TextTable texts, TextMeasure fonts,
    IReadOnlySet<string> views, ErrorList errors)
{
    // Some 15 pixels in a window that is 720 high.
    private const int SmallestText = 22;

    private const int MostStateBits = 32;
    private const string StarRow = "grpStars";
    /// <summary>
    /// These begin small like a property, so PropertyOf has to know them: "disabled.text" sets the
    /// property "text". A view uses them without declaring them.
    /// </summary>
    private static readonly string[] OwnStates = ["disabled", "selected", "mouseOver"];
    /// <summary>
    /// Not looked up as properties of the class. The whole name must match, so one with a state
    /// before it is still checked as a property.
    /// </summary>
    private static readonly string[] SpecialAttributes =
        ["id", "class", "style", "animationStart", "animationDown", "animationUp", "animationOver", "animationOut", "animateParent", "recursiveOnChildren"];

    /// <summary>What a control can do for the code that binds it by an ability instead of a class.</summary>
    private static readonly Dictionary<string, string[]> Abilities = new()
    {
        ["IBaseControl"] = ["UIControl"],
        ["IHaveText"] = ["Label", "TextInput", "Button", "ScrollText", "TextNestedView"],
        ["IHaveSkin"] = ["Image", "Group", "GroupUIControl"],
        ["IHaveInteraction"] = ["Button", "ModelRenderer"],
        ["IHaveProgress"] = ["ProgressBar", "Slider"],
        ["ICanHaveChildren"] = ["Group", "Scroller"],
        ["IView"] = ["NestedView"],
        ["ISpineUIControl"] = ["Spine"],
        ["ListControl"] = ["List"],
        ["LighthouseButton"] = ["Lighthouse"],
        ["Image"] = ["Image", "BoundsImage", "MultiTextureImage", "TiledImage"],
        ["Label"] = ["Label", "TextInput"],
        ["UIGroup"] = ["Group"],
        ["DevariTextInput"] = ["TextInput"],
    };

    public void CheckView(string view, LayoutNode top)
    {
        // States and config lie beside the control. All later checks start from a single root, so
        // with none or several the view is given up after one message.
        LayoutNode[] roots = [.. top.Children.Where(c => c.Name is not ("states" or "config"))];
        if (roots.Length != 1)
        {
            Refuse(top.Place, $"a view has one outermost control, {view} has {roots.Length}");
            return;
        }
        // Must be complete before the nodes are checked, since "#id" may point to a control
        // further down.
        Dictionary<string, LayoutNode> byId = IndexIds(roots[0]);
        CheckNode(roots[0], byId);
        CheckExpectedControls(view, top, byId);
        Dictionary<string, int> declared = DeclaredStates(top);
        CheckUsedStates(view, roots[0], declared);
        CheckExpectedStates(view, top, declared);
        CheckStateBits(top);
    }

    /// <summary>A list places its rows before they could measure themselves.</summary>
    public void CheckRow(LayoutNode top)
    {
        // A row without an outermost control passes here without a message.
        if (top.Children.Find(c => c.Name is not ("states" or "config")) is { } root && (styles.Value(root, "width") is null || styles.Value(root, "height") is null))
            Refuse(root.Place, "a row of a list needs a width and a height");
    }

    /// <summary>
    /// A style belongs to no view, so the index of ids is empty and a value such as "#btnOk" is
    /// refused.
    /// </summary>
    public void CheckStyle(LayoutNode style) => CheckNode(style, []);

    private Dictionary<string, LayoutNode> IndexIds(LayoutNode root)
    {
        var byId = new Dictionary<string, LayoutNode>();
        foreach (LayoutNode node in root.WithDescendants())
        {
            foreach (string id in node.Ids)
            {
                // The first control keeps the id, and later checks by that id look at this one
                // only.
                if (!byId.TryAdd(id, node)) Refuse(node.Place, $"the id \"{id}\" is there twice, first in line {byId[id].Place.Line}");
            }
        }
        return byId;
    }

    private void CheckNode(LayoutNode node, Dictionary<string, LayoutNode> byId)
    {
        // Without a class there is nothing to compare attributes and children with, so the whole
        // branch below is left out.
        if (!classes.Contains(node.ClassName))
        {
            Refuse(node.Place, $"there is no control or object \"{node.ClassName}\"");
            return;
        }
        // Several styles are separated by commas; spaces around them are not removed.
        foreach (string style in node["style"]?.Split(',') ?? [])
        {
            if (!styles.Contains(style)) Refuse(node.Place, $"there is no style \"{style}\"");
        }
        foreach (LayoutAttribute attribute in node.Attributes.Where(a => !SpecialAttributes.Contains(a.Name)))
            CheckAttribute(node.ClassName, attribute, byId);
        foreach (LayoutNode child in node.Children) CheckChild(node, child, byId);
    }

    /// <summary>
    /// A child is one of three things: a property value for some state, a property that holds an
    /// object, or a control inside this one.
    /// </summary>
    private void CheckChild(LayoutNode node, LayoutNode child, Dictionary<string, LayoutNode> byId)
    {
        string property = PropertyOf(child.Name);
        // The names differ only if a state stands before the property: "LOCKED.text" with a text
        // after it is checked just like an attribute of that name.
        if (property != child.Name && child.Text is not null)
        {
            CheckAttribute(node.ClassName, new LayoutAttribute(child.Name, child.Text, child.Place), byId);
            return;
        }
        string? type = classes.PropertyType(node.ClassName, property);
        if (type is not null && IsPlain(type)) return;
        // Array and Object take children of other kinds too; CheckNode still refuses those whose
        // class does not exist.
        if (type is null && !classes.Is(child.ClassName, "UIControl") && node.ClassName is not ("Array" or "Object"))
            Refuse(child.Place, $"{child.Name} is neither a control nor a property of {node.ClassName}");
        else CheckNode(child, byId);
    }

    /// <summary>
    /// The type of the property decides how the value is read: plain types hold it directly, others
    /// take "@" for a resource or "#" for the id of a control in the same view. A state before the
    /// property does not change its type.
    /// </summary>
    private void CheckAttribute(string className, LayoutAttribute attribute, Dictionary<string, LayoutNode> byId)
    {
        string property = PropertyOf(attribute.Name), value = attribute.Value;
        string? type = classes.PropertyType(className, property);
        if (type is null) Refuse(attribute.Place, $"{className} has no property \"{property}\"");
        else if (IsPlain(type)) CheckPlainValue(attribute, property, type);
        else if (value.StartsWith('@')) CheckResource(attribute);
        else if (!value.StartsWith('#')) Refuse(attribute.Place, $"\"{property}\" needs a resource (@...) or another control (#...)");
        else if (!byId.ContainsKey(value[1..])) Refuse(attribute.Place, $"there is no control \"{value[1..]}\" in this view");
    }

    private void CheckPlainValue(LayoutAttribute attribute, string property, string type)
    {
        string value = attribute.Value;
        // Codes are looked for in plain values of each type, and a missing one is reported as a
        // mistake of the texts, not of the layout.
        foreach (string code in CodesIn(value))
        {
            if (!texts.Contains(code)) errors.Add(attribute.Place.File, attribute.Place.Line, "text", $"there is no text \"{code}\"");
        }
        // Hexadecimal numbers need six or eight digits, and the length counts the "0x": "0xFF8800"
        // has 8 characters and fits, "0xFFF" has 5 and does not. They are read as uint because
        // eight digits can exceed an int. Numbers are read by invariant culture, so "1.5" means
        // the same on each machine.
        bool fits = type switch
        {
            "Float" => double.TryParse(value, NumberStyles.Float, CultureInfo.InvariantCulture, out _),
            "Int" => value.StartsWith("0x", StringComparison.Ordinal)
                ? value.Length is 8 or 10 && uint.TryParse(value.AsSpan(2), NumberStyles.HexNumber, null, out _)
                : int.TryParse(value, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out _),
            "Bool" => value is "true" or "false",
            _ => true,
        };
        if (!fits) Refuse(attribute.Place, $"\"{value}\" is no value for \"{property}\" ({type})");
        // The value of these two names a view, so the right type is not enough.
        if (property is "modelName" or "modelRenderer" && !views.Contains(value)) Refuse(attribute.Place, $"there is no view \"{value}\"");
    }

    private void CheckResource(LayoutAttribute attribute)
    {
        if (ResourceTag.Read(attribute.Value) is not { } tag)
        {
            Refuse(attribute.Place, $"\"{attribute.Value}\" is no resource");
            return;
        }
        // The first argument is the name of a picture or of a font, depending on the kind.
        string name = tag.Arguments[0];
        // The order of the branches matters. The sliced kinds count on a missing picture having
        // been caught here, which holds as long as IsTexture covers them; the last branch can
        // parse the size because the one before it has refused anything that is no number. Only
        // the first mistake is reported. Size 21 is refused, 22 passes.
        if (tag.IsTexture && pictures.Find(name) is not { } picture)
            errors.Add(attribute.Place.File, attribute.Place.Line, "picture", $"there is no drawing for \"{name}\"");
        else if (tag.Kind is "Scale3Texture" or "Scale9Texture" && pictures.Find(name)!.Trimmed)
            errors.Add(attribute.Place.File, attribute.Place.Line, "picture", $"\"{name}\" is an icon: only skins can be sliced");
        else if (tag.Kind == "TextFormat" && !fonts.HasFace(name)) Refuse(attribute.Place, $"there is no font \"{name}\"");
        else if (tag.Kind == "TextFormat" && !(tag.Arguments.Length > 1 && int.TryParse(tag.Arguments[1], CultureInfo.InvariantCulture, out _))) Refuse(attribute.Place, "a text format needs a size after its font");
        else if (tag.Kind == "TextFormat" && int.Parse(tag.Arguments[1], CultureInfo.InvariantCulture) < SmallestText) Refuse(attribute.Place, $"a text below size {SmallestText} is hard to read");
    }

    private void CheckExpectedControls(string view, LayoutNode top, Dictionary<string, LayoutNode> byId)
    {
        foreach (ViewTables.ControlRow expected in tables.Controls(view))
        {
            // A kind that is not in the table of abilities is itself the name of the class.
            // Descendants of an allowed class pass too, as Is climbs through the parents.
            string[] allowed = Abilities.GetValueOrDefault(expected.Kind, [expected.Kind]);
            if (!byId.TryGetValue(expected.Id, out LayoutNode? node))
            {
                // A control that is not needed may be absent, but if it is there its class must
                // still fit.
                if (expected.Needed) Refuse(top.Place, $"{view} needs the {allowed[0]} \"{expected.Id}\"");
                continue;
            }
            if (!allowed.Any(a => classes.Is(node.ClassName, a)))
                Refuse(node.Place, $"\"{expected.Id}\" must be a {string.Join(" or ", allowed)}, not a {node.ClassName}");
            if (expected.Id == StarRow && !node.Children.Exists(c => classes.Is(c.ClassName, "MultiTextureImage")))
                Refuse(node.Place, $"\"{StarRow}\" needs a MultiTextureImage, after which the code makes its stars");
        }
        // A label that is absent or has no text is passed over here.
        foreach (string id in tables.LabelsWithValues(view))
        {
            if (byId.TryGetValue(id, out LayoutNode? node) && styles.Value(node, "text") is { } text && !HasPlaceForValue(text))
                Refuse(node.Place, $"the text of \"{id}\" needs a %s, in whose place the code puts a value");
        }
    }

    /// <summary>
    /// The %s may stand in the layout or behind a code: "${price}" passes if its text in the
    /// default language is "for %s coins". Other languages are not looked at.
    /// </summary>
    private bool HasPlaceForValue(string text) =>
        text.Contains("%s", StringComparison.Ordinal) || CodesIn(text).Any(c => texts.Contains(c) && texts.Get(c, GameLanguages.Default).Contains("%s", StringComparison.Ordinal));

    /// <summary>
    /// A state that the view does not declare is a slip of the pen: its values would never be seen. Only shared pieces may know
    /// states that not all of their views have.
    /// </summary>
    private void CheckUsedStates(string view, LayoutNode root, Dictionary<string, int> declared)
    {
        // The file of the node decides, so a change that a view makes to a control of a shared
        // piece is left out as well.
        foreach (LayoutNode node in root.WithDescendants().Where(n => !n.Place.File.StartsWith(Fragments.Folder, StringComparison.Ordinal)))
        {
            // The name of the node counts too, since a child may be called "LOCKED.text".
            foreach (var (name, place) in node.Attributes.Select(a => (a.Name, a.Place)).Append((node.Name, node.Place)))
            {
                // In "LOCKED.disabled.text" the property and the own state drop out, and only
                // LOCKED must be declared. A plain name such as Label is its own PropertyOf and
                // drops out whole.
                foreach (string state in name.Split('.').Where(part => part != PropertyOf(name) && !OwnStates.Contains(part) && !declared.ContainsKey(part)))
                    Refuse(place, $"{view} declares no state \"{state}\"");
            }
        }
    }

    /// <summary>States that the code sets together must lie in groups of their own: one state of each group is active.</summary>
    private void CheckExpectedStates(string view, LayoutNode top, Dictionary<string, int> declared)
    {
        // Maps each group that the code expects to the number of the declared set in which its
        // first state was found; the states after it must have the same number.
        var groups = new Dictionary<string, int>();
        foreach (ViewTables.StateRow expected in tables.States(view))
        {
            if (!declared.TryGetValue(expected.Name, out int group)) Refuse(top.Place, $"{view} needs the state \"{expected.Name}\"");
            else if (expected.Group.Length == 0) continue;
            else if (groups.TryAdd(expected.Group, group)) continue;
            else if (groups[expected.Group] != group) Refuse(top.Place, $"the states of \"{expected.Group}\" must lie in one group, \"{expected.Name}\" does not");
        }
        // Two expected groups in one set would switch each other off, because only one state of a
        // set is active.
        foreach (var shared in groups.GroupBy(g => g.Value).Where(g => g.Count() > 1))
            Refuse(top.Place, $"the states of {string.Join(" and ", shared.Select(g => $"\"{g.Key}\""))} need groups of their own");
    }

    /// <summary>
    /// A group of n states takes the bits that the numbers 0 to n - 1 need, at least one; the loose
    /// states together form one more group. Sets of 3 and 5 with 2 loose states take 2 + 3 + 1 = 6
    /// bits. Empty groups take none.
    /// </summary>
    private void CheckStateBits(LayoutNode top)
    {
        if (top.Child("states") is not { } states) return;
        int[] sizes = [.. states.Children.Where(c => c.Name == "set").Select(c => c.Children.Count), states.Children.Count(c => c.Name == "state")];
        int bits = sizes.Where(size => size > 0).Sum(size => Math.Max(1, BitOperations.Log2((uint)(size - 1)) + 1));
        if (bits > MostStateBits) Refuse(states.Place, $"the groups of states take {bits} bits, there are {MostStateBits}");
    }

    /// <summary>
    /// Gives each state the number of its group: 0 for "default" and for loose states, then 1, 2
    /// and so on for the sets in their order. A name declared twice keeps the later number.
    /// </summary>
    private static Dictionary<string, int> DeclaredStates(LayoutNode top)
    {
        var declared = new Dictionary<string, int> { ["default"] = 0 };
        if (top.Child("states") is not { } states) return declared;
        int set = 0;
        foreach (LayoutNode child in states.Children)
        {
            if (child.Name == "state") declared[child.Text ?? ""] = 0;
            if (child.Name != "set") continue;
            set++;
            foreach (LayoutNode state in child.Children) declared[state.Text ?? ""] = set;
        }
        return declared;
    }

    private static bool IsPlain(string type) => type is "Float" or "Int" or "Bool" or "String";

    /// <summary>The property in a name such as LOCKED.text: the first part that begins small and is no state of the control itself.</summary>
    private static string PropertyOf(string name) =>
        name.Split('.').FirstOrDefault(part => part.Length > 0 && !char.IsUpper(part[0]) && !OwnStates.Contains(part)) ?? name;

    /// <summary>
    /// Yields what stands between "${" and the next "}", in order: "${one} and ${two}" gives "one"
    /// and "two". A code that is never closed yields nothing.
    /// </summary>
    public static IEnumerable<string> CodesIn(string value)
    {
        for (int start = value.IndexOf("${", StringComparison.Ordinal); start >= 0; start = value.IndexOf("${", start + 2, StringComparison.Ordinal))
        {
            int end = value.IndexOf('}', start);
            if (end > 0) yield return value[(start + 2)..end];
        }
    }

    /// <summary>
    /// For mistakes of the layout itself; missing texts and pictures go to the list directly, under
    /// kinds of their own.
    /// </summary>
    private void Refuse(SourceLine place, string message) => errors.Add(place.File, place.Line, "layout", message);
}
