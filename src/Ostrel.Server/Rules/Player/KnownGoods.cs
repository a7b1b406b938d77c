using Ostrel.Game.Definitions;

namespace Ostrel.Server;

/// <summary>The goods that the player began with or has ever gained by his own work. Nobody asks him for others, and nobody gives him others.</summary>
internal sealed class KnownGoods : Rule
{
    private const string Key = "known_goods";

    public static List<int> Of(Turn turn) => [.. turn.Owned.List(Key).GetValues<int>().Where(id => IsGood(turn, id))];

    /// <summary>Known or not: a material that needs room in the store.</summary>
    public static bool IsGood(Turn turn, int id) =>
        turn.Definitions.GetDefinition<MaterialDefinition>(ObjectType.Material, id, logMissingDefinition: false) is { Limited: true };

    public static int DrawOne(Turn turn) => Draw(turn, 1)[0];

    /// <summary>Different ones; fewer when he does not know so many.</summary>
    public static int[] Draw(Turn turn, int count) => turn.Draw(Of(turn), count);

    public override void OnTask(Turn turn, PlayerTask task)
    {
        foreach (var goods in task.Deed?.Goods ?? [])
        {
            if (IsGood(turn, goods.Id) && !Of(turn).Contains(goods.Id))
                turn.Owned.List(Key).Add(goods.Id);
        }
    }
}
