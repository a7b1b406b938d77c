/*
 * Turns indented text into a tree of LayoutNode, one line at a time. Read keeps the path of open
 * nodes, from the top one to the latest, and hands each line by its indentation to ReadNode or
 * ReadAttribute. A broken rule goes to the error list and reading carries on, so a caller can get
 * a partial tree together with errors.
 */
namespace Ostrel.Packer;

/// <summary>Reads layout and style texts, and says in which line one breaks the rules of indentation.</summary>
public sealed class LayoutReader(ErrorList errors)
{
    public LayoutNode? Read(SourceFile file)
    {
        var open = new List<LayoutNode>();
        string[] lines = File.ReadAllText(file.Path).Split('\n');
        if (lines is [""]) Refuse(file, 1, "the file is empty");
        // Text that ends with a line break leaves an empty last piece, which the loop skips;
        // without the break the last line is reported and not read.
        if (lines[^1].Length > 0) Refuse(file, lines.Length, "the last line must end with a line break");
        for (int i = 0; i < lines.Length - 1; i++)
        {
            string line = lines[i], content = line.TrimStart(' ');
            int indent = line.Length - content.Length, depth = indent / 2;
            var place = new SourceLine(file.Name, i + 1);
            if (content.Length == 0) Refuse(file, i + 1, "empty lines are not allowed");
            else if (line.AsSpan().IndexOfAny('\t', '\r') >= 0) Refuse(file, i + 1, "tabs and carriage returns are not allowed");
            else if (indent % 2 == 1) ReadAttribute(open, depth, content, place);
            else if (depth > open.Count) Refuse(file, i + 1, "indented deeper than a child of the node above");
            else if (depth == 0 && open.Count > 0) Refuse(file, i + 1, "a second top node");
            else ReadNode(open, depth, content, place);
        }
        return open.Count > 0 ? open[0] : null;
    }

    private static void ReadNode(List<LayoutNode> open, int depth, string content, SourceLine place)
    {
        string[] parts = content.Split(' ', 2);
        var node = new LayoutNode(parts[0], parts.Length > 1 ? parts[1] : null, place);
        if (depth > 0) open[depth - 1].Children.Add(node);
        // With A, B and C open, a node at depth 1 becomes a child of A, and B and C are closed.
        open.RemoveRange(depth, open.Count - depth);
        open.Add(node);
    }

    private void ReadAttribute(List<LayoutNode> open, int depth, string content, SourceLine place)
    {
        string[] parts = content.Split(' ', 2);
        // Reading a child makes the list longer, so an attribute that comes after a child no
        // longer fits here.
        if (depth != open.Count - 1) errors.Add(place.File, place.Line, "layout", "an attribute stands one space deeper than its node, before the node's children");
        else if (parts.Length < 2) errors.Add(place.File, place.Line, "layout", $"\"{content}\" has no value");
        else open[depth].Attributes.Add(new LayoutAttribute(parts[0], parts[1], place));
    }

    private void Refuse(SourceFile file, int line, string message) => errors.Add(file.Name, line, "layout", message);
}
