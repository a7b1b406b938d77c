namespace Ostrel.Game.Models;

/// <summary>The social network: posts about what the player has achieved, and the permission to see his friends.</summary>
public interface IFacebookService : IDisposable
{
    /// <summary>Without it nothing is posted, and no window shows a button to share.</summary>
    bool WallpostEnabled { get; }

    void PostPurchase(ObjectType objectType, int id);

    void PostLevelUp(int level);

    void PostContractComplete(int defId);

    void PostGlobalContractObjectiveComplete(int defId);

    void PostUpgradeShip(int instId);

    void RequestFriendPermissions(Action onSuccess, Action<GameError>? onFail);
}
