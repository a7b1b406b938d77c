namespace Ostrel.Tests;

/// <summary>
/// The whole screen, a view, a row or a control: controls inside it are found by their ids. Of several with one id that can be
/// seen, the one in the topmost view counts, and a view's own comes before those of its rows.
/// </summary>
public abstract class ScreenPart : Spot
{
    public override GPoint Place => ControlTree.PlaceOf(Itself, Aim.X, Aim.Y) ?? throw Player.Failure($"{this} lies out of sight.");

    public override string? Obstacle
    {
        get
        {
            if (Roots.FirstOrDefault()?.Control is not { } control)
                return "it is not there";
            if (!ControlTree.IsShown(control))
                return "it is hidden";
            if (!control.Enabled)
                return "it is switched off";
            if (ControlTree.PlaceOf(control, Aim.X, Aim.Y) is not { } place)
                return "it lies out of sight";
            return ControlTree.CoverOf(control, place) is { } cover ? $"it is covered by {Player.NameOf(cover)}" : null;
        }
    }

    /// <summary>In plain sight, but no press is taken.</summary>
    internal bool IsSwitchedOff =>
        Roots.FirstOrDefault()?.Control is { Enabled: false } control && ControlTree.IsShown(control) && ControlTree.PlaceOf(control, Aim.X, Aim.Y) is not null;

    /// <summary>The state of each group, of a view, a row or an embedded view.</summary>
    public virtual IReadOnlyList<string> States => As<IView>().CurrentStates ?? [];

    /// <summary>The texts that can be read in it, from the back to the front.</summary>
    public IReadOnlyList<string> Texts =>
    [
        .. Roots.Where(static root => root.IsShown).SelectMany(static root => ControlTree.Below(root, shownOnly: true))
            .Select(static found => (found.Control as Label)?.Text).Where(static text => !string.IsNullOrEmpty(text))!,
    ];

    protected abstract GamePlayer Player { get; }

    /// <summary>What it consists of now, the topmost first; nothing while it is not there.</summary>
    protected abstract IEnumerable<Found> Roots { get; }

    /// <summary>Where it is pressed, in parts of its width and height.</summary>
    private GPoint Aim { get; init; } = new(0.5, 0.5);

    private IBaseControl Itself => Roots.FirstOrDefault()?.Control ?? throw Player.Failure($"{this} is not there. {Player.Describe()}");

    /// <summary>The control of this id, to press, drag or look into.</summary>
    public ScreenPart Control(string id) => new Inner(this, id, () => Find(id));

    /// <summary>Whatever in it takes the pointer and can be reached now.</summary>
    public IEnumerable<ScreenPart> Pressable =>
        from root in Roots
        where root.IsShown
        from found in ControlTree.Below(root, shownOnly: true)
        where found.Control is UIControl { HasInteraction: true, Enabled: true }
        let part = new Inner(this, Player.NameOf(root, found), () => found)
        where part.Obstacle is null
        select part;

    /// <summary>What hangs over a thing of the scene comes into sight with it.</summary>
    public override void BringIntoView()
    {
        if (Roots.FirstOrDefault()?.Control is not { } control || !ControlTree.IsShown(control) || ControlTree.PlaceOf(control, Aim.X, Aim.Y) is not null)
            return;
        var outermost = control;
        while (outermost.Parent is { } parent && Player.Views.All(shown => shown.View.Root != outermost))
            outermost = parent;
        if (Player.Views.FirstOrDefault(shown => shown.View.Root == outermost) is { Id.OnStage: false, Bounds: { } place })
            Player.InScene($"{this}", place.X + place.Width / 2, place.Y + place.Height / 2).BringIntoView();
    }

    /// <summary>The row that shows the item of this number. The list is scrolled to it.</summary>
    public ScreenPart Row(string listId, int index)
    {
        var list = Control(listId);
        var row = new Inner(list, $"row {index}", () =>
            list.As<ListControl>().RendererPool.FirstOrDefault(shown => shown.Index == index) is { } renderer ? new Found(renderer.View, null) : null);
        var count = Items(listId).Count;
        if (index < 0 || index >= count)
            throw Player.Failure($"{list} has no row {index}: it has {count}.");
        if (row.Roots.FirstOrDefault()?.Control is not { } view || !IsWhollyIn(view, list.Itself))
        {
            list.As<ListControl>().ScrollToItem(index);
            Player.Rest();
        }
        return row;
    }

    /// <summary>The row of the first item that is so.</summary>
    public ScreenPart Row<TItem>(string listId, Func<TItem, bool> which) =>
        Items(listId).ToList().FindIndex(item => item is TItem typed && which(typed)) is >= 0 and var index
            ? Row(listId, index)
            : throw Player.Failure($"{Control(listId)} has no such {typeof(TItem).Name}.");

    /// <summary>All items of a list, also those that are scrolled away.</summary>
    public IReadOnlyList<object?> Items(string listId) => Control(listId).As<ListControl>().DataProvider?.Data ?? [];

    /// <summary>The same thing, pressed elsewhere than in its middle: 0, 0 is its upper left corner and 1, 1 the opposite one.</summary>
    public ScreenPart Near(double across, double down) =>
        new Inner(this, $"{across}, {down}", () => Roots.FirstOrDefault()) { Aim = new GPoint(across, down) };

    /// <summary>Fails, and says why, when the control is hidden, switched off or covered.</summary>
    public void Press(string id) => Player.TapOn(Control(id));

    public bool CanPress(string id) => Control(id).Obstacle is null;

    public bool Sees(string id) => Find(id) is { IsShown: true };

    /// <summary>Null when it cannot be seen.</summary>
    public string? TextOf(string id) => Sees(id) ? Control(id).As<IHaveText>().Text : null;

    /// <summary>The control itself, for what only it can tell: the value of a bar, the picture of an image.</summary>
    public T As<T>()
        where T : class => Itself as T ?? throw Player.Failure($"{this} is no {typeof(T).Name}.");

    private static bool IsWhollyIn(IBaseControl row, IBaseControl list)
    {
        var (inner, outer) = (row.LocalToGlobal(new GPoint(row.Width / 2, row.Height / 2)), list.LocalToGlobal(default));
        return row.Visible
            && Math.Abs(inner.X - outer.X - list.Width / 2) <= Math.Abs(list.Width - row.Width) / 2 + 1
            && Math.Abs(inner.Y - outer.Y - list.Height / 2) <= Math.Abs(list.Height - row.Height) / 2 + 1;
    }

    /// <summary>One that is hidden only when none is shown.</summary>
    private Found? Find(string id)
    {
        Found? hidden = null;
        foreach (var root in Roots)
        {
            foreach (var found in ControlTree.Below(root).Where(found => found.HasId(id)).OrderBy(static found => found.Depth))
            {
                if (found.IsShown)
                    return found;
                hidden ??= found;
            }
        }
        return hidden;
    }

    private sealed class Inner(ScreenPart outer, string name, Func<Found?> find) : ScreenPart
    {
        protected override GamePlayer Player => outer.Player;

        protected override IEnumerable<Found> Roots => find() is { } control ? [control] : [];

        public override string ToString() => outer is GamePlayer ? name : $"{name} of {outer}";
    }
}
