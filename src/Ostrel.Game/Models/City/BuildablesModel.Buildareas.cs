/*
 * Keeps the plots by id and answers whether a building would stand wholly on bought ground.
 * InitBuildareas builds them from the saved list of ids and has to run first; BuyBuildarea then
 * changes both the plot and that saved text. The grid methods set flags on the plots and on the
 * model, which RenderBuildareaGrid combines.
 */
namespace Ostrel.Game.Models;

/// <summary>The plots of ground. Buildings may stand only on those that are bought.</summary>
public sealed partial class BuildablesModel
{
    private const string BuildareaKey = "buildarea";

    /// <summary>
    /// Null until InitBuildareas runs; until then no tile counts as out of bounds and the grid
    /// calls do nothing.
    /// </summary>
    private OrderedDictionary<int, BuildareaModel>? _buildareas;

    /// <summary>As it is saved, so that ids which the data do not know at present stay in it.</summary>
    private string? _boughtAreas;

    private bool _renderUnlockedGrid;
    private bool _renderPossibleGrid;

    public bool RenderBuildareaGrid => _renderPossibleGrid || _renderUnlockedGrid;

    public void InitBuildareas(JsonView data)
    {
        _buildareas = [];
        (_renderUnlockedGrid, _renderPossibleGrid) = (false, false);
        _boughtAreas = data.Text(BuildareaKey);
        if (_boughtAreas is null)
            return;
        // Whole ids are compared, so a saved "12" does not unlock plot 1.
        var bought = _boughtAreas.Split(',');
        foreach (var definition in _definitions.GetAll<BuildareaDefinition>(ObjectType.BuildArea))
            _buildareas[definition.DefId] = new BuildareaModel(definition, bought.Contains(definition.DefId.ToString()));
        DispatchEvent(new BuildablesModelEvent(BuildablesModelEvent.BuildareasAdded) { Buildareas = GetBuildareas() });
    }

    public List<BuildareaModel> GetBuildareas() => _buildareas is null ? [] : [.. _buildareas.Values];

    public BuildareaModel? GetBuildarea(int defId) => _buildareas?.GetValueOrDefault(defId);

    public void BuyBuildarea(int defId)
    {
        if (GetBuildarea(defId) is not { } area)
            return;
        // Keeps an id from being listed twice. Buying 7 turns "1,4" into "1,4,7", and an empty
        // text into "7" without a leading comma.
        if (!area.IsBought)
            _boughtAreas = _boughtAreas is "" ? $"{defId}" : $"{_boughtAreas},{defId}";
        area.IsBought = true;
        DispatchEvent(new BuildablesModelEvent(BuildablesModelEvent.BuildareasBought) { Buildareas = [area] });
    }

    /// <summary>The grid of the player's own ground, while a building is dragged.</summary>
    public void ShowUnlockedBuildareaGrid(bool show)
    {
        if (_buildareas is null)
            return;
        _renderUnlockedGrid = show;
        foreach (var (_, area) in _buildareas)
        {
            // A plot bought while the grid is shown joins it only at the next call with true.
            if (area.IsBought)
                area.RenderAsUnlockedGrid = show;
        }
    }

    /// <summary>The grid of a plot on offer.</summary>
    public void ShowPossibleBuildareaGrid(int defId, bool show)
    {
        if (_buildareas is null)
            return;
        _renderPossibleGrid = show;
        GetBuildarea(defId)?.RenderAsPossibleGrid = show;
    }

    public bool IsOutOfBuildTiles(int tileX, int tileY, int tileWidth, int tileHeight)
    {
        if (_buildareas is null)
            return false;
        // The given tile is the corner with the highest coordinates: tileX 10 and width 3 cover
        // columns 8 to 10. Each tile is checked alone, so a building may span several bought
        // plots.
        for (var column = tileX - tileWidth + 1; column <= tileX; column++)
        {
            for (var row = tileY - tileHeight + 1; row <= tileY; row++)
            {
                if (!OwnsTile(column, row))
                    return true;
            }
        }
        return false;
    }

    private bool OwnsTile(int column, int row)
    {
        foreach (var (_, area) in _buildareas!)
        {
            if (area.IsBought && area.HasTile(column, row))
                return true;
        }
        return false;
    }
}
