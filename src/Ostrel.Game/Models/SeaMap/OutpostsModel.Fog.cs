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

    /// <summary>By column and row, "-4_1": the places in <see cref="_fog"/>, which are the same in every game.</summary>
    private static readonly Dictionary<string, int> FogPlaces = Enumerable.Range(0, TotalRows * SquaresPerRow)
        .ToDictionary(static place => $"{FogColumn(place)}_{place / SquaresPerRow / 2 - TopRows}");

    private static readonly string[] FogKeys = [.. FogPlaces.Keys];

    private readonly FogModel[] _fog = new FogModel[FogKeys.Length];

    /// <summary>False when all outposts are manned but those of festivals, whose fog comes back.</summary>
    public bool CanClearMore =>
        GameContext.Definitions.GetAll<OutpostDefinition>(ObjectType.Outpost).Any(outpost => outpost.EventId == 0 && GetOutpost(outpost.DefId) is not { Done: true });

    public void InitFog()
    {
        for (var place = 0; place < _fog.Length; place++)
        {
            var (row, square) = Math.DivRem(place, SquaresPerRow);
            var x = SquareSize * FogColumn(place) - SquareSize / 2;
            var y = SquareSize / 2 * row - SquareSize * (TopRows + 1);
            _fog[place] = new FogModel(FogKeys[place], x, y, (TotalColumns + RightColumns) * row + 2 * square);
        }
    }

    public void UpdateFog(IEnumerable<OutpostModel> outposts)
    {
        foreach (var square in outposts.SelectMany(SquaresOf))
            square.IsUnlocked = true;
    }

    public List<FogModel> GetFog() => [.. _fog];

    public void SetFogVisibility(bool value)
    {
        foreach (var square in _fog)
            square.Visible = value;
    }

    private static int FogColumn(int place) => 2 * (place % SquaresPerRow) + place / SquaresPerRow % 2 - LeftColumns;

    private IEnumerable<FogModel> SquaresOf(OutpostModel outpost)
    {
        foreach (var key in outpost.UnlockedFogKeys ?? [])
        {
            if (FogPlaces.TryGetValue(key, out var place))
                yield return _fog[place];
            else
                Log.Warn("Outpost {0} names the fog square {1}, which does not exist.", outpost.DefId, key);
        }
    }
}
