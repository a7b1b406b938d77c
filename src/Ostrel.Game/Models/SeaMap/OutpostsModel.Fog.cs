namespace Ostrel.Game.Models;

/// <content>The fog: a grid of squares in which every second column stands half a square lower.</content>
public sealed partial class OutpostsModel
{
    public const int LeftColumns = 4;
    public const int RightColumns = 2;
    public const int TopRows = 1;
    public const int BottomRows = 3;
    public const int TotalColumns = 17;

    /// <summary>Counted in half squares.</summary>
    public const int TotalRows = 27;

    public const int SquareSize = 256;

    private const int SquaresPerRow = 10;

    private readonly Dictionary<string, FogModel> _fog = [];

    public void InitFog()
    {
        _fog.Clear();
        for (var i = 0; i < TotalRows; i++)
        {
            for (var k = 0; k < SquaresPerRow; k++)
            {
                var column = 2 * k + i % 2 - LeftColumns;
                var key = $"{column}_{i / 2 - TopRows}";
                var x = SquareSize * column - SquareSize / 2;
                var y = SquareSize / 2 * i - SquareSize * (TopRows + 1);
                _fog[key] = new FogModel(key, x, y, (TotalColumns + RightColumns) * i + 2 * k);
            }
        }
    }

    public void UpdateFog(IEnumerable<OutpostModel> outposts)
    {
        foreach (var square in outposts.SelectMany(SquaresOf))
            square.IsUnlocked = true;
    }

    public List<FogModel> GetFog() => [.. _fog.Values];

    public void SetFogVisibility(bool value)
    {
        foreach (var square in _fog.Values)
            square.Visible = value;
    }

    private IEnumerable<FogModel> SquaresOf(OutpostModel outpost)
    {
        foreach (var key in outpost.UnlockedFogKeys ?? [])
        {
            if (_fog.TryGetValue(key, out var square))
                yield return square;
            else
                Log.Warn("Outpost {0} names the fog square {1}, which does not exist.", outpost.DefId, key);
        }
    }
}
