/*
 * Keeps one image loader per decoration slot and draws the loaded pictures for whichever
 * DecorationLayer asks. Init subscribes to model, shop and event changes and then runs
 * OnModelChanged once, which compares the wanted texture names in the atlas data with the known
 * ones and loads those that differ. The layers share this one renderer: each passes itself to
 * Render, and only the slots whose keys it contains are drawn. A skin tried on in the shop has a
 * loader of its own and stands in for its slot's picture while the preview is open.
 */
namespace Ostrel.Game.Scenes;

/// <summary>Draws the chosen skin of every decoration slot for all layers of decorations, and the skin that the shop tries on.</summary>
public sealed class DecorationsLayerRenderer : IDisposable
{
    private readonly DecorationsModel _decorations = GameContext.Decorations;
    private readonly DecorationsLayerAtlasData _atlasData = new();
    private readonly Dictionary<string, DecorationsImageLoader> _pictures = [];
    private readonly ListenerList _listeners = new();
    private readonly double _renderScale = GameContext.AssetStorage.GetAssetQualityScale(AssetQuality.Decoration);
    private DecorationPositionsMap _positionsData = new();
    private DecorationSlotSkinPair? _currentPreview;
    private readonly DecorationsImageLoader _preview = new();

    /// <summary>
    /// Must hold a place for every key that a layer contains, since Draw looks up the middle by key
    /// and the lookup throws where there is none.
    /// </summary>
    public void SetPositionData(DecorationPositionsMap positions) => _positionsData = positions;

    public void Init()
    {
        _listeners.Add(_decorations, DecorationsModelEvent.Changed, _ => OnModelChanged());
        _listeners.Add(_decorations, DecorationsViewEvent.Open, OnPreviewOpen);
        _listeners.Add(_decorations, DecorationsViewEvent.Changed, OnPreviewOpen);
        _listeners.Add(_decorations, DecorationsViewEvent.Close, _ => ClosePreview());
        _listeners.Add(_decorations, DecorationsViewEvent.Renovated, static _ => GameContext.EffectsScreen?.SpawnFireworks());
        // The city suffix goes into the picture names, so they are worked out again when events
        // begin or end.
        _listeners.Add(GameContext.EventsModel, EventsModelEvent.EventsActivated, _ => OnModelChanged());
        _listeners.Add(GameContext.EventsModel, EventsModelEvent.EventsDeactivated, _ => OnModelChanged());
        OnModelChanged();
    }

    public void Render(in CityFrame frame, DecorationLayer layer)
    {
        var keys = _atlasData.Keys;
        for (var i = 0; i < keys.Count; i++)
        {
            if (keys[i] != _currentPreview?.SlotKey)
                Draw(frame, layer, keys[i], GetPicture(keys[i]));
        }
        // Drawn after the loop, so the tried-on skin lies over the other slots of this layer.
        // Until its picture has loaded, the slot's usual one stays hidden.
        if (_currentPreview is not null)
            Draw(frame, layer, _currentPreview.SlotKey, _preview.Texture);
    }

    /// <summary>What a slot shows when the shop tries nothing on it.</summary>
    public GTexture? GetPicture(string key) => _pictures.GetValueOrDefault(key)?.Texture;

    /// <summary>The foremost whose picture is solid at the point, else the nearest that has the point in its place: those of the square overlap.</summary>
    public DecorationPosition? InteractableAt(double isoX, double isoY)
    {
        var keys = _atlasData.Keys;
        var (nearest, way) = (default(DecorationPosition), double.MaxValue);
        // Runs backwards because Render draws later keys over earlier ones.
        for (var i = keys.Count - 1; i >= 0; i--)
        {
            if (_positionsData.GetPosition(keys[i]) is not { } position)
                continue;
            var middle = _positionsData.GetPivotPosition(keys[i]);
            var (x, y) = (isoX - middle.X, isoY - middle.Y);
            // The offset from the middle is divided by the draw scale to get back to the picture's
            // own size: at scale 2, a point 10 to the right is 5 in the picture. A picture that
            // has not loaded gives null, which compares as false, so the slot can still be found
            // by its bounds.
            if (GetPicture(keys[i])?.GetAlphaAt(x / _renderScale, y / _renderScale) > BaseTileView.SolidAlpha)
                return position;
            if (position.Bounds.Contains(isoX, isoY) && double.Hypot(x, y) is var other && other < way)
                (nearest, way) = (position, other);
        }
        return nearest;
    }

    public void Dispose()
    {
        ClosePreview();
        foreach (var picture in _pictures.Values)
            picture.Dispose();
        _pictures.Clear();
        _listeners.Dispose();
    }

    private void Draw(in CityFrame frame, DecorationLayer layer, string key, GTexture? texture)
    {
        if (!layer.ContainsKey(key))
            return;
        var middle = _positionsData.GetPivotPosition(key);
        frame.Context.Draw(texture, middle.X, middle.Y, _renderScale, _renderScale);
    }

    private string? PictureName(string key, int? skinId = null) => _decorations.GetSlotData(key) is { } slot
        ? slot.GetSkinTextureByDefId(skinId ?? slot.SelectedSkinId, DecorationCommandUtils.GetCurrentCitySuffix())
        : null;

    private void OnModelChanged()
    {
        foreach (var key in _decorations.SlotsKeys)
            _atlasData.SetTextureName(key, PictureName(key));
        // Goes through a copy, because a picture already in memory may finish inside Load and take
        // its key off the list. A key whose load fails stays listed and is tried again at the next
        // change.
        foreach (var key in _atlasData.Changes.ToArray())
        {
            if (!_pictures.TryGetValue(key, out var picture))
                _pictures[key] = picture = new DecorationsImageLoader();
            if (_atlasData.GetTextureName(key) is { } name)
                picture.Load(name, () => _atlasData.ClearChange(key));
            else
                picture.Dispose();
        }
    }

    private void OnPreviewOpen(DecorationsViewEvent opened)
    {
        // Closing first drops the old texture, which the loader would otherwise keep showing in
        // the new slot until the next picture arrives. The loader can be used again after Dispose.
        ClosePreview();
        _currentPreview = opened.PreviewSlotSkinPair;
        if (_currentPreview is var (key, skinId) && PictureName(key, skinId) is { } name)
            _preview.Load(name, static () => { });
    }

    private void ClosePreview()
    {
        _currentPreview = null;
        _preview.Dispose();
    }
}
