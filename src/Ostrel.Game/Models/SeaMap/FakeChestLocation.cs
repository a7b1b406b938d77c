/*
 * Fills a chest with random rewards, either at once in the constructor or through a trigger on the
 * synchronized clock, and hands them with a spine to ChestProvider. A static counter shared by all
 * instances picks the next look.
 */
namespace Ostrel.Game.Models;

/// <summary>A chest of random things for trying out the chest windows. Each new one has the next look; half of them fill late.</summary>
public sealed class FakeChestLocation
{
    private const int LateSeconds = 3;

    private static readonly ObjectType[] Kinds = [ObjectType.Material, ObjectType.Ship, ObjectType.Captain, ObjectType.Sailor];

    private static int _defIdIdx;

    public FakeChestLocation()
    {
        if (Random.Shared.NextDouble() > 0.5)
            GameContext.SynchronizedTime.AddTrigger(CreateRandomRewards, LateSeconds);
        else
            CreateRandomRewards();
    }

    public ChestRewardProvider ChestProvider { get; } = new();

    public static List<int> GetAllDefIds() => [.. GameContext.Definitions.GetAll<UIChestDefinition>(ObjectType.UiChest).Select(static look => look.DefId)];

    public void CreateRandomRewards()
    {
        var rewards = new IReward[Utils.RandomNumber(1, 5)];
        for (var i = 0; i < rewards.Length; i++)
        {
            rewards[i] = new ChestReward
            {
                DefId = Utils.RandomNumber(3, 200),
                ObjectType = Kinds[Utils.RandomNumber(0, Kinds.Length - 1)],
                Amount = Utils.RandomNumber(2, 16500),
            };
        }
        // Without chest definitions the look is left alone, but the rewards are still set.
        if (GetAllDefIds() is { Count: > 0 } ids)
        {
            // The remainder starts over after the last look: with 3 ids the indexes run 0, 1, 2,
            // 0.
            var look = UIChestDefinition.GetChestByDefId(GameContext.Definitions, ids[_defIdIdx++ % ids.Count]);
            ChestProvider.SetSpine(look?.Spine, look?.UiState);
        }
        ChestProvider.SetRewards(rewards);
    }
}
