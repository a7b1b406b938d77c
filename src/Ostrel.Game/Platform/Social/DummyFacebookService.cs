/*
 * Turns each game event into a method name and a small JSON object and hands both to the virtual
 * Publish, which does nothing here. A subclass that overrides Publish therefore receives every
 * post without touching the Post methods. RequestFriendPermissions likewise calls neither callback
 * until a subclass overrides it.
 */
using System.Text.Json.Nodes;

namespace Ostrel.Game.Platform;

/// <summary>Posts nothing and never answers. The other kinds add what they can do.</summary>
public class DummyFacebookService : IFacebookService
{
    public virtual bool WallpostEnabled => false;

    public void PostPurchase(ObjectType objectType, int id) => Publish("purchase", new() { ["type"] = objectType.ToString(), ["def_id"] = id.ToString() });

    /// <summary>
    /// The level goes as a JSON number, the ids as strings.
    /// </summary>
    public void PostLevelUp(int level) => Publish("level_up", new() { ["level"] = level });

    public void PostContractComplete(int defId) => Publish("confirm_contractor_quest", new() { ["def_id"] = defId.ToString() });

    public void PostGlobalContractObjectiveComplete(int defId) => Publish("confirm_global_contractor_objective", new() { ["def_id"] = defId.ToString() });

    public void PostUpgradeShip(int instId) => Publish("upgrade_ship", new() { ["inst_id"] = instId.ToString() });

    public virtual void RequestFriendPermissions(Action onSuccess, Action<GameError>? onFail)
    {
    }

    public virtual void Dispose()
    {
    }

    protected virtual void Publish(string methodName, JsonObject post)
    {
    }
}
