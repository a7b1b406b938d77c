namespace Ostrel.UI;

/// <summary>One element of a layout, style or description file.</summary>
public sealed class UINode
{
    public string Name { get; init; } = "";

    /// <summary>What follows the name on its line; null when there is nothing, not even a space.</summary>
    public string? Text { get; init; }

    /// <summary>The line of the file, 0 when the node was made in code.</summary>
    public int Line { get; init; }

    public string? Id { get; set; }

    public string? Style { get; set; }

    public string? ClassName { get; set; }

    public string? AnimationStart { get; set; }

    public string? AnimationDown { get; set; }

    public string? AnimationUp { get; set; }

    public string? AnimationOver { get; set; }

    public string? AnimationOut { get; set; }

    public int AnimateParent { get; set; }

    public string? RecursiveOnChildren { get; set; }

    public List<UIAttribute> Attributes { get; init; } = [];

    public List<UINode> Children { get; init; } = [];

    /// <summary>The name of the class to make: an own "class" beats the node's name.</summary>
    public string TypeName => ClassName ?? Name;

    public bool HasAnimations =>
        (AnimationStart ?? AnimationDown ?? AnimationUp ?? AnimationOver ?? AnimationOut) is not null;

    /// <summary>Takes from the style what this node does not say itself. The style stays as it is.</summary>
    public void Apply(UINode style)
    {
        foreach (var attribute in style.Attributes)
        {
            if (!Attributes.Exists(own => own.Name == attribute.Name))
                Attributes.Add(attribute);
        }
        foreach (var child in style.Children)
        {
            if (Children.Find(own => own.Name == child.Name) is { } own)
                own.Apply(child);
            else
                Children.Add(child.Clone());
        }
    }

    public UINode Clone() => new()
    {
        Name = Name,
        Text = Text,
        Line = Line,
        Id = Id,
        Style = Style,
        ClassName = ClassName,
        AnimationStart = AnimationStart,
        AnimationDown = AnimationDown,
        AnimationUp = AnimationUp,
        AnimationOver = AnimationOver,
        AnimationOut = AnimationOut,
        AnimateParent = AnimateParent,
        RecursiveOnChildren = RecursiveOnChildren,
        Attributes = [.. Attributes],
        Children = [.. Children.Select(static child => child.Clone())],
    };
}
