/*
 * Keeps one set of pictures in step with the models that hold places, draws it and looks up places
 * by point. Init dresses the set with the theme, subscribes to the map, the contractors' models
 * and the ships, and adds the places that are already there. The handlers pass lists on or ask for
 * a sweep; MapLocationViews decides by LocationKind.IsDrawn what gets a picture and skips a model
 * that it already shows, so events may overlap.
 */
namespace Ostrel.Game.Scenes;

/// <summary>The islands and wrecks that lie under the clouds' height: all places but outposts and treasures.</summary>
public sealed class MapLocationLayerRenderer : MapLayerRenderer
{
    private readonly MapLocationViews _views;
    private GTexture? _lockTexture, _shallows;

    /// <summary>Those above the clouds. Their light water lies down here, under the ships.</summary>
    private MapLocationViews[] _higherPlaces = [];

    public MapLocationLayerRenderer()
        : base(Destination) => _views = Own(new MapLocationViews());

    /// <summary>
    /// Goes up by one for a picture that comes and by one for a picture that goes, so a place made
    /// anew counts two. It tells that something has changed, not how many pictures there are.
    /// </summary>
    internal int Changes => _views.Changes;

    /// <summary>
    /// Replaces the sets given before and does not add to them.
    /// </summary>
    internal void AddShallowsOf(params MapLocationViews[] places) => _higherPlaces = places;

    public void CopyPlacesTo(List<MapLocationModel> places) => _views.CopyPlacesTo(places);

    public override void Init(JsonView entry)
    {
        // This calls SwapTheme below, so the set knows its atlases before the first place comes; a
        // view looks up its pictures when it is added.
        base.Init(entry);
        var map = GameContext.MapModel;
        foreach (var type in new[] { MapModelEvent.LocationsAdded, MapModelEvent.LocationsUnhidden, MapModelEvent.ShipwrecksSpotAssigned })
            MapListener(map, type, e => _views.Add(e.Locations));
        foreach (var type in new[] { MapModelEvent.LocationsConfirmed, MapModelEvent.LocationsHidden })
            MapListener(map, type, _ => _views.RemoveUnseen());
        MapListener(map, MapModelEvent.LocationsRemoved, e =>
        {
            // An editor's place goes whatever IsDrawn says of it. Other places go in the sweep
            // that follows, and only if IsDrawn denies them.
            _views.Remove(e.Locations.OfType<MapEditorLocationModel>());
            _views.RemoveUnseen();
        });
        _views.Add(map.GetLocations());

        var social = GameContext.SocialContracts;
        MapListener(social, SocialContractsModelEvent.ContractorCreated, e => _views.Add(e.Contractors));
        MapListener(social, SocialContractsModelEvent.ContractorUnhided, e => _views.Add(e.Contractors));
        MapListener(social, SocialContractsModelEvent.ContractorHided, _ => _views.RemoveUnseen());
        _views.Add(social.GetContractors());

        var contractors = GameContext.ContractorsModel;
        MapListener(contractors, ContractorsModelEvent.ContractorsAdded, e => _views.Add(e.Contractors));
        MapListener(contractors, ContractorsModelEvent.ContractorsUnhidden, e => _views.Add(e.Contractors));
        MapListener(contractors, ContractorsModelEvent.ContractConfirmed, _ => _views.RemoveUnseen());
        MapListener(contractors, ContractorsModelEvent.ContractorsHided, _ => _views.RemoveUnseen());
        _views.Add(contractors.GetContractors());

        var global = GameContext.GlobalContractorsModel;
        MapListener(global, GlobalContractorsModelEvent.ContractorsAdded, e => _views.Add(e.Contractors));
        MapListener(global, GlobalContractorsModelEvent.ContractorsUnhidden, e => _views.Add(e.Contractors));
        MapListener(global, GlobalContractorsModelEvent.ContractorsHided, _ => _views.RemoveUnseen());
        _views.Add(global.GetContractors());

        foreach (var type in new[] { VesselsModelEvent.ShipHalfwayPassed, VesselsModelEvent.ShipStateChanged })
            MapListener(GameContext.VesselsModel, type, _ => _views.RemoveUnseen());
    }

    public override void SwapTheme(JsonView entry)
    {
        // With "a,b" as the atlas text this tries a_locked, then b_locked.
        _lockTexture = Picture(entry.Text("atlas"), "locked");
        _shallows = Picture(entry.Text("atlas"), "shallows");
        _views.SwapTheme(entry.Text("atlas"));
    }

    public override void Render(in MapScreenRenderData frame)
    {
        // Light water goes first, that of the higher places too, so that it covers no island of
        // this layer. A theme without the picture has none.
        if (_shallows is not null)
        {
            _views.RenderShallows(frame, _shallows);
            foreach (var places in _higherPlaces)
                places.RenderShallows(frame, _shallows);
        }
        _views.Render(frame, _lockTexture);
    }

    /// <inheritdoc cref="MapLocationViews.SeenAt"/>
    public MapLocationModel? SeenAtIsoPos(double isoX, double isoY) => _views.SeenAt(isoX, isoY);

    public MapLocationModel? MapLocationAtIsoPos(double isoX, double isoY) => _views.At(isoX, isoY);

    /// <inheritdoc cref="MapLocationViews.QuietAt"/>
    public MapLocationModel? QuietAtIsoPos(double isoX, double isoY) => _views.QuietAt(isoX, isoY);
}
