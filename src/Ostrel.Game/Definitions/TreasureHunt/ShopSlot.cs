/*
 * Reads a shop slot and the groups it may sell from, then answers questions about a group by its
 * id. The groups are indexed once, while the slot is built, and the lookups use that dictionary.
 * An id the slot doesn't have gives null or 0 instead of an exception.
 */
namespace Ostrel.Game.Definitions;

/// <summary>A place in the shop of an island.</summary>
public sealed class ShopSlot(JsonView data)
{
    private readonly Dictionary<int, BuyableGroup> _buyableGroups = ReadGroups(data);

    public int SlotId { get; } = data.Int("slot_id");

    /// <summary>The groups whose things it offers, by id.</summary>
    public IReadOnlyDictionary<int, BuyableGroup> BuyableGroups => _buyableGroups;

    public string? GetDescLocFor(int buyableGroupDefId) => _buyableGroups.GetValueOrDefault(buyableGroupDefId)?.DescLoc;

    /// <summary>
    /// 0 stands both for a group without a cooldown and for one that this slot doesn't have.
    /// </summary>
    public int GetCooldownAfterBuy(int buyableGroupDefId) =>
        _buyableGroups.GetValueOrDefault(buyableGroupDefId)?.CoolDownAfterBuy ?? 0;

    public string? GetBackgroundTexture(int buyableGroupDefId) =>
        _buyableGroups.GetValueOrDefault(buyableGroupDefId)?.BackgroundTexture;

    /// <summary>
    /// Static because a field initializer calls it, where no instance method may be used.
    /// </summary>
    private static Dictionary<int, BuyableGroup> ReadGroups(JsonView data)
    {
        var groups = new Dictionary<int, BuyableGroup>();
        // Assigning by index lets a repeated def_id replace the earlier group, where Add would
        // throw.
        foreach (var group in data.List("buyable_groups", "buyable_group", static item => new BuyableGroup(item)))
            groups[group.DefId] = group;
        return groups;
    }
}

public sealed class BuyableGroup(JsonView data)
{
    public int DefId { get; } = data.Int("def_id");

    public string? DescLoc { get; } = data.Text("desc_loc");

    public int CoolDownAfterBuy { get; } = data.Int("cooldown_after_buy");

    public string? BackgroundTexture { get; } = data.Text("texture");
}
