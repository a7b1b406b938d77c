/*
 * Holds the player's profile, level, experience, payments, gifts and login counts, filled from the
 * login response by Init and saved in part by Write. Experience and level move separately:
 * UpdateXp only adds, and UpdateToLevel later raises the level while both the reported level and
 * the experience allow it. UpdateLevelData must follow each change of Level, since XpNext, the
 * medians and Rewards are copies from that level's definition. Changes made while playing are
 * mostly announced as PlayerModelEvent. A midnight trigger keeps LoginCount current until Dispose
 * removes it.
 */
using System.Text.Json;

namespace Ostrel.Game.Models;

/// <summary>Who the player is, and how far he has come. Experience is counted here; only the server raises the level.</summary>
public sealed class PlayerModel : ContextEventDispatcher, ISavedModel, IDisposable
{
    private const string DefaultNameCode = "SPBP008";
    private const string GeneratedNameStart = "velmora_player";
    private const double BigPackPrice = 100;

    private readonly SavedList _savedGifts = new("gift");
    private readonly List<int> _collectedGifts = [];
    /// <summary>
    /// One count for each day; the front one is dropped at midnight and the last stands for the
    /// coming day.
    /// </summary>
    private readonly Queue<int> _dailyLogins = [];
    private int _newsCount;
    private int _paymentCount;
    private bool _newFleet;
    private string? _firstName;
    private string? _portalEmail;

    public int Level { get; private set; }

    /// <summary>Gained within the present level.</summary>
    public double Xp { get; private set; }

    /// <summary>The experience that completes the present level.</summary>
    public double XpNext { get; private set; }

    public int MedianCapacity { get; private set; }

    public int MedianCrew { get; private set; }

    /// <summary>What completing the present level brings.</summary>
    public IReadOnlyList<RewardDefinition> Rewards { get; private set; } = [];

    public string? Pid { get; private set; }

    public string? SessionId { get; private set; }

    public int PlayerType { get; private set; }

    public string? GameFbId { get; private set; }

    public string? PortalId { get; private set; }

    public string? PlayerCurrency { get; private set; }

    /// <summary>When the player was last seen before this session.</summary>
    public double LastRegen { get; private set; }

    public string? FreshdeskUrl { get; private set; }

    /// <summary>Ruins stand where the definitions put them.</summary>
    public bool DefaultRuin { get; private set; }

    /// <summary>In seconds; -1 when the player is not to be asked.</summary>
    public int ShowRatingPopupDelay { get; private set; } = -1;

    /// <summary>The group of players whose packs he is offered.</summary>
    public string? Segment { get; private set; }

    /// <summary>0 unless he has asked for his account to be deleted.</summary>
    public int DeleteWillOccureAt { get; private set; }

    /// <summary>His logins of the last days.</summary>
    public int LoginCount { get; private set; }

    public bool IsPayer { get; private set; }

    public double Revenue { get; private set; }

    public double PaymentMax { get; private set; }

    /// <summary>What he paid in the server's recent period.</summary>
    public double PaymentTwm { get; private set; }

    public double PaymentTwmCount { get; private set; }

    public int BigPacksBoughtIn2Months { get; private set; }

    /// <summary>
    /// Rounded to hundredths, and 0 without payments so that nothing is divided by zero. Revenue 10
    /// from 3 payments gives 333.33 + 0.5, floored to 333, so 3.33.
    /// </summary>
    public double PaymentAvg => Revenue == 0 || _paymentCount <= 0 ? 0 : Math.Floor(Revenue * 100 / _paymentCount + 0.5) / 100;

    public IReadOnlyList<int> CollectedGifts => _collectedGifts;

    /// <summary>As the login told them; null once the offers have moved on.</summary>
    public IReadOnlyList<VintageOfferServerData>? VintageOffers { get; private set; }

    public int NewsCount
    {
        get => _newsCount;
        set
        {
            // An unchanged value raises no event.
            if (_newsCount == value)
                return;
            _newsCount = value;
            Dispatch(PlayerModelEvent.NewsCountChanged);
        }
    }

    /// <summary>A player who never chose a name has the usual one of his language.</summary>
    public string FirstName =>
        string.IsNullOrEmpty(_firstName)
        || _firstName.Contains(DefaultNameCode, StringComparison.Ordinal)
        || _firstName.StartsWith(GeneratedNameStart, StringComparison.OrdinalIgnoreCase)
            ? _firstName = GameContext.Localization.GetValue(DefaultNameCode)
            : _firstName;

    public bool HasPortalAccount => !string.IsNullOrEmpty(_portalEmail) || !string.IsNullOrEmpty(PortalId);

    public UIView FleetID => _newFleet ? UIView.FleetOverview2 : UIView.FleetOverview;

    public UIView GemPaymentConfirmID =>
        GameContext.Features.IsEnabled(Feature.NewShipflow) ? UIView.GemPaymentConfirmation2 : UIView.GemPaymentConfirmation;

    public void Init(JsonView login)
    {
        Xp = login.Amount("xp");
        Level = login.Int("level");
        // Needs Level from the line before, which selects the definition.
        UpdateLevelData();
        ReadProfile(login);
        ReadPayments(login);
        ReadDailyLogins(login.Text("daily_login"));
        _savedGifts.Read(login, ReadGift);
        VintageOffers = login.List(
            "vintage_offer", "item", static row => new VintageOfferServerData(row.Int("def_id"), row.Int("object_id"), row.Int("level")));
        // Adds nothing; it is called for its XpChanged event, once the login data is in place.
        UpdateXp(0);
        GameContext.SynchronizedTime.AtMidnight(UpdateDailyCount);
    }

    public void Write(Utf8JsonWriter json)
    {
        json.WriteNumber("level", Level);
        json.WriteNumber("xp", Xp);
        json.WriteNumber("news_count", _newsCount);
        // Rounded as in ReadPayments, so the sums stay at two decimals through saving and loading.
        json.WriteNumber("rv", Hundredths(Revenue));
        json.WriteNumber("payment_maximum", Hundredths(PaymentMax));
        json.WriteNumber("payment_count", _paymentCount);
        using (_savedGifts.Write(json))
        {
            foreach (var gift in _collectedGifts)
            {
                json.WriteStartObject();
                json.WriteNumber("def_id", gift);
                json.WriteEndObject();
            }
        }
    }

    /// <summary>
    /// Never touches Level, even when Xp passes XpNext; IsLevelDue then turns true, unless this is
    /// the last level, and UpdateToLevel does the rest.
    /// </summary>
    public void UpdateXp(double delta)
    {
        Xp += delta;
        Ledger.Note(delta, "experience");
        Dispatch(PlayerModelEvent.XpChanged);
    }

    /// <summary>Rises towards the level that the server reports, as far as the experience reaches.</summary>
    public void UpdateToLevel(int level)
    {
        // Both limits count. At level 3 with 250 experience, a reported level 5 and needs of 100
        // and then 200, the player rises to 4 with 150 left and stops there, as 150 is below 200.
        while (Xp >= XpNext && Level < level)
        {
            var completed = Level++;
            // Must come before UpdateLevelData, which overwrites XpNext with the need of the new
            // level.
            Xp -= XpNext;
            UpdateLevelData();
            // No further level can use up what is left, so it is taken out of Xp and paid in
            // another form.
            if (IsAtLastLevel)
            {
                (var over, Xp) = (Xp, 0);
                // Level is already the last one here, so PaidIn turns the experience into coins
                // and Book doesn't lead back into UpdateXp.
                PendingRewards.Book(ObjectType.Xp, 0, over);
            }
            // Rewards already belongs to the new level by now, so listeners need RewardLevel to
            // find what was earned. A rise from 3 to 5 sends 4 with reward level 3, then 5 with
            // reward level 4.
            DispatchEvent(new PlayerModelEvent(PlayerModelEvent.LevelChanged) { CurrentLevel = Level, RewardLevel = completed });
        }
        // Sent even if no level was gained.
        Dispatch(PlayerModelEvent.XpChanged);
    }

    /// <summary>The server has yet to grant the next level.</summary>
    public bool IsLevelDue => Xp >= XpNext && !IsAtLastLevel;

    /// <summary>Experience is paid in coins from here on.</summary>
    public bool IsAtLastLevel => GetDefinitionForLevel(Level + 1) is null;

    /// <summary>Null above the highest level.</summary>
    public LevelupDefinition? GetDefinitionForLevel(int level) =>
        GameContext.Definitions.GetDefinition<LevelupDefinition>(ObjectType.LevelUp, level, logMissingDefinition: false);

    /// <summary>Rewards as this player is paid them: without what is worthless by now, and with the coins for experience among the others.</summary>
    public IReadOnlyList<IReward> Earns(IReadOnlyList<IReward> rewards)
    {
        // The list is copied only if something has to go; otherwise the caller may get back the
        // very list it passed in.
        if (rewards.Any(GameContext.Battlepasses.IsWorthless))
            rewards = [.. rewards.Where(static reward => !GameContext.Battlepasses.IsWorthless(reward))];
        if (!IsAtLastLevel || !rewards.Any(IsExperience))
            return rewards;
        // Experience and coins are added one to one into a single reward at the front: 50
        // experience, 200 coins and a ship become 250 coins and the ship.
        var coins = rewards.Where(static reward => IsExperience(reward) || IsCoins(reward)).Sum(static reward => reward.Amount);
        return
        [
            new GeneratedRewardData(ObjectType.Material, Material.Coin, coins),
            .. rewards.Where(static reward => !IsExperience(reward) && !IsCoins(reward)),
        ];
    }

    public void CollectGift(int giftDefId)
    {
        _collectedGifts.Add(giftDefId);
        Dispatch(PlayerModelEvent.GiftCollected);
    }

    public void AddRevenue(double value)
    {
        // Count, sum and maximum move together, because PaymentAvg is worked out from the first
        // two. The figures of the recent period stay as the login gave them.
        _paymentCount++;
        Revenue += value;
        PaymentMax = Math.Max(PaymentMax, value);
        Dispatch(PlayerModelEvent.RevenueChanged);
    }

    public void ClearVintageOffers() => VintageOffers = null;

    /// <summary>
    /// Without this the clock would still hold the callback and call a disposed model at midnight.
    /// </summary>
    public void Dispose() => GameContext.SynchronizedTime.RemoveTrigger(UpdateDailyCount);

    private static bool IsExperience(IReward reward) => reward.ObjectType == ObjectType.Xp;

    private static bool IsCoins(IReward reward) => reward.ObjectType == ObjectType.Material && reward.DefId == Material.Coin;

    /// <summary>
    /// Rounds halves up to two decimals: 4.999 becomes 499.9 + 0.5, floored to 500, so 5.
    /// </summary>
    private static double Hundredths(double value) => Math.Floor(value * 100 + 0.5) / 100;

    private void ReadProfile(JsonView login)
    {
        PlayerType = login.Int("player_type");
        Pid = login.Text("pid");
        SessionId = login.Text("session_id");
        _newsCount = login.Int("news_count");
        _firstName = login.Text("first_name");
        GameFbId = login.Text("game_fb_id");
        PortalId = login.Text("portal_fb_id");
        _portalEmail = login.Text("portal_email");
        PlayerCurrency = login.Text("currency");
        LastRegen = login.Amount("last_regen");
        _newFleet = login.Flag("new_fleet");
        FreshdeskUrl = login.Text("freshdesk_url");
        DefaultRuin = login.Flag("default_ruin");
        // A missing object gives -1 and not 0, since 0 would be a delay of no seconds.
        ShowRatingPopupDelay = login.Object("show_rating_popup")?.Int("delay") ?? -1;
        Segment = login.Text("pack_segment");
        DeleteWillOccureAt = login.Object("pending_deletion")?.Int("delete_will_occure_at") ?? 0;
    }

    private void ReadPayments(JsonView login)
    {
        PaymentMax = Hundredths(login.Amount("payment_maximum"));
        Revenue = Hundredths(login.Amount("rv"));
        _paymentCount = login.Int("payment_count");
        PaymentTwm = login.Amount("payment_twm");
        PaymentTwmCount = login.Amount("payment_twm_count");
        // Only prices above the limit count; exactly 100 does not.
        BigPacksBoughtIn2Months = login.List("payment", "item", static row => row.Number("price")).Count(static price => price > BigPackPrice);
        IsPayer = login.Flag("ip");
    }

    private void ReadDailyLogins(string? counts)
    {
        // Without counts the queue stays empty and LoginCount 0.
        if (counts is null)
            return;
        var logins = 0;
        foreach (var day in counts.AsSpan().Split(','))
        {
            // The last count is still needed after the loop, where it is queued a second time but
            // not added to LoginCount. From "1,0,2" the count is 3 and the queue 1, 0, 2, 2; at
            // midnight the 1 goes and the count becomes 4.
            logins = NumberText.ParseInt(counts.AsSpan(day));
            _dailyLogins.Enqueue(logins);
            LoginCount += logins;
        }
        // Who is still playing at midnight has come on the next day too.
        _dailyLogins.Enqueue(logins);
    }

    private bool ReadGift(JsonView row)
    {
        // A row needs an id above 0; any other is refused and adds no gift.
        if (row.Int("def_id") is not (> 0 and var defId))
            return false;
        _collectedGifts.Add(defId);
        return true;
    }

    private void UpdateDailyCount()
    {
        // Doesn't throw on an empty queue, which happens when the login brought no counts or the
        // days have run out.
        _dailyLogins.TryDequeue(out _);
        LoginCount = _dailyLogins.Sum();
        // Asks for the next midnight again, as Init did for the first.
        GameContext.SynchronizedTime.AtMidnight(UpdateDailyCount);
        Dispatch(PlayerModelEvent.LoginCountChanged);
    }

    private void UpdateLevelData()
    {
        var definition = GetDefinitionForLevel(Level);
        // Without a definition the need becomes int.MaxValue, which keeps ordinary amounts of
        // experience from completing the level; the medians get the same value and Rewards is
        // empty.
        XpNext = definition?.Xp ?? int.MaxValue;
        MedianCapacity = definition?.MedianCapacity ?? int.MaxValue;
        MedianCrew = definition?.MedianCrew ?? int.MaxValue;
        Rewards = definition?.Rewards ?? [];
    }

    private void Dispatch(EventType<PlayerModelEvent> type) => DispatchEvent(new PlayerModelEvent(type));
}
