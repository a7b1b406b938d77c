using System.Runtime.CompilerServices;

namespace Ostrel.Game.Models;

/// <summary>The ships that an event offers to a player: those of the levels that he has gone through since it began, and of their edges.</summary>
public static class ShipBracketFactory
{
    public const string Shop = "shop";
    public const string Battlepass = "batllepass";

    /// <summary>The last answers of a session, which still hold when their event has ended.</summary>
    private static readonly ConditionalWeakTable<EventsModel, Dictionary<(string, int), List<int>>> LastAnswers = [];

    /// <summary>Null when no event has ever had a list for the level.</summary>
    public static IReadOnlyList<int>? GetShipsIds(int playerLevel, string? usage)
    {
        if (usage is not (Shop or Battlepass))
            return [];
        var answers = LastAnswers.GetOrCreateValue(GameContext.EventsModel);
        if (GetBracketSet(usage) is { } sets)
            answers[(usage, playerLevel)] = Choose(sets, GameContext.EventsModel.PlayerStartLevel, playerLevel);
        return answers.GetValueOrDefault((usage, playerLevel));
    }

    /// <summary>The first running event with a bracket decides.</summary>
    public static IReadOnlyList<ShipBracketSetDefinition>? GetBracketSet(string? usage)
    {
        if (GameContext.EventsModel.GetActiveEvents().Find(static running => running.ShipBracketId != 0) is not { } first)
            return null;
        var bracket = GameContext.Definitions.GetDefinition<ShipBracketDefinition>(ObjectType.ShipBracket, first.ShipBracketId);
        return usage switch
        {
            Shop => bracket?.SetShop,
            Battlepass => bracket?.SetBattlepass,
            _ => null,
        };
    }

    private static List<int> Choose(IReadOnlyList<ShipBracketSetDefinition> sets, int startLevel, int actualLevel)
    {
        var chosen = new bool[sets.Count];
        for (var i = 0; i < sets.Count; i++)
        {
            var set = sets[i];
            var end = set.MaxLevel == -1 ? int.MaxValue : set.MaxLevel;
            chosen[i] |= end >= startLevel && set.MinLevel <= actualLevel;
            foreach (var level in (ReadOnlySpan<int>)[startLevel, actualLevel])
            {
                if (level < set.MinLevel || level > end)
                    continue;
                chosen[i] = true;
                if (i > 0 && level <= set.MinLevel + set.ShowPrevious)
                    chosen[i - 1] = true;
                if (i + 1 < sets.Count && level >= end - set.ShowNext)
                    chosen[i + 1] = true;
            }
        }
        return [.. sets.Where((_, i) => chosen[i]).SelectMany(static set => set.ShipIds).Distinct()];
    }
}
