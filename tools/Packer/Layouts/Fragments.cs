namespace Ostrel.Packer;

/// <summary>
/// Pieces that many views share. A line "insert NAME" takes the controls of the piece in its place; its attributes
/// change the piece: "width 600" its outermost control, "lblTitle.text Port" the control of that id. Its children go
/// into the outermost control. Ids that begin with "$" exist only for such changes: a piece may be there many times.
/// </summary>
public sealed class Fragments(IReadOnlyDictionary<string, LayoutNode> pieces, ErrorList errors)
{
    public const string Folder = "ui/shared/fragment/";

    private const int DeepestNesting = 8;
    private const char Handle = '$';

    public void InsertInto(LayoutNode node, int depth = 0)
    {
        for (int i = 0; i < node.Children.Count; i++)
        {
            LayoutNode child = node.Children[i];
            if (child.Name != "insert")
            {
                InsertInto(child, depth);
                continue;
            }
            node.Children.RemoveAt(i);
            if (pieces.GetValueOrDefault(child.Text ?? "") is not { } piece || depth == DeepestNesting)
            {
                Refuse(child.Place, $"there is no shared piece \"{child.Text}\", or it holds itself");
                i--;
                continue;
            }
            LayoutNode copy = piece.Copy();
            InsertInto(copy, depth + 1);
            // A change may give a control another id; the changes after it still know it by the first one.
            Dictionary<string, LayoutNode> parts = copy.WithDescendants().Where(n => n["id"] is not null).DistinctBy(n => n["id"]).ToDictionary(n => n["id"]!);
            foreach (LayoutAttribute change in child.Attributes) Apply(change, copy, parts);
            foreach (var (_, part) in parts.Where(p => p.Key.StartsWith(Handle) && p.Value["id"] == p.Key)) part.Attributes.RemoveAll(a => a.Name == "id");
            InsertInto(child, depth);
            if (copy.Children.Count == 1) copy.Children[0].Children.AddRange(child.Children);
            else if (child.Children.Count > 0) Refuse(child.Place, "only a piece with one outermost control takes children");
            node.Children.InsertRange(i, copy.Children);
            i += copy.Children.Count - 1;
        }
    }

    private void Apply(LayoutAttribute change, LayoutNode piece, Dictionary<string, LayoutNode> parts)
    {
        string[] name = change.Name.Split('.', 2);
        if (name.Length > 1 && parts.TryGetValue(name[0], out LayoutNode? part)) part.Set(change with { Name = name[1] });
        else if (piece.Children.Count == 1 && !name[0].StartsWith(Handle)) piece.Children[0].Set(change);
        else Refuse(change.Place, $"the shared piece has no control \"{name[0]}\"");
    }

    private void Refuse(SourceLine place, string message) => errors.Add(place.File, place.Line, "layout", message);
}
