namespace Ostrel.Game.Scenes;

/// <summary>The pictures of some places, one for each, in the order in which they came.</summary>
internal sealed class MapLocationViews : IDisposable
{
    /// <summary>In widths of an island's picture.</summary>
    private const double ShallowsReach = 1.75;

    /// <summary>The shore lies so far below the middle of a picture, in its heights: roofs and trees fill the top.</summary>
    private const double ShallowsDrop = 0.12;

    private readonly List<MapLocationView> _views = [];
    private string? _atlas;

    /// <summary>Grows whenever a picture comes or goes.</summary>
    public int Changes { get; private set; }

    /// <summary>Asked in every frame in which the view moves, so nothing is made for it.</summary>
    public void CopyPlacesTo(List<MapLocationModel> places)
    {
        foreach (var view in _views)
            places.Add(view.Model);
    }

    public void SwapTheme(string? atlas)
    {
        _atlas = atlas;
        foreach (var view in _views)
            view.SwapTheme(atlas);
    }

    /// <summary>Those of the places that are to be seen now.</summary>
    public void Add(IEnumerable<MapLocationModel> places)
    {
        foreach (var place in places.Where(LocationKind.IsDrawn))
        {
            if (_views.Exists(view => view.Model == place))
                continue;
            // A place that was made anew takes over from its old self.
            Remove([place]);
            var added = MapLocationView.Of(place);
            added.SwapTheme(_atlas);
            _views.Add(added);
            Changes++;
        }
    }

    /// <summary>Those that are not to be seen any more.</summary>
    public void RemoveUnseen() => Remove([.. _views.Select(static view => view.Model).Where(static place => !LocationKind.IsDrawn(place))]);

    public void Remove(IEnumerable<MapLocationModel> places)
    {
        foreach (var place in places)
        {
            if (_views.Find(view => view.Shows(place)) is not { } shown)
                continue;
            _views.Remove(shown);
            shown.Dispose();
            Changes++;
        }
    }

    /// <summary>Where two pictures overlap, the upper one.</summary>
    public MapLocationModel? SeenAt(double isoX, double isoY) => _views.FindLast(view => view.IsSeenAt(isoX, isoY))?.Model;

    /// <summary>A place that answers clicks beside its picture too. Where two overlap, the lower one.</summary>
    public MapLocationModel? At(double isoX, double isoY) =>
        _views.Find(view => view.Contains(isoX, isoY) && LocationKind.IsPresent(view.Model))?.Model;

    /// <summary>An island where nobody wants anything any more.</summary>
    public MapLocationModel? QuietAt(double isoX, double isoY) =>
        _views.Find(view => view.Contains(isoX, isoY) && !LocationKind.IsPresent(view.Model))?.Model;

    /// <summary>The light water round each island; it comes and goes with its place.</summary>
    public void RenderShallows(in MapScreenRenderData frame, GTexture shallows)
    {
        foreach (var view in _views)
        {
            var width = view.IsoWidth * ShallowsReach;
            frame.Context.Draw(shallows, view.IsoX, view.IsoY + view.IsoHeight * ShallowsDrop, width / shallows.Width, width / shallows.Width);
        }
    }

    /// <param name="padlock">Drawn over the places that are locked.</param>
    public void Render(in MapScreenRenderData frame, GTexture? padlock = null)
    {
        foreach (var view in _views)
        {
            if (view.Picture is not { } picture)
                continue;
            frame.Context.Draw(picture, view.IsoX, view.IsoY, view.Scale, view.Scale);
            if (view.Model.IsLocked)
                frame.Context.Draw(padlock, view.IsoX, view.IsoY, view.Scale, view.Scale);
        }
    }

    public void Dispose()
    {
        foreach (var view in _views)
            view.Dispose();
        _views.Clear();
    }
}
