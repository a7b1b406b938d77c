/*
 * Keeps at most one pass and applies login data and later messages to it. Init takes the pass from
 * the saved rows or else makes a fresh one from the definitions, and both ways end in Begin. Later
 * updates name a pass by its definition id, and Find turns those meant for another pass into
 * no-ops. Activation, purchase and claimed tiers are announced by events; newly filled chests are
 * not.
 */
using System.Text.Json;

namespace Ostrel.Game.Models;

/// <summary>Holds the pass of the running event, if that has one.</summary>
public sealed class BattlepassesModel : ContextEventDispatcher, ISavedModel, IDisposable
{
    // The kinds of its rewards.
    public const string Standard = "standard";
    public const string Extra = "extra";
    public const string Bonus = "bonus";

    private readonly SavedList _saved = new(TagName.Battlepass);

    public BattlepassModel? Battlepass { get; private set; }

    public void Init(JsonView login)
    {
        // Saved rows come first, because a fresh pass made before them would occupy Battlepass and
        // ReadPass would only set the player's progress aside.
        _saved.Read(login, ReadPass);
        if (Battlepass is null && GameContext.Definitions.GetAll<BattlepassDefinition>(ObjectType.Battlepass).FirstOrDefault(IsRunning) is { } running)
            ActivatePass(running.DefId, dispatch: false);
    }

    public void Write(Utf8JsonWriter json)
    {
        if (Battlepass is null)
            return;
        using var list = _saved.Write(json);
        Battlepass.Write(json);
    }

    /// <summary>Points for a pass that is over buy nothing any more.</summary>
    public bool IsWorthless(IReward reward) => Battlepass?.Definition.IsPoints(reward) != true
        && GameContext.Definitions.GetAll<BattlepassDefinition>(ObjectType.Battlepass).Any(pass => pass.IsPoints(reward));

    /// <summary>The server has filled chests.</summary>
    public void UpdatePass(JsonView data) => Find(data.Int("def_id"))?.UpdateChestRewards(data);

    /// <summary>
    /// An unknown id leaves the present pass alone. Init passes false for dispatch, so login raises
    /// no Activated event.
    /// </summary>
    public void ActivatePass(int defId, bool dispatch = true)
    {
        if (FindDefinition(defId) is not { } definition)
            return;
        Begin(new BattlepassModel(definition));
        if (dispatch)
            DispatchEvent(new BattlepassesModelEvent(BattlepassesModelEvent.Activated, Battlepass!));
    }

    public void DeactivatePass(int defId)
    {
        if (Find(defId) is not { } pass)
            return;
        // Cleared before the event goes out, so listeners already find no pass here and
        // CanClaimNow is false for a window still showing the old one. The event carries the pass
        // for them.
        Battlepass = null;
        DispatchEvent(new BattlepassesModelEvent(BattlepassesModelEvent.Deactivated, pass));
    }

    public void UpdatePurchased(int defId, int purchased)
    {
        if (Find(defId) is not { } pass)
            return;
        pass.Purchased = purchased;
        DispatchEvent(new BattlepassesModelEvent(BattlepassesModelEvent.PurchasedUpdate, pass));
    }

    /// <summary>The next reward of that kind has been taken.</summary>
    public void ClaimReward(int defId, string? type)
    {
        if (Find(defId) is not { } pass)
            return;
        // Bonus chests have no track, so GetTrack would give null for them; their count stops at
        // the limit, if there is one. A track skips tiers without a reward: with tiers 1, 2 and 3
        // and nothing in 2, a claim after 1 moves to 3.
        if (type == Bonus)
            pass.IncreaseBonusTierId();
        else
            pass.GetTrack(type)?.IncreaseTierId();
        DispatchEvent(new BattlepassesModelEvent(BattlepassesModelEvent.TierUpdate, pass));
    }

    public void Dispose()
    {
        Battlepass?.Dispose();
        Battlepass = null;
    }

    private static BattlepassDefinition? FindDefinition(int defId) =>
        GameContext.Definitions.GetDefinition<BattlepassDefinition>(ObjectType.Battlepass, defId, logMissingDefinition: false);

    private static bool IsRunning(BattlepassDefinition definition) => GameContext.EventsModel.IsActive(definition.EventId);

    /// <summary>
    /// With no pass held, the comparison of null with defId is false, so the result is null as
    /// well.
    /// </summary>
    private BattlepassModel? Find(int defId) => Battlepass?.DefId == defId ? Battlepass : null;

    private void Begin(BattlepassModel pass)
    {
        Battlepass = pass;
        // Runs after UpdateData in ReadPass, so the free pass overrides the purchase state that
        // was saved.
        if (AppConfig.PassIsFree)
            pass.Purchased = BattlepassModel.IsPurchased;
    }

    /// <summary>
    /// False only for a row whose definition is unknown. The first row with a running event becomes
    /// the pass; rows that are over, or come after it, are handed to Keep. With rows 3 (over) and 5
    /// (running), 3 is kept and 5 is used.
    /// </summary>
    private bool ReadPass(JsonView row)
    {
        if (FindDefinition(row.Int("def_id")) is not { } definition)
            return false;
        if (Battlepass is not null || !IsRunning(definition))
        {
            _saved.Keep(row);
            return true;
        }
        var pass = new BattlepassModel(definition);
        pass.UpdateData(row);
        Begin(pass);
        return true;
    }
}

public sealed class BattlepassesModelEvent(EventType<BattlepassesModelEvent> type, BattlepassModel battlepass) : ContextEvent(type.Name)
{
    public static readonly EventType<BattlepassesModelEvent> Activated = new("BattlepassesModelEvent.ACTIVATED");
    public static readonly EventType<BattlepassesModelEvent> Deactivated = new("BattlepassesModelEvent.DEACTIVATED");
    public static readonly EventType<BattlepassesModelEvent> TierUpdate = new("BattlepassesModelEvent.TIER_UPDATE");
    public static readonly EventType<BattlepassesModelEvent> PurchasedUpdate = new("BattlepassesModelEvent.PURCHASED_UPDATE");

    public BattlepassModel Battlepass { get; } = battlepass;
}
