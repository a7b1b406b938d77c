namespace Ostrel.Game.UI;

/// <summary>Short forms of what every window does with its view and its lists.</summary>
public static class ViewExtensions
{
    private static readonly object[] Grey = [Utils.DesaturateFilter];

    extension(IView view)
    {
        /// <summary>
        /// Puts the values in the places of "%s" in the text that the layout gives the control; without such a text the control
        /// shows the values alone. A control that the layout lacks is skipped.
        /// </summary>
        public void Fill(IHaveText? control, params IReadOnlyList<object?> values)
        {
            if (control is not null)
                view.UpdateLocalizedProperty(control, "text", [.. values.Select(Utils.InText)]);
        }

        /// <summary>Sets the state NAME_ON or NAME_OFF.</summary>
        public void SetSwitch(string name, bool on) => view.CurrentState = name + (on ? "_ON" : "_OFF");

        /// <summary>The control with that id, if the view has one of that kind.</summary>
        public T? Find<T>(string id)
            where T : class => view.ComponentsMap?.GetValueOrDefault(id) as T;
    }

    /// <summary>Whether the control's rectangle holds that point of the whole interface.</summary>
    public static bool Covers(this IBaseControl control, double x, double y)
    {
        var corner = control.LocalToGlobal(default);
        return x >= corner.X && x < corner.X + control.Width && y >= corner.Y && y < corner.Y + control.Height;
    }

    /// <summary>Shows the items, each in a row of that class. Rows that are there already are drawn anew.</summary>
    public static void Show<TRow>(this ListControl list, IEnumerable<object?> items)
        where TRow : BaseListController, new()
    {
        // The new rows must not see the items of the old ones.
        if (list.ControlClass != typeof(TRow))
            list.DataProvider = null;
        list.ControlClass = typeof(TRow);
        list.DataProvider = ListProvider.CreateFrom(items);
    }

    /// <summary>
    /// The items as a list that is open already shows them. Rows never change places while the player works in them: those that he sees
    /// stay in their order, whatever the new one would be. Only a new item goes where it belongs, because he looks for it there.
    /// </summary>
    /// <param name="shown">What the list holds. Without it the new order is the one.</param>
    /// <param name="stays">False for one that makes room for the next, and goes behind. Without it all stay.</param>
    /// <param name="id">Tells which is which where the items are made anew for each drawing.</param>
    public static List<T> KeepPlaces<T>(this List<T> sorted, IEnumerable<object?>? shown, Predicate<T>? stays = null, Func<T, int>? id = null)
        where T : class
    {
        var known = (shown ?? []).OfType<T>().Select(old => sorted.Find(item => item == old || (id is not null && id(item) == id(old)))).OfType<T>().ToList();
        var staying = known.FindAll(item => stays?.Invoke(item) != false);
        List<T> placed = [.. staying, .. sorted.Intersect(known).Except(staying)];
        for (var index = 0; index < sorted.Count; index++)
        {
            if (!known.Contains(sorted[index]))
                placed.Insert(index == 0 ? 0 : placed.IndexOf(sorted[index - 1]) + 1, sorted[index]);
        }
        return placed;
    }

    /// <summary>The rows of that class that the list holds at the moment.</summary>
    public static IEnumerable<TRow> Rows<TRow>(this ListControl list)
        where TRow : BaseListController => list.RendererPool.Select(static row => row.Controller).OfType<TRow>();

    /// <summary>Neither the control nor what it lies in is hidden.</summary>
    public static bool IsShown(this IBaseControl control)
    {
        for (var part = control; part is not null; part = part.Parent)
        {
            if (!part.Visible)
                return false;
        }
        return true;
    }

    /// <summary>Takes the colours out of a control, or gives them back.</summary>
    public static void SetGrey(this IBaseControl control, bool grey) => control.Filters = grey ? Grey : null;

    /// <summary>The game's text of a code, with the values in the places of "%s". No code gives no text.</summary>
    public static string Localized(this string? code, params IReadOnlyList<object?> values) =>
        string.IsNullOrEmpty(code) ? "" : GameContext.Localization.GetValue(code, values);

    /// <summary>For what players read often: each time another of its wordings.</summary>
    public static string LocalizedAnew(this string? code) => string.IsNullOrEmpty(code) ? "" : GameContext.Localization.SayAnother([code]);
}
