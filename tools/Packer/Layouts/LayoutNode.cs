using System.Text;

namespace Ostrel.Packer;

/// <summary>One node of a layout text: a control, or an object that is the value of a control's property.</summary>
public sealed class LayoutNode(string name, string? text, SourceLine place)
{
    public string Name { get; } = name;
    public string? Text { get; } = text;
    public SourceLine Place { get; } = place;
    public List<LayoutAttribute> Attributes { get; } = [];
    public List<LayoutNode> Children { get; } = [];

    /// <summary>The class that the game makes: the name, unless the node says another one.</summary>
    public string ClassName => this["class"] ?? Name;

    public IEnumerable<string> Ids => this["id"]?.Split(',') ?? [];

    public string? this[string attribute] => Attributes.Find(a => a.Name == attribute)?.Value;

    public LayoutNode? Child(string name) => Children.Find(c => c.Name == name);

    public IEnumerable<LayoutNode> WithDescendants() => Children.SelectMany(c => c.WithDescendants()).Prepend(this);

    public LayoutNode Set(string attribute, object value)
    {
        Set(new LayoutAttribute(attribute, FormattableString.Invariant($"{value}"), Place));
        return this;
    }

    public void Set(LayoutAttribute attribute)
    {
        Attributes.RemoveAll(a => a.Name == attribute.Name);
        Attributes.Add(attribute);
    }

    public LayoutNode Add(string name, string? text = null)
    {
        var child = new LayoutNode(name, text, Place);
        Children.Add(child);
        return child;
    }

    public LayoutNode Copy()
    {
        var copy = new LayoutNode(Name, Text, Place);
        copy.Attributes.AddRange(Attributes);
        copy.Children.AddRange(Children.Select(c => c.Copy()));
        return copy;
    }

    /// <summary>The text that the game reads: nodes on even, attributes on odd indentation.</summary>
    public string ToText()
    {
        var text = new StringBuilder();
        Write(text, 0);
        return text.ToString();
    }

    private void Write(StringBuilder text, int depth)
    {
        text.Append(' ', depth * 2).Append(Name);
        if (Text is not null) text.Append(' ').Append(Text);
        text.Append('\n');
        foreach (LayoutAttribute attribute in Attributes)
            text.Append(' ', depth * 2 + 1).Append(attribute.Name).Append(' ').Append(attribute.Value).Append('\n');
        foreach (LayoutNode child in Children) child.Write(text, depth + 1);
    }
}
