namespace Ostrel.Tests;

/// <summary>A control, with the view that knows it by an id.</summary>
/// <param name="Depth">How many embedded views and rows lie between it and where the search began.</param>
public sealed record Found(IBaseControl Control, IView? View, int Depth = 0)
{
    public string? Id => View?.ComponentsMap?.FirstOrDefault(known => known.Value == Control).Key;

    public bool IsShown => ControlTree.IsShown(Control);

    public static Found RootOf(Ostrel.UI.View view) => new(view.Root, view);

    public bool HasId(string id) => View?.ComponentsMap?.GetValueOrDefault(id) == Control;
}
