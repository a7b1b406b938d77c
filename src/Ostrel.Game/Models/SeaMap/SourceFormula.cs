namespace Ostrel.Game.Models;

/// <summary>The part of a source's figures that a formula makes: it differs by player, place and level, and never by chance.</summary>
internal static class SourceFormula
{
    private static readonly Logger Log = Logger.Of(typeof(SourceFormula));

    /// <summary>0 without a formula, or with one that cannot be used: the record's own figure then holds.</summary>
    public static double Value(MapLocationDefinition source, int formulaId, int locationLevel, int playerLevel)
    {
        if (formulaId == 0 || GameContext.Definitions.GetFormula(formulaId) is not { } formula)
            return 0;
        if (GetValueX(formula, playerLevel) is not { } x)
        {
            // An error in the log would end the game, at every start.
            Log.Warn("{0}.getValueX: Unsupported valuex {1}", source is UpgradeableDefiniton ? "UpgradeableModel" : "RefresheableModel", formula.ValueX);
            return 0;
        }
        var seed = SeededRandom.JoinSeed(source.DefId, locationLevel, GameContext.PlayerFigures.Pid);
        return BussinessEquation.GetFunctionValue(source, formula, seed, x);
    }

    private static int? GetValueX(EquationDefinition formula, int playerLevel) => formula.ValueX switch
    {
        "capacity_median" => GameContext.PlayerModel.GetDefinitionForLevel(playerLevel)?.MedianCapacity ?? 0,
        "crew_median" => GameContext.PlayerModel.GetDefinitionForLevel(playerLevel)?.MedianCrew ?? 0,
        "player_level" => playerLevel,
        _ => null,
    };
}
