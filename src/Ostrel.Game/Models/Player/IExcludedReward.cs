namespace Ostrel.Game.Models;

/// <summary>Something that a draw must not give, such as the goods that a contract asks for.</summary>
public interface IExcludedReward
{
    ObjectType? Type { get; }

    int DefId { get; }
}
