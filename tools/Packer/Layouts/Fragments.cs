namespace Ostrel.Packer;

/// <summary>
/// Pieces that many views share. A line "insert NAME" takes the controls of the piece in its place; its attributes
/// change the piece: "width 600" its outermost control, "lblTitle.text Port" the control of that id.
/// </summary>
public sealed class Fragments(IReadOnlyDictionary<string, LayoutNode> pieces, ErrorList errors)
{
    private const int DeepestNesting = 8;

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
                errors.Add(child.Place.File, child.Place.Line, "layout", $"there is no shared piece \"{child.Text}\", or it holds itself");
                i--;
                continue;
            }
            LayoutNode copy = piece.Copy();
            InsertInto(copy, depth + 1);
            foreach (LayoutAttribute change in child.Attributes) Apply(change, copy);
            node.Children.InsertRange(i, copy.Children);
            i += copy.Children.Count - 1;
        }
    }

    private void Apply(LayoutAttribute change, LayoutNode piece)
    {
        string[] parts = change.Name.Split('.', 2);
        LayoutNode? target = parts.Length > 1 ? piece.WithDescendants().FirstOrDefault(n => n.Ids.Contains(parts[0])) : null;
        if (target is not null) target.Set(change with { Name = parts[1] });
        else if (piece.Children.Count == 1) piece.Children[0].Set(change);
        else errors.Add(change.Place.File, change.Place.Line, "layout", $"the shared piece has no control \"{parts[0]}\"");
    }
}
