namespace Ostrel.UI;

/// <summary>One style file: for which values of the package's variables it is meant, and its styles by id.</summary>
public sealed class StyleNode
{
    public StyleNode(UINode root)
    {
        foreach (var condition in root.Attributes)
            Config[condition.Name] = condition.Value.Split(',');
        foreach (var style in root.Children)
        {
            if (style.Id is { } id)
                Styles[id] = style;
        }
    }

    public Dictionary<string, string[]> Config { get; } = [];

    public Dictionary<string, UINode> Styles { get; } = [];
}
