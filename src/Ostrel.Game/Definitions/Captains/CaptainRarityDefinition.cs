/*
 * Reads the number, draw weight and color of one captain rarity, which, like a CaptainDefinition,
 * can be drawn by its Chance because both are an IPickedItemDefinition.
 */
namespace Ostrel.Game.Definitions;

public sealed class CaptainRarityDefinition : Definition, IPickedItemDefinition
{
    public const int Common = 1;
    public const int Uncommon = 2;
    public const int Rare = 3;
    public const int Epic = 4;
    public const int Legendary = 5;

    public int Rarity { get; private set; }

    public int Chance { get; private set; }

    public int Color { get; private set; }

    public override void InitBy(JsonView data, ObjectType type, int defId)
    {
        base.InitBy(data, type, defId);
        Rarity = data.Int("rarity");
        Chance = data.Int("chance");
        Color = data.Color("color");
    }
}
