/*
 * Converts between UINode trees and two notations, the indented text and XML. FromGUIText goes
 * line by line and hands each line to ReadNode or ReadAttribute, which share a list whose entry at
 * index d is the latest node read at depth d; through it a line finds its parent or owner. FromXML
 * recurses over the elements instead. Both send attributes through SetAttribute, so the same names
 * reach the same UINode properties, and ToGUIText writes them back under those names.
 */
using System.Text;
using System.Xml.Linq;

namespace Ostrel.UI;

/// <summary>
/// Reads and writes the indented form of layouts: an even number of leading spaces begins a node, an odd number an
/// attribute of the node above it.
/// </summary>
public static class ParseUINode
{
    private const char Indent = ' ';
    private const char LineEnd = '\n';

    /// <summary>The top node, or null for an empty text.</summary>
    public static UINode? FromGUIText(string text)
    {
        var latest = new List<UINode>();
        var lines = text.Split(LineEnd);
        // Every line ends with a line break, so the last piece is empty.
        var count = lines[^1].Length == 0 ? lines.Length - 1 : lines.Length;
        for (var i = 0; i < count; i++)
        {
            // Only spaces are trimmed, so a tab used for indentation stays in front and is refused
            // below, as is a blank line in the middle of the text.
            var content = lines[i].TrimStart(Indent);
            var spaces = lines[i].Length - content.Length;
            if (content.Length == 0 || content[0] == '\t')
                throw Malformed("expected a name", i + 1);
            // Halving rounds down, so 4 spaces mean a node at depth 2 and 5 spaces an attribute of
            // the node at depth 2.
            if (spaces % 2 == 1)
                ReadAttribute(latest, spaces / 2, content, i + 1);
            else
                ReadNode(latest, spaces / 2, content, i + 1);
        }
        return latest.Count > 0 ? latest[0] : null;
    }

    public static UINode FromXML(XElement element)
    {
        // An element without text gets null rather than "", and its Line stays 0 because no line
        // number is passed on.
        var text = XmlUtils.GetText(element);
        var node = new UINode { Name = element.Name.LocalName, Text = string.IsNullOrEmpty(text) ? null : text };
        foreach (var attribute in element.Attributes())
            SetAttribute(node, attribute.Name.LocalName, attribute.Value, 0);
        foreach (var child in element.Elements())
            node.Children.Add(FromXML(child));
        return node;
    }

    public static string ToGUIText(UINode root)
    {
        var text = new StringBuilder();
        Write(text, root, 0);
        return text.ToString();
    }

    /// <summary>A view finds its controls by id, so no id may stand twice in one layout.</summary>
    public static void CheckUINodeIdDuplicates(string name, UINode root)
    {
        // All ids are counted before anything is thrown, so the message can give the full number
        // of uses.
        var counts = new Dictionary<string, int>();
        CountIds(root, counts);
        foreach (var (id, count) in counts)
        {
            if (count > 1)
                throw new UIError($"Descriptor: \"{name}\" contain ID: \"{id}\" {UIText.Of(count)} times!");
        }
    }

    private static void ReadNode(List<UINode> latest, int depth, string content, int line)
    {
        // A node at depth d hangs on latest[d - 1], so it may go one level deeper than the list
        // reaches but no further; the first line must therefore have depth 0.
        if (depth > latest.Count)
            throw Malformed("indented too far", line);
        // Only the first space separates: "label Hello world" gives the name "label" and the text
        // "Hello world", while "label " gives an empty text, not null.
        var space = content.IndexOf(Indent);
        var node = new UINode
        {
            Name = space < 0 ? content : content[..space],
            Text = space < 0 ? null : content[(space + 1)..],
            Line = line,
        };
        if (depth > 0)
            latest[depth - 1].Children.Add(node);
        if (depth == latest.Count)
            latest.Add(node);
        else
            latest[depth] = node;
    }

    private static void ReadAttribute(List<UINode> latest, int depth, string content, int line)
    {
        // Stricter by one than the check for nodes, because an attribute needs latest[depth]
        // itself and not the entry before it.
        if (depth >= latest.Count)
            throw Malformed("an attribute without a node above it", line);
        var space = content.IndexOf(Indent);
        if (space < 0)
            throw Malformed("an attribute without a value", line);
        SetAttribute(latest[depth], content[..space], content[(space + 1)..], line);
    }

    private static UIError Malformed(string reason, int line) => new($"Malformed layout: {reason}.") { Line = line };

    private static void SetAttribute(UINode node, string name, string value, int line)
    {
        // The names listed here have their own property, where a repeated line overwrites the
        // earlier one. Everything else is appended to Attributes, and of the two only Attributes
        // is merged by UINode.Apply, so a name moved out of the default case is no longer taken
        // over from styles.
        switch (name)
        {
            case "id":
                node.Id = value;
                break;
            case "class":
                node.ClassName = value;
                break;
            case "style":
                node.Style = value;
                break;
            case "animationStart":
                node.AnimationStart = value;
                break;
            case "animationDown":
                node.AnimationDown = value;
                break;
            case "animationUp":
                node.AnimationUp = value;
                break;
            case "animationOver":
                node.AnimationOver = value;
                break;
            case "animationOut":
                node.AnimationOut = value;
                break;
            case "animateParent":
                // A value without a number becomes 0, which Write leaves out and UISerializer
                // ignores.
                node.AnimateParent = LeadingNumber.ParseInt(value) ?? 0;
                break;
            case "recursiveOnChildren":
                node.RecursiveOnChildren = value;
                break;
            default:
                node.Attributes.Add(new UIAttribute(name, value, line));
                break;
        }
    }

    private static void Write(StringBuilder text, UINode node, int depth)
    {
        text.Append(Indent, depth * 2).Append(node.Name);
        if (node.Text is not null)
            text.Append(Indent).Append(node.Text);
        text.Append(LineEnd);
        WriteSpecial("id", node.Id);
        WriteSpecial("class", node.ClassName);
        WriteSpecial("style", node.Style);
        WriteSpecial("animationStart", node.AnimationStart);
        WriteSpecial("animationOver", node.AnimationOver);
        WriteSpecial("animationOut", node.AnimationOut);
        WriteSpecial("animationDown", node.AnimationDown);
        WriteSpecial("animationUp", node.AnimationUp);
        WriteSpecial("animateParent", node.AnimateParent > 0 ? UIText.Of(node.AnimateParent) : null);
        WriteSpecial("recursiveOnChildren", node.RecursiveOnChildren);
        foreach (var attribute in node.Attributes)
            WriteAttribute(attribute.Name, attribute.Value);
        foreach (var child in node.Children)
            Write(text, child, depth + 1);

        // Leaves out null and empty values, so an id of "" does not come back when the text is
        // read again.
        void WriteSpecial(string name, string? value)
        {
            if (!string.IsNullOrEmpty(value))
                WriteAttribute(name, value);
        }

        // The odd number of spaces marks an attribute: depth 2 gives 5 spaces, which FromGUIText
        // halves to 2 again.
        void WriteAttribute(string name, string value) =>
            text.Append(Indent, (depth * 2) + 1).Append(name).Append(Indent).Append(value).Append(LineEnd);
    }

    private static void CountIds(UINode node, Dictionary<string, int> counts)
    {
        if (node.Id is { } id)
            counts[id] = counts.GetValueOrDefault(id) + 1;
        foreach (var child in node.Children)
            CountIds(child, counts);
    }
}
