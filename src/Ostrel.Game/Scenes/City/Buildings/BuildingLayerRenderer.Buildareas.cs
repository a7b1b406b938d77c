/*
 * Draws the wild ground of plots not yet bought and, while the model asks for it, a grid on the
 * tiles of flagged plots. One list of views, sorted by order id, serves drawing from front to back
 * of the list and hit tests the other way. AddBuildareas fills it; UpdateBuildareas then finds
 * views by id to dress them from the theme, so a view must be in the list before its entry is
 * read. The grid pictures come from the theme's atlas once it has loaded.
 */
namespace Ostrel.Game.Scenes;

// The plots, and the grid of their tiles.
public sealed partial class BuildingLayerRenderer
{
    private static readonly Logger Log = Logger.Of<BuildingLayerRenderer>();

    private readonly List<BuildareaView> _buildareas = [];
    private readonly SceneAsset _gridAtlas = new();
    private GTexture? _unlockedGridTexture;
    private GTexture? _possibleGridTexture;

    public BuildareaView? GetBuildarea(int defId) => _buildareas.Find(view => view.DefId == defId);

    /// <summary>Plots that are bought answer too.</summary>
    public BuildareaModel? BuildareaAtIsoPos(double isoX, double isoY)
    {
        // Runs against the drawing order, so where plots overlap the one drawn later wins.
        for (var i = _buildareas.Count - 1; i >= 0; i--)
        {
            if (_buildareas[i].IsHit(isoX, isoY))
                return _buildareas[i].Model;
        }
        return null;
    }

    /// <summary>The picture of a plot's wild ground; null until it is loaded.</summary>
    public GTexture? GetBuildareaTexture(int defId) => GetBuildarea(defId)?.Texture;

    private static int SortByOrderId(BuildareaView a, BuildareaView b) => a.OrderId.CompareTo(b.OrderId);

    private void AddBuildareas(IEnumerable<BuildareaModel> buildareas)
    {
        _buildareas.AddRange(buildareas.Select(static area => new BuildareaView(area)));
        _buildareas.Sort(SortByOrderId);
    }

    private void UpdateBuildareas(JsonView entry)
    {
        if (entry.Object("buildarea") is not { } theme)
            return;
        var atlas = theme.Text("atlas") ?? "";
        foreach (var item in theme.Texts("item"))
        {
            // At least six parts are needed; shorter items are skipped and further parts ignored.
            // "7,100,200,64,32,3" dresses plot 7 with the rectangle 100, 200, 64, 32 and order 3.
            if (item.Split(',') is not [var name, var x, var y, var width, var height, var order, ..])
                continue;
            var place = new GRectangle(
                NumberText.ParseNumber(x), NumberText.ParseNumber(y), NumberText.ParseNumber(width), NumberText.ParseNumber(height));
            GetBuildarea(NumberText.ParseInt(name))?.SwapTheme(name, atlas, place, NumberText.ParseInt(order));
        }
        // The theme has just handed out order ids, so the order from AddBuildareas may no longer
        // hold.
        _buildareas.Sort(SortByOrderId);
        _gridAtlas.Release();
        // Cleared before the new atlas is requested, so that RenderGrid draws nothing until
        // OnGridSuccess has found the new pictures.
        _unlockedGridTexture = _possibleGridTexture = null;
        _gridAtlas.Hold(GameContext.AssetStorage.GetAtlas(atlas), () => OnGridSuccess(atlas));
    }

    private void OnGridSuccess(string atlas)
    {
        _unlockedGridTexture = GTextureManager.GetTexture($"{atlas}_{ThemeLoader.UnlockedGridName}");
        _possibleGridTexture = GTextureManager.GetTexture($"{atlas}_{ThemeLoader.PossibleGridName}");
        if (_unlockedGridTexture is null || _possibleGridTexture is null)
            Log.Warn("onGridSuccess: Missing grid textures!");
    }

    private void RenderBuildareas(in CityFrame frame)
    {
        foreach (var view in _buildareas)
        {
            if (!view.Model.IsBought && frame.Sees(view.IsoX, view.IsoY, view.IsoX + view.IsoWidth, view.IsoY + view.IsoHeight))
                view.Render(frame.Context);
        }
        if (!_buildablesModel.RenderBuildareaGrid)
            return;
        foreach (var view in _buildareas)
            RenderGrid(view.Model, frame.Context);
    }

    private void RenderGrid(BuildareaModel area, GContext context)
    {
        // A plot with both flags gets the unlocked picture; one with neither gets no grid.
        var texture = area.RenderAsUnlockedGrid ? _unlockedGridTexture : area.RenderAsPossibleGrid ? _possibleGridTexture : null;
        if (texture is null)
            return;
        var grid = GameContext.GridSettings;
        for (var i = 0; i < area.Tiles.Count; i++)
        {
            var corner = grid.ToIso(area.Tiles[i].Column, area.Tiles[i].Row);
            // Draw centres a picture on its point, so the corner is lifted by half a tile: Y 100
            // with a half height of 16 gives 84.
            context.Draw(texture, corner.X, corner.Y - grid.TileHeightHalf);
        }
    }
}
