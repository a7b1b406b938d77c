using System.Text.Json;

namespace Ostrel.Game.Models;

/// <summary>
/// The subscription on offer and the one that the player has. Asked for a benefit it answers for the one on offer too, so that
/// windows can show what it would bring: whoever grants one asks <see cref="IsActive"/> first.
/// </summary>
public sealed class SubscriptionModel : ContextEventDispatcher, ISavedModel
{
    private const int FirstOffer = 1;

    private readonly SavedList _saved = new("subscription");
    private SubscriptionPriceDefinition? _price;
    private int _purchased;

    public SubscriptionDefinition? Avail { get; set; }

    /// <summary>The one that was bought, also when it has run out.</summary>
    public SubscriptionDefinition? Active { get; private set; }

    /// <summary>When the offer last opened by itself; 0 for never.</summary>
    public int Shown { get; set; }

    /// <summary>Of the draw of the subscription's captain; 0 before the first.</summary>
    public double CptSeed { get; set; }

    /// <summary>The captain of this draw whom the player has taken; 0 for none.</summary>
    public int CptSoldOutDefId { get; set; }

    public int EndTime => _purchased + (_price?.Duration ?? 0);

    private static bool IsOn => GameContext.Features.IsEnabled(Feature.Subscription);

    public static SubscriptionDefinition? FindDefinition(int defId) =>
        GameContext.Definitions.GetDefinition<SubscriptionDefinition>(ObjectType.Subscription, defId);

    public void Init(JsonView data)
    {
        Avail = FindDefinition(data.Has("current_def_id") ? data.Int("current_def_id") : FirstOffer);
        _saved.Read(data.Array("item"), ReadRow);
    }

    public void Write(Utf8JsonWriter json)
    {
        if (Active is null && Avail is null)
            return;
        using var list = _saved.Write(json);
        // Reading ends at the row that runs.
        if (Avail is not null && Avail != Active)
            WriteRow(json, Avail);
        if (Active is not null)
            WriteRow(json, Active);
    }

    public void SetActive(SubscriptionDefinition definition, int purchased, SubscriptionPriceDefinition price) =>
        (Active, _purchased, _price) = (definition, purchased, price);

    public bool IsActive(int now) => IsOn && Active is not null && now < EndTime;

    public bool IsAvailable() => IsOn && GameContext.PlayerModel.Level >= Avail?.PlayerLevel;

    public bool UnlockedAtLevel(int playerLevel) => IsAvailable() && playerLevel == Avail!.PlayerLevel;

    /// <summary>The one that runs, else the one on offer.</summary>
    public SubscriptionDefinition? GetDefinition(int now) => IsActive(now) ? Active : IsAvailable() ? Avail : null;

    public int GetDefId(int now) => GetDefinition(now)?.DefId ?? 0;

    public bool GetCollectAll(int now) => GetDefinition(now)?.CollectAll ?? false;

    public IReadOnlyList<int>? GetCaptainDefIds(int now) => GetDefinition(now)?.CaptainDefIds;

    /// <summary>In per cent.</summary>
    public int GetStorageBonus(int now) => GetDefinition(now)?.StorageBonus ?? 0;

    /// <summary>It is time for the offer to open by itself.</summary>
    public bool ShowPopup(int now) =>
        !IsActive(now) && IsAvailable() && Avail!.ShowPopup && (Shown == 0 || now >= (long)Shown + Avail.ShowPopupDelay);

    /// <summary>It was paid for in a store and has not arrived yet.</summary>
    public bool WaitingToDelivery() => Avail?.PricesNew?.Any(price =>
        price is { IsFree: false, GemPrice: < 1 } && GameContext.PaymentService.WaitingToDelivery($"S{Avail.DefId}P{price.DefId}", price.InappId)) ?? false;

    public void DispatchUpdated() => DispatchEvent(new SubscriptionModelEvent(SubscriptionModelEvent.Updated));

    public void DispatchActivated() => DispatchEvent(new SubscriptionModelEvent(SubscriptionModelEvent.Activated));

    public void DispatchAvailUpdate() => DispatchEvent(new SubscriptionModelEvent(SubscriptionModelEvent.AvailUpdated));

    public void DispatchExpired() => DispatchEvent(new SubscriptionModelEvent(SubscriptionModelEvent.Expired));

    private bool ReadRow(JsonView row)
    {
        if (Active is not null)
        {
            _saved.Keep(row);
            return true;
        }
        if (FindDefinition(row.Int("def_id")) is not { } definition)
            return false;
        if (row.Flag("active"))
        {
            if (definition.GetPriceDef(row.Int("purchased_price_def_id")) is not { } price)
                return false;
            SetActive(definition, row.Int("purchased"), price);
        }
        CptSeed = row.Amount("captain_rotation_seed");
        CptSoldOutDefId = row.Int("captain_def_id");
        if (row.Int("shown") > 0 && definition == Avail)
            Shown = row.Int("shown");
        return true;
    }

    private void WriteRow(Utf8JsonWriter json, SubscriptionDefinition definition)
    {
        var bought = definition == Active;
        Span<byte> seed = stackalloc byte[32];
        CptSeed.TryFormat(seed, out var seedLength);
        json.WriteStartObject();
        json.WriteNumber("def_id", definition.DefId);
        json.WriteFlag("active", bought);
        json.WriteNumber("purchased", bought ? _purchased : 0);
        json.WriteNumber("purchased_price_def_id", bought ? _price!.DefId : 0);
        json.WriteNumber("shown", definition == Avail ? Shown : 0);
        json.WriteNumber("captain_def_id", CptSoldOutDefId);
        json.WriteString("captain_rotation_seed", seed[..seedLength]);
        json.WriteEndObject();
    }
}

public sealed class SubscriptionModelEvent(EventType<SubscriptionModelEvent> type) : ContextEvent(type.Name)
{
    /// <summary>Its benefits have been given or taken.</summary>
    public static readonly EventType<SubscriptionModelEvent> Updated = new("SubscriptionModelEvent.UPDATED");
    public static readonly EventType<SubscriptionModelEvent> Activated = new("SubscriptionModelEvent.ACTIVATED");
    public static readonly EventType<SubscriptionModelEvent> AvailUpdated = new("SubscriptionModelEvent.AVAIL_UPDATED");
    public static readonly EventType<SubscriptionModelEvent> Expired = new("SubscriptionModelEvent.EXPIRED");
}
