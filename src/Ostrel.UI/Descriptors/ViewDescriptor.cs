namespace Ostrel.UI;

/// <summary>A whole layout, read once and kept: every call makes a new view from it.</summary>
public sealed class ViewDescriptor(UIFactory factory, ParsingContext context)
{
    public BaseDescriptor? Root { get; private set; }

    /// <summary>The entries of the layout's "config", such as "autoResize".</summary>
    public Dictionary<string, string?>? Config { get; private set; }

    public void SetConfig(UINode node) =>
        Config = node.Children.ToDictionary(static child => child.Name, static child => child.Text);

    public void SetRoot(BaseDescriptor root)
    {
        if (Root is not null)
            throw new UIError("Multiple children in root.");
        Root = root;
    }

    public View Instantiate()
    {
        if (Root is null)
            throw new UIError("No root control.");
        var making = new InstantiateContext(factory);
        var root = (IBaseControl)Root.Instantiate(making);
        making.MapReferences();
        var machine = new UIStateMachine(context.ViewStateGroups);
        making.MapStates(machine, context.ControlStateGroups);
        return new View(root, making.Components, machine, context)
        {
            Config = Config is null ? null : new Dictionary<string, string?>(Config),
        };
    }
}
