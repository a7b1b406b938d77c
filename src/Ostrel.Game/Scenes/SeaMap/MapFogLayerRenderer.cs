/*
 * Draws the unexplored sea: a FogView for each square that was locked when it was added, and above
 * the clouds the outposts, treasures and editor places. Events of the models and changes of theme
 * alter these lists and raise counters. The next Render compares the sum of the counters in
 * OpenAroundIsles and, if it differs, gives the clouds new clearings and joins them into a new
 * CloudBank before anything is drawn. Confirmed outposts and TweenFogAlpha both go through Fade,
 * which keeps at most one tween for each outpost.
 */
namespace Ostrel.Game.Scenes;

/// <summary>The clouds over the sea that is not explored yet, and above them the outposts and treasures that lead there.</summary>
public sealed class MapFogLayerRenderer : MapLayerRenderer
{
    /// <summary>
    /// In seconds, as Fade hands it to the tween; the times in FogView and CloudRim are
    /// milliseconds.
    /// </summary>
    private const double LiftingTime = 1;

    /// <summary>The open water round an islet is smaller: so much of its picture counts as its width.</summary>
    private const double IsletShare = 0.6;

    private static readonly Logger Log = Logger.Of<MapFogLayerRenderer>();

    /// <summary>
    /// Sorted by OrderId, which is the order of drawing and of the search in FogAtIsoPos. A square
    /// that is unlocked later stays here until its fade has ended.
    /// </summary>
    private readonly List<FogView> _fog = [];
    private readonly Dictionary<int, GTweenStep> _fogTweens = [];
    private readonly MapLocationViews _outposts, _shipTreasures, _editorPlaces;
    private CloudPicture[] _clouds = [];
    private GTexture[] _smallClouds = [];
    private int _colour;
    private MapLocationLayerRenderer? _isles;
    private Func<IEnumerable<TileView>> _islets = static () => [];

    /// <summary>For which changes of places and clouds the isles were last given open water.</summary>
    private int _opened = -1;
    /// <summary>
    /// Raised when the clouds, their pictures or their fading change, so that the next Render opens
    /// the water anew.
    /// </summary>
    private int _fogChanges;

    public MapFogLayerRenderer()
        : base(Fog) =>
        (_outposts, _shipTreasures, _editorPlaces) = (Own(new MapLocationViews()), Own(new MapLocationViews()), Own(new MapLocationViews()));

    /// <summary>
    /// The editor's places are left out, and so OpenAroundIsles opens no water round them.
    /// </summary>
    public void CopyPlacesTo(List<MapLocationModel> places)
    {
        _outposts.CopyPlacesTo(places);
        _shipTreasures.CopyPlacesTo(places);
    }

    public override void Init(JsonView entry)
    {
        base.Init(entry);
        var outposts = GameContext.OutpostsModel;
        _outposts.Add(outposts.GetOutposts());
        _shipTreasures.Add(outposts.GetShiptreasures());
        AddFog(outposts.GetFog());
        MapListener(outposts, OutpostsModelEvent.OutpostConfirmed, OnOutpostConfirmed);
        MapListener(outposts, OutpostsModelEvent.AddedOutposts, e => _outposts.Add(e.Outposts));
        MapListener(outposts, OutpostsModelEvent.UnhidedOutposts, e => _outposts.Add(e.Outposts));
        MapListener(outposts, OutpostsModelEvent.HiddedOutposts, OnHiddedOutpost);
        MapListener(outposts, OutpostsModelEvent.AddedShiptreasures, e => _shipTreasures.Add(e.Shiptreasures));
        MapListener(outposts, OutpostsModelEvent.HiddedShiptreasures, _ => _shipTreasures.RemoveUnseen());
        foreach (var type in new[] { VesselsModelEvent.ShipHalfwayPassed, VesselsModelEvent.ShipStateChanged })
        {
            // LocationKind.IsDrawn also depends on ships under way, so a place may have to go when
            // a ship moves on, without any event of its own.
            MapListener(GameContext.VesselsModel, type, _ =>
            {
                _outposts.RemoveUnseen();
                _shipTreasures.RemoveUnseen();
            });
        }
        MapListener(GameContext.MapModel, MapModelEvent.LocationsAdded, e => _editorPlaces.Add(e.Locations.OfType<MapEditorLocationModel>()));
        MapListener(GameContext.MapModel, MapModelEvent.LocationsRemoved, e => _editorPlaces.Remove(e.Locations));
    }

    public override void SwapTheme(JsonView entry)
    {
        var (clouds, newFog) = (entry.Text("fogatlas"), entry.Text("newFog") == "1");
        _clouds = [.. (newFog ? Numbered("cloud") : new[] { Picture(clouds, "cloud") }.OfType<GTexture>()).Select(static texture => new CloudPicture(texture))];
        _smallClouds = Numbered("small");
        // Snow is as white as clouds, so a winter has darker ones.
        _colour = ColorUtils.ParseColorHex(entry.Text("fogColour") ?? "#FFFFFF");
        if (_clouds.Length == 0)
            Log.Warn("The atlas {0} has no cloud.", clouds);
        UpdateFogTextures();
        foreach (var views in (MapLocationViews[])[_outposts, _shipTreasures, _editorPlaces])
            views.SwapTheme(entry.Text("atlas"));

        // Counts from 1 and ends at the first gap: of cloud_1, cloud_2 and cloud_4 only two are
        // taken. An empty result for the small clouds means that no rim is drawn.
        GTexture[] Numbered(string name) =>
            [.. Enumerable.Range(1, int.MaxValue).Select(number => Picture(clouds, $"{name}_{number}")).TakeWhile(static cloud => cloud is not null).OfType<GTexture>()];
    }

    /// <summary>No cloud lies on an isle to which ships sail. An islet is all under the clouds, and then not to be seen, or all in the open.</summary>
    public void KeepOff(MapLocationLayerRenderer isles, Func<IEnumerable<TileView>> islets)
    {
        (_isles, _islets) = (isles, islets);
        isles.AddShallowsOf(_outposts, _shipTreasures);
    }

    public override void Render(in MapScreenRenderData frame)
    {
        OpenAroundIsles();
        foreach (var piece in _fog)
            piece.Render(frame);
        // A second pass, because in a single one the cloud of a later square would cover the rim
        // of an earlier one.
        foreach (var piece in _fog)
            piece.RenderRim(frame);
        _outposts.Render(frame);
        _shipTreasures.Render(frame);
        _editorPlaces.Render(frame);
    }

    /// <summary>Thins or thickens the clouds that an outpost would clear. Those that are lifting for good go on lifting.</summary>
    public void TweenFogAlpha(OutpostModel outpost, double endAlpha, double seconds)
    {
        if (!outpost.Done)
            Fade(outpost, endAlpha, seconds, removeOnFinish: false);
    }

    /// <inheritdoc cref="MapLocationViews.SeenAt"/>
    public MapLocationModel? SeenAtIsoPos(double isoX, double isoY) => _shipTreasures.SeenAt(isoX, isoY) ?? _outposts.SeenAt(isoX, isoY);

    public MapLocationModel? OutpostAtIsoPos(double isoX, double isoY) => _outposts.At(isoX, isoY);

    /// <inheritdoc cref="MapLocationViews.QuietAt"/>
    public MapLocationModel? QuietAtIsoPos(double isoX, double isoY) => _outposts.QuietAt(isoX, isoY);

    public MapLocationModel? TreasureAtIsoPos(double isoX, double isoY) => _shipTreasures.At(isoX, isoY);

    /// <summary>
    /// Goes by the picture and its present density, not by the Alpha of a fade: where the picture
    /// has 200 and the density is 0.5, the product 100 is not above 124, and the place counts as
    /// open.
    /// </summary>
    public FogModel? FogAtIsoPos(double isoX, double isoY) => _fog.Find(piece => piece.Contains(isoX, isoY))?.Model;

    public override void Dispose()
    {
        foreach (var tween in _fogTweens.Values)
            GTween.Abort(tween);
        _fogTweens.Clear();
        base.Dispose();
    }

    private void OnOutpostConfirmed(OutpostsModelEvent confirmed)
    {
        // Counted here too, since Fade returns early when it finds no clouds, while squares that
        // are unlocked must still drop out of the bank.
        _fogChanges++;
        foreach (var outpost in confirmed.Outposts)
            Fade(outpost, 0, LiftingTime, removeOnFinish: true);
    }

    private void OnHiddedOutpost(OutpostsModelEvent hidden)
    {
        _outposts.RemoveUnseen();
        AddFog(hidden.Fog);
    }

    /// <summary>
    /// A square that comes again gets a new view with full alpha and no clearings. The pictures are
    /// given last, because a new view has none and no size until then.
    /// </summary>
    private void AddFog(IReadOnlyList<FogModel> squares)
    {
        var locked = squares.Where(static square => !square.IsUnlocked).ToHashSet();
        _fog.RemoveAll(piece => locked.Contains(piece.Model));
        _fog.AddRange(locked.Select(static square => new FogView(square)));
        _fog.Sort(static (a, b) => a.Model.OrderId.CompareTo(b.Model.OrderId));
        UpdateFogTextures();
    }

    private void OpenAroundIsles()
    {
        // One sum stands for all the changes, so a frame in which nothing happened costs only this
        // comparison.
        var changes = _fogChanges + _outposts.Changes + _shipTreasures.Changes + (_isles?.Changes ?? 0);
        if (_opened == changes)
            return;
        // The sum is -1 only before the first frame: then the water is open at once, and later it
        // thins gradually.
        var isFirst = _opened < 0;
        _opened = changes;
        var isles = new List<MapLocationModel>();
        CopyPlacesTo(isles);
        _isles?.CopyPlacesTo(isles);
        List<SeaClearing> clearings = [.. isles.Select(static isle => new SeaClearing(isle.IsoX, isle.IsoY, isle.IsoWidth))];
        // Those that are lifting for good open by themselves.
        var clouds = _fog.FindAll(static piece => !piece.Model.IsUnlocked);
        foreach (var islet in _islets())
        {
            // IsoX and IsoY are the upper left corner, and the middle decides for the whole islet.
            // One that is 100 wide and uncovered gets a clearing of width 60.
            var (x, y) = (islet.IsoX + islet.IsoWidth / 2, islet.IsoY + islet.IsoHeight / 2);
            islet.Alpha = clouds.Exists(piece => piece.Covers(x, y)) ? 0 : 1;
            if (islet.Alpha > 0)
                clearings.Add(new SeaClearing(x, y, islet.IsoWidth * IsletShare));
        }
        foreach (var piece in clouds)
            piece.OpenAround(clearings, isFirst);
        // Also without their pictures the sea can be sailed.
        if (clouds.Count == 0 || _clouds.Length == 0)
            return;
        // Must follow OpenAround for all the clouds: Join takes the hidden cells and the rim from
        // the densities that were set there.
        var bank = new CloudBank(clouds);
        foreach (var piece in clouds)
            piece.Join(bank, isFirst);
    }

    /// <summary>
    /// Both AddFog and SwapTheme end up here, so clouds and pictures may arrive in either order.
    /// With 4 pictures the square with order id 10 gets the one at index 2. A changed picture loses
    /// its clearings, and the raised counter brings them back.
    /// </summary>
    private void UpdateFogTextures()
    {
        _fogChanges++;
        // The order ids of neighbours, in all directions, leave different remainders.
        foreach (var piece in _fog)
            piece.SetPictures(_clouds.Length == 0 ? null : _clouds[piece.Model.OrderId % _clouds.Length], _smallClouds, _colour);
    }

    private void Fade(OutpostModel outpost, double endAlpha, double seconds, bool removeOnFinish)
    {
        if (_fogTweens.Remove(outpost.UniqueId, out var running))
            GTween.Abort(running);
        List<FogView> pieces = [.. (outpost.UnlockedFogKeys ?? []).Select(key => _fog.Find(piece => piece.Model.Key == key)).OfType<FogView>()];
        // FogTweenData reads the alpha of the first piece, so the list must not be empty.
        if (pieces.Count == 0)
            return;
        SetFading(true);
        // Begins at the alpha the first piece has now, so a fade that replaces another goes on
        // from where that one stopped.
        _fogTweens[outpost.UniqueId] = GTween.Create(new FogTweenData(pieces))
            .Prop<FogTweenData>(static fade => fade.Alpha, static (fade, alpha) => fade.Alpha = alpha, endAlpha, seconds)
            .OnComplete(() =>
            {
                _fogTweens.Remove(outpost.UniqueId);
                // Removed before SetFading raises the counter, so that the next bank is built
                // without these clouds.
                if (removeOnFinish)
                    _fog.RemoveAll(pieces.Contains);
                // Clouds that end at 1 are whole again; those that end lower stay marked as
                // fading, since one can see through them.
                SetFading(endAlpha < 1);
            });

        void SetFading(bool isFading)
        {
            _fogChanges++;
            foreach (var piece in pieces)
                piece.IsFading = isFading;
        }
    }
}
