/*
 * Builds descriptors from UINode trees by recursion: Model2Descriptor calls Describe, which merges
 * styles into the node, then adds animations, attributes and children, and comes back to
 * Model2Descriptor for nested nodes. Values without states go straight into the descriptor; those
 * with states go into maps held by the shared ParsingContext, together with localized texts. The
 * caller therefore sets the declared states on the context before reading and calls its Complete
 * afterwards. The static methods also serve on their own, for style files, state sets and
 * primitive values.
 */
using System.Globalization;

namespace Ostrel.UI;

/// <summary>Turns the nodes of one layout into descriptions, with every value converted to the type of its property.</summary>
public sealed class UISerializer(UIPackage package, UIDataProvider? texts, UIResourceFactory resources, DescriptorFactory descriptors, ParsingContext context)
{
    private const char StateSeparator = '.';
    private const string StateNode = "state";
    private const string StateSetNode = "set";

    /// <summary>The styles of one file; null for a file that holds none.</summary>
    public static StyleNode? ParseStyles(string text, string suffix)
    {
        // An empty text form yields a null root too, so null covers both an empty file and an
        // unknown suffix.
        var root = suffix switch
        {
            UIPackage.TextSuffix => ParseUINode.FromGUIText(text),
            UIPackage.XmlSuffix => ParseUINode.FromXML(XmlUtils.Parse(text)),
            _ => null,
        };
        return root is null ? null : new StyleNode(root);
    }

    /// <summary>The base states first, then one group for each "set".</summary>
    public static List<List<string>> ParseStateSets(UINode node)
    {
        // Children "state LOCKED" and "state OPEN" give the base group default, LOCKED, OPEN. A
        // layout may name "default" itself, but then only in first place.
        var groups = new List<List<string>> { Texts(node.Children.Where(static child => child.Name == StateNode)) };
        if (!groups[0].Contains(ParsingContext.DefaultState))
            groups[0].Insert(0, ParsingContext.DefaultState);
        if (groups[0][0] != ParsingContext.DefaultState)
            throw new UIError("Default state must be first.") { Line = node.Line };
        // Here the children's names are not checked: whatever stands inside a "set" counts as a
        // state, by its text.
        groups.AddRange(node.Children.Where(static child => child.Name == StateSetNode).Select(static set => Texts(set.Children)));
        return groups;

        static List<string> Texts(IEnumerable<UINode> states) => [.. states.Select(static state => state.Text ?? "")];
    }

    /// <summary>What is added to the key of a text that belongs to states: "_LOCKED|OPEN|".</summary>
    public static string GetStateSuffix(IEnumerable<string?> states)
    {
        var suffix = string.Concat(states.Where(static state => state is not null).Select(static state => state + "|"));
        return suffix.Length == 0 ? "" : "_" + suffix;
    }

    /// <summary>
    /// The names are compared exactly, case included, and null is no primitive.
    /// </summary>
    public static bool IsPrimitive(string? typeName) =>
        typeName is "Bool" or "Boolean" or "Int" or "int" or "UInt" or "uint" or "Float" or "Number" or "String";

    /// <summary>
    /// Only the exact text "true" makes a Bool true; null and "True" give false. String is handled
    /// by the last case, which returns the value as it is.
    /// </summary>
    public static object? ParsePrimitive(string typeName, string? value) => typeName switch
    {
        "Int" or "int" => ParseInt(value),
        "UInt" or "uint" => ParseUInt(value),
        "Float" or "Number" => LeadingNumber.ParseFloat(value),
        "Bool" or "Boolean" => value == "true",
        _ => value,
    };

    /// <summary>
    /// Fills in the line only where the error has none, so the innermost node that knows its line
    /// wins and outer calls let the error pass unchanged.
    /// </summary>
    public BaseDescriptor Model2Descriptor(UINode node)
    {
        try
        {
            return Describe(node);
        }
        catch (UIError error) when (error.Line == 0)
        {
            throw new UIError(error.Message, error.Id, error) { Line = node.Line };
        }
    }

    /// <summary>Parts "LOCKED.mouseOver.text" into the states and the property, wherever the property stands.</summary>
    private static (List<string> States, string Property) SplitStates(string name)
    {
        // The search leaves out the last part, which is the fallback. "text.LOCKED" finds "text"
        // at once, as it begins in lower case and is no internal state; a name without a dot has
        // nothing to search and becomes the property, with no states.
        var parts = name.Split(StateSeparator).ToList();
        var place = parts.FindIndex(0, parts.Count - 1, static part =>
            part.Length > 0 && char.ToLower(part[0], CultureInfo.InvariantCulture) == part[0] && !ControlStates.IsInternalState(part));
        if (place < 0)
            place = parts.Count - 1;
        var property = parts[place];
        parts.RemoveAt(place);
        return (parts, property);
    }

    private static bool IsDataProvided(string value) =>
        value.StartsWith('$') || value.Contains(LocalizationUtil.Placeholder, StringComparison.Ordinal);

    private static object? ParseInt(string? value)
    {
        if (value is null || !value.Contains('x', StringComparison.Ordinal))
            return LeadingNumber.ParseInt(value);
        // Ten characters lose the two digits after "0x": "0xFF112233" is read as "0x112233". With
        // an 'x' in it, any length but 8 and 10 is an error, so "0xFF" fails.
        return value.Length switch
        {
            8 => LeadingNumber.ParseInt(value),
            10 => LeadingNumber.ParseInt(string.Concat("0x", value.AsSpan(4))),
            _ => throw new UIError("Unknown int format: " + value),
        };
    }

    /// <summary>
    /// Unlike ParseInt, this refuses a long value with an 'x' instead of shortening it; "0x112233",
    /// with 8 characters, still passes.
    /// </summary>
    private static object? ParseUInt(string? value) =>
        value is not null && value.Length > 8 && value.Contains('x', StringComparison.Ordinal)
            ? throw new UIError("Unsupported UInt value: " + value)
            : LeadingNumber.ParseInt(value);

    private BaseDescriptor Describe(UINode node)
    {
        var descriptor = descriptors.NewDescriptor(node.TypeName);
        descriptor.Line = node.Line;
        descriptor.SetId(node.Id);
        // Styles must be merged before the loops below, which read the node's lists. Apply only
        // adds what is missing, so the node beats its styles and an earlier style beats a later
        // one: with "a,b", a colour set in both comes from a. Names are not trimmed, so a space
        // after the comma becomes part of the name.
        foreach (var style in node.Style?.Split(',') ?? [])
        {
            if (package.GetStyle(style) is { } known)
                node.Apply(known);
        }
        AddAnimations(descriptor, node);
        foreach (var attribute in node.Attributes)
            ParseAttribute(descriptor, node, attribute);
        foreach (var child in node.Children)
            ParseChild(descriptor, node, child);
        return descriptor;
    }

    /// <summary>Animations of a control stand for the record that plays them on it.</summary>
    private void AddAnimations(BaseDescriptor descriptor, UINode node)
    {
        if (!node.HasAnimations)
            return;
        // Without a "tweenData" property the descriptor is taken to be the record itself and
        // receives the animations directly.
        var player = descriptor;
        if (descriptor.FindProperty("tweenData") is not null)
        {
            player = descriptors.NewDescriptor("TweenData");
            descriptor.SetValue("tweenData", new DescribedValue(player, PropertyValueType.Descriptor));
        }
        Add("animationStart", node.AnimationStart);
        Add("animationDown", node.AnimationDown);
        Add("animationUp", node.AnimationUp);
        Add("animationOver", node.AnimationOver);
        Add("animationOut", node.AnimationOut);
        if (node.AnimateParent > 0)
            player.SetValue("animateParent", new DescribedValue(node.AnimateParent, PropertyValueType.Primitive));

        void Add(string property, string? id)
        {
            // The animation is looked up now, while reading, so the descriptor holds the result
            // and not the id.
            if (id is not null)
                player.SetValue(property, new DescribedValue(package.GetAnimation(id), PropertyValueType.Primitive));
        }
    }

    private void ParseChild(BaseDescriptor descriptor, UINode parent, UINode child)
    {
        // A dot after the first character marks states. "LOCKED.text" with a text is treated like
        // an attribute line; without one, the child is described as an object, whose type falls
        // back to the dotted name unless it has a "class".
        if (child.Name.IndexOf(StateSeparator) > 0)
        {
            if (child.Text is { } text)
                ParseAttribute(descriptor, parent, new UIAttribute(child.Name, text, child.Line));
            else
                AddStateValue(descriptor, parent, child.Name, new DescribedValue(Model2Descriptor(child), PropertyValueType.Descriptor));
        }
        else if (parent.TypeName == ArrayDescriptor.ClassName || package.HasProperty(parent.TypeName, child.Name))
        {
            // The type comes from the child's "class" or name, and its text is parsed directly,
            // without the '$', '"', '@' and '#' rules of Convert.
            descriptor.SetValue(child.Name, IsPrimitive(child.TypeName)
                ? new DescribedValue(ParsePrimitive(child.TypeName, child.Text), PropertyValueType.Primitive)
                : new DescribedValue(Model2Descriptor(child), PropertyValueType.Descriptor));
        }
        else
        {
            descriptor.AddChild(Model2Descriptor(child));
        }
    }

    /// <summary>
    /// Goes through the same FindProperty check as attributes, then into the context's map, which
    /// Complete later fills with defaults and compiles.
    /// </summary>
    private void AddStateValue(BaseDescriptor descriptor, UINode node, string name, DescribedValue value)
    {
        var (states, property) = SplitStates(name);
        context.GetStates(descriptor, FindProperty(descriptor, node, property, value.Value)).Add(states, value);
    }

    private void ParseAttribute(BaseDescriptor descriptor, UINode node, UIAttribute attribute)
    {
        try
        {
            var (states, name) = SplitStates(attribute.Name);
            var property = FindProperty(descriptor, node, name, attribute.Value);
            // Convert needs the states as well, because a localized text is stored under a key
            // that includes them.
            var value = Convert(descriptor, property, attribute.Value, states);
            if (states.Count == 0)
                descriptor.SetValue(name, value);
            else
                context.GetStates(descriptor, property).Add(states, value);
        }
        catch (UIError error) when (error.Line == 0)
        {
            throw new UIError(error.Message, error.Id, error) { Line = attribute.Line };
        }
    }

    /// <summary>The package's map says what a layout may set; the program's own table has the last word.</summary>
    private UIProperty FindProperty(BaseDescriptor descriptor, UINode node, string name, object? value) =>
        package.GetPropertyType(node.TypeName, name) is not null && descriptor.FindProperty(name) is { } property
            ? property
            : throw new UIError($"Attribute not in property map: class {node.TypeName}; property {name}; value {value}; type null");

    private DescribedValue Convert(BaseDescriptor descriptor, UIProperty property, string value, List<string> states)
    {
        if (IsPrimitive(property.TypeName))
        {
            // Tested before the quote, so a leading quote protects a dollar sign: "$5 written
            // after one quote becomes plain $5, unless the value contains the localization
            // placeholder. Only that first quote is removed.
            if (IsDataProvided(value))
            {
                value = GetLocalizedString(value);
                context.Localization[LocalizationKey(descriptor, property) + StateSuffix(states)] = value;
            }
            else if (value.StartsWith('"'))
            {
                value = value[1..];
            }
            return new DescribedValue(ParsePrimitive(property.TypeName, value), PropertyValueType.Primitive);
        }
        if (value.StartsWith('@'))
        {
            // Shared resources are fetched here as finished objects; others are only described,
            // and the object is made when the descriptor is instantiated.
            return UIResourceFactory.IsShared(value)
                ? new DescribedValue(resources.GetResource(value), PropertyValueType.Primitive)
                : new DescribedValue(resources.GetResourceDescriptor(value), PropertyValueType.Descriptor);
        }
        // Just the name after '#' is kept, to be resolved once the objects exist.
        if (value.StartsWith('#'))
            return new DescribedValue(value[1..], PropertyValueType.Reference);
        throw new UIError("Complex value not understood: " + value);
    }

    private static string LocalizationKey(BaseDescriptor descriptor, UIProperty property) =>
        View.LocalizationKey(descriptor.ModelId, property.Name);

    /// <summary>
    /// Takes at most one state from each declared group, in group order and not in the order
    /// written: with groups default, LOCKED and OPEN, SHUT, the name "OPEN.LOCKED.text" gives
    /// "_LOCKED|OPEN|". A group without a match yields null, which GetStateSuffix drops.
    /// </summary>
    private string StateSuffix(List<string> states) =>
        GetStateSuffix(context.ParsedStates.Select(group => states.Find(group.Contains)));

    /// <summary>The provider's text for "${KEY}"; any other value as it stands.</summary>
    private string GetLocalizedString(string value)
    {
        var start = value.IndexOf("${", StringComparison.Ordinal);
        var end = start < 0 ? -1 : value.IndexOf('}', start);
        // Without a complete "${...}" the value is returned unchanged; a missing provider or a
        // null answer gives an empty text.
        return end < 0 ? value : texts?.GetValue(value[(start + 2)..end]) ?? "";
    }
}
