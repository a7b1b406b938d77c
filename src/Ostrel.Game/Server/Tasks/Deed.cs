using System.Text.Json;

namespace Ostrel.Game.Server;

/// <summary>
/// What an action did beyond what its task says. It is saved with the task and never sent; the game's own server counts goals by it.
/// </summary>
/// <param name="DefId">The definition of the ship or building that did it.</param>
/// <param name="Crew">The sailors who left with a ship.</param>
/// <param name="Rarity">Of the captain aboard; 0 without one.</param>
/// <param name="Goods">The materials that were gained.</param>
public sealed record Deed(int DefId = 0, int Crew = 0, int Rarity = 0, IReadOnlyList<Goods>? Goods = null)
{
    public static Deed Read(JsonView deed) => new(
        deed.Int("object"), deed.Int("crew"), deed.Int("rarity"), [.. deed.Array("goods").Select(static goods => new Goods(goods.Int("id"), goods.Number("amount")))]);

    public void Write(Utf8JsonWriter json)
    {
        json.WriteStartObject();
        json.WriteNumber("object", DefId);
        json.WriteNumber("crew", Crew);
        json.WriteNumber("rarity", Rarity);
        json.WriteStartArray("goods");
        foreach (var (id, amount) in Goods ?? [])
        {
            json.WriteStartObject();
            json.WriteNumber("id", id);
            json.WriteNumber("amount", amount);
            json.WriteEndObject();
        }
        json.WriteEndArray();
        json.WriteEndObject();
    }
}

/// <summary>So much of one material.</summary>
public readonly record struct Goods(int Id, double Amount);
