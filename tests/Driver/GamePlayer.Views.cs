using Ostrel.Game.PreGame;

namespace Ostrel.Tests;

/// <content>What is on the screen.</content>
public sealed partial class GamePlayer
{
    /// <summary>The views of the game, the topmost first.</summary>
    public IEnumerable<ShownView> Views => ShownViews.Reverse().OrderByDescending(static shown => shown.Layer.LayerType.Id);

    /// <summary>Null while there is no window manager.</summary>
    internal static UIService? UI => GameContext.Exists && GameContext.UI is { IsDisposing: false } ui ? ui : null;

    protected override GamePlayer Player => this;

    protected override IEnumerable<Found> Roots
    {
        get
        {
            foreach (var page in OuterUI.Pages.Reverse())
                yield return Found.RootOf(page.View!);
            if (UI is not null && GameContext.UIFramework.TooltipLayer is { } tooltips)
                yield return new Found(tooltips, null);
            foreach (var shown in Views)
                yield return Found.RootOf(shown.View);
        }
    }

    private static IReadOnlyList<ShownView> ShownViews => UI?.Views ?? [];

    /// <summary>The topmost modal view.</summary>
    internal ShownView? TopWindow => Views.FirstOrDefault(static shown => shown.Layer.IsModal);

    private static ShownView? NewestView => ShownViews is [.., var newest] ? newest : null;

    /// <summary>Whether a view of this kind is open.</summary>
    public bool Sees(UIView view) => Views.Any(shown => shown.Id.ModelName == view.ModelName);

    /// <summary>The topmost view of this kind, or the one that belongs to that building, ship or place.</summary>
    public ViewOnScreen In(UIView view, object? target = null) => new(this, view, target);

    /// <summary>What a code says in the story's language, so that a story holds in all of them.</summary>
    public string Says(string code, params object?[] values) => GameContext.Localization.GetValue(code, values);

    /// <summary>A point of the scene that is shown. The camera goes there when it cannot be seen.</summary>
    public Spot InScene(string name, double x, double y) => InScene(name, () => new(x, y));

    /// <summary>The same for a thing that moves.</summary>
    public Spot InScene(string name, Func<GPoint> where) => new ScenePoint(this, name, where);

    public override string ToString() => "the screen";

    /// <summary>What an element of the engine belongs to, for the sentence that says why something cannot be pressed.</summary>
    internal string NameOf(GUIElement element)
    {
        foreach (var root in Roots)
        {
            if (ControlTree.Below(root).Find(found => found.Control.NativePart == element) is { } found)
                return NameOf(root, found);
        }
        return Views.FirstOrDefault(shown => shown.Layer.Group.NativePart == element.Parent) is { } shaded
            ? $"the shade behind {shaded.Id}"
            : "something without a name";
    }

    internal string NameOf(Found root, Found found)
    {
        var view = ShownViews.FirstOrDefault(shown => shown.View == root.View)?.Id.ModelName
            ?? OuterUI.Pages.FirstOrDefault(page => page.View == root.View)?.GetType().Name
            ?? "a tooltip";
        return $"{found.Id ?? "a " + found.Control.GetType().Name} of {view}";
    }

    internal string Describe() => "Open: " + string.Join(
        ", ",
        OuterUI.Pages.Select(static page => page.GetType().Name)
            .Concat(Views.Select(static shown => $"{shown.Id} ({string.Join(' ', shown.View.CurrentStates)})")));
}
