using Ostrel.Game.Definitions;

namespace Ostrel.Server;

/// <summary>What a session plays in.</summary>
/// <param name="Season">When its season began. A season that ends during play changes at the next login.</param>
/// <param name="RulesOf">The definitions with the dates of a season.</param>
internal sealed record World(ServerOptions Options, long Season, Func<long, DefinitionsDatabase> RulesOf)
{
    public IReadOnlyList<Rule> Rules { get; init; } = Rule.All;

    /// <summary>What a text code says in the player's language, for the few words that the game shows as they come.</summary>
    public Func<string, string> Text { get; init; } = static code => code;
}
