namespace Ostrel.Game.Models;

/// <summary>Draws the captains of the older tavern. A server may repeat it from the seed, so every step of the generator counts.</summary>
public static class CaptainDraw
{
    /// <summary>So many rarities offer a captain for gems; the others offer one for goods.</summary>
    private const int RaritiesForGems = 3;

    /// <summary>At most one captain of each rarity, in the order in which they were drawn.</summary>
    public static List<CaptainDefinition> Rotation(DefinitionsDatabase definitions, double seed)
    {
        var random = new SeededRandom(seed);
        var pool = definitions.GetAll<CaptainRarityDefinition>(ObjectType.CaptainRarity).ToList();
        List<(int Rarity, bool ForGems)> offers = [];
        while (offers.Count < RaritiesForGems && GetRandomItem(pool, ref random) is { } rarity)
        {
            pool.Remove(rarity);
            offers.Add((rarity.Rarity, true));
        }
        offers.AddRange(pool.Select(static rarity => (rarity.Rarity, false)));

        var candidates = definitions.GetAll<CaptainDefinition>(ObjectType.Captain).Where(static def => !def.Hide && def.EventId == 0).ToList();
        List<CaptainDefinition> drawn = [];
        foreach (var (rarity, forGems) in offers)
        {
            if (GetRandomItem(candidates.FindAll(def => def.Rarity == rarity && def.GemPrice >= 1 == forGems), ref random) is not { } captain)
                continue;
            candidates.Remove(captain);
            drawn.Add(captain);
        }
        return drawn;
    }

    /// <summary>One item, by the weight of its chance. An empty list gives none and leaves the generator alone.</summary>
    public static T? GetRandomItem<T>(IReadOnlyList<T> items, ref SeededRandom random)
        where T : class, IPickedItemDefinition
    {
        if (items.Count == 0)
            return null;
        var rest = random.NextIntRange(0, items.Sum(static item => item.Chance));
        foreach (var item in items)
        {
            if ((rest -= item.Chance) <= 0)
                return item;
        }
        return items.MaxBy(static item => item.Chance);
    }
}
