/*
 * Runs the recruitment slots by four alarms: for the next draw, for the start and the end of timed
 * slots, and for videos. Init must run first, since it arms the alarms and begins to listen for
 * server responses. When a draw is due, the old slots are removed and a new draw is requested; a
 * response that holds one refills the model and sets the alarm for the following draw. The slots
 * and captains themselves live in CaptainsNewModel, and this class changes them and then announces
 * it there.
 */
namespace Ostrel.Game.Models;

/// <summary>Keeps the tavern's recruitment slots in time, and changes the captains' shards, ranks and levels.</summary>
public sealed class CaptainsNewController : IDisposable
{
    /// <summary>The badge of a new draw of the slots.</summary>
    public static readonly CaptainNotif RotationNotif = new(1);

    /// <summary>The badge of a draw that a video pays for.</summary>
    public static readonly CaptainNotif VideoRewardNotif = new(2);

    private readonly Alarm _rotation;
    private readonly Alarm _start;
    private readonly Alarm _end;
    private readonly Alarm _video;
    /// <summary>
    /// Null until Init finds a tavern. Model then falls back on the game context, so shards and
    /// levels can be changed before that.
    /// </summary>
    private CaptainsNewModel? _model;
    private CommunicationStack? _stack;

    public CaptainsNewController()
    {
        _rotation = new Alarm(OnGachaRotationTime);
        _start = new Alarm(OnGachaStartTime);
        _end = new Alarm(OnGachaEndTime);
        _video = new Alarm(OnGachaVideoTime);
    }

    private static int Now => GameContext.SynchronizedTime.Timestamp;

    private static NotificationModel Badges => GameContext.NotificationModel;

    private CaptainsNewModel Model => _model ?? GameContext.CaptainsNewModel;

    /// <summary>Does nothing until the city has a tavern.</summary>
    public void Init(CaptainsNewModel model)
    {
        if (!GameContext.BuildablesModel.TavernBuilt)
            return;
        _model = model;
        SetTriggerGachaRotationTime();
        SetTriggerGachaStartTime();
        SetTriggerGachaEndTime();
        SetTriggerVideoGacha();
        _stack = GameContext.CommunicationStack;
        _stack.AddEventListener(CommunicationStackEvent.ResponseRecieved, OnResponseRecieved);
    }

    /// <summary>The slots that the tavern shows now.</summary>
    public List<CaptainGachaSlot> GetCurrentGatchaSlots() =>
        [.. Model.GatchaSlots.Where(static slot => Now >= slot.Def.StartTime && (slot.Def.EndTime == 0 || Now <= slot.Def.EndTime) && !slot.IsSoldOut)];

    public void AddShard(int defId, int amount)
    {
        // A captain whom the model does not hold, such as a hidden one, is passed over without an
        // event.
        if (Model.GetCaptain(defId) is not { } captain)
            return;
        captain.Shards += amount;
        if (captain.IsHireable)
            Badges.CreateNotification(captain.Def);
        Model.Announce(CaptainsNewModelEvent.ShardsAdded, defId);
    }

    public void LevelUpCaptain(int defId)
    {
        if (Model.GetCaptain(defId) is not { } captain)
            return;
        captain.Level++;
        Model.Announce(CaptainsNewModelEvent.CaptainLeveluped, defId);
    }

    public void TierUpCaptain(int defId)
    {
        if (Model.GetCaptain(defId) is not { } captain)
            return;
        captain.TierUp();
        Model.Announce(CaptainsNewModelEvent.CaptainTieruped, defId);
    }

    /// <summary>A new draw that the player has not seen, or one that a video pays for.</summary>
    public bool HasOffers => ShowRotationNotif() || ShowVideoRewardNotif();

    public bool ShowRotationNotif() => Badges.HasNotification(RotationNotif);

    public void MarkRotationNotifSeen() => Badges.RemoveNotification(RotationNotif);

    /// <param name="slot">Null asks for any slot.</param>
    public bool ShowVideoRewardNotif(CaptainGachaSlot? slot = null) =>
        Badges.HasNotification(VideoRewardNotif) && (slot is null ? Model.GetVideoGachaSlots() : [slot]).Exists(static one => one.VideoGachaTime < Now);

    public void MarkVideoRewardNotifSeen() => Badges.RemoveNotification(VideoRewardNotif);

    public void SetTriggerVideoGacha() => SetToNext(_video, Model.GetVideoGachaSlots().Select(static slot => slot.VideoGachaTime));

    public void Dispose()
    {
        // The stack is null when Init never ran or found no tavern, and then there is no listener
        // to remove.
        _stack?.RemoveEventListener(CommunicationStackEvent.ResponseRecieved, OnResponseRecieved);
        _rotation.Dispose();
        _start.Dispose();
        _end.Dispose();
        _video.Dispose();
    }

    /// <summary>What the player is paying for, or the server still drawing, must not be rotated away.</summary>
    private bool IsPostpone(CaptainGachaSlot slot) =>
        (slot.Def.ForHardCurrency && GameContext.PaymentService.WaitingToDelivery(slot.ProductId, slot.Def.InappId))
        || Model.PaidSlotIds.Contains(slot.Def.DefId)
        || slot.IsPlayingVideoAdd
        || slot.IsLoading;

    /// <summary>
    /// False as well while there is no UI or another controller holds the view.
    /// </summary>
    private static bool IsGachaShown() => GameContext.UI?.ControllerFor(UIView.TavernNew) is IRecruitmentWindow { IsInGachaTab: true };

    private static void CreateBadge(CaptainNotif badge)
    {
        // No second badge is made while one stands, and none while the player is looking at the
        // slots anyway.
        if (!Badges.HasNotification(badge) && !IsGachaShown())
            Badges.CreateNotification(badge);
    }

    /// <summary>
    /// Sets the alarm to the earliest time still ahead. With Now at 100, the times 0, 90, 150 and
    /// 200 and secondsAfter 1, it is set to 151. An end time of 0, which means no end, is filtered
    /// out in the same way. The cast to int? makes Min give null for an empty sequence instead of
    /// throwing, and the alarm is then left as it was.
    /// </summary>
    private static void SetToNext(Alarm alarm, IEnumerable<int> times, int secondsAfter = 0)
    {
        if (times.Where(static time => time > Now).Min(static time => (int?)time) is { } next)
            alarm.Set(next + secondsAfter);
    }

    private void SetTriggerGachaRotationTime() => _rotation.Set(Model.GatchaRotTime);

    private void SetTriggerGachaStartTime() => SetToNext(_start, Model.ActiveDefs.Select(static def => def.StartTime));

    /// <summary>A slot is still on offer in the second of its end.</summary>
    private void SetTriggerGachaEndTime() => SetToNext(_end, Model.ActiveDefs.Select(static def => def.EndTime), secondsAfter: 1);

    private void OnGachaRotationTime()
    {
        // One busy slot holds back the whole draw, which is tried again each second until none is
        // busy.
        if (Model.GatchaSlots.Any(IsPostpone))
        {
            _rotation.Set(Now + 1);
            return;
        }
        Model.RemoveRotationSlots();
        Model.Announce(CaptainsNewModelEvent.GachaSlotsUpdated);
        // The alarm is not set again here, as GatchaRotTime still holds the time that has just
        // passed. OnResponseRecieved does it once the new time is known.
        _stack!.AddTask(new GenerateCaptainsGacha(), triggerUpdate: true);
    }

    private void OnGachaStartTime()
    {
        CreateBadge(RotationNotif);
        Model.Announce(CaptainsNewModelEvent.GachaSlotsUpdated);
        // The alarm stands for one start only, so the next one is looked up after each.
        SetTriggerGachaStartTime();
    }

    private void OnGachaEndTime()
    {
        Model.Announce(CaptainsNewModelEvent.GachaSlotsUpdated);
        SetTriggerGachaEndTime();
    }

    private void OnGachaVideoTime()
    {
        Model.Announce(CaptainsNewModelEvent.GachaVideoaddUpdated);
        SetTriggerVideoGacha();
    }

    private void OnResponseRecieved(CommunicationStackEvent e)
    {
        if (new JsonView(e.Data).Object("push") is not { } push)
            return;
        // Changes to single slots are merged in without removing others. Coming alone, they bring
        // no badge and leave the rotation alarm as it is.
        var hasVideo = push.Object("captain_gacha_slots") is { } changed && AnnounceSlots(Model.UpdateGachaSlots(changed));
        if (!push.Has("captain_gacha"))
            return;
        CreateBadge(RotationNotif);
        // Must come before UpdateGacha, or the slots just drawn would be removed with the old
        // ones.
        Model.RemoveRotationSlots();
        // The |= always evaluates its right side. With a short-circuiting || the new draw would
        // not be read whenever hasVideo was already true.
        hasVideo |= AnnounceSlots(Model.UpdateGacha(push));
        if (hasVideo)
            CreateBadge(VideoRewardNotif);
        // Only after UpdateGacha does GatchaRotTime hold the time of the next draw.
        SetTriggerGachaRotationTime();
    }

    /// <summary>True when a video pays for one of them.</summary>
    private bool AnnounceSlots(List<CaptainGachaSlot> updated)
    {
        // A push that named no known slot changes nothing on show, so it stays silent.
        if (updated.Count > 0)
            Model.Announce(CaptainsNewModelEvent.GachaSlotsUpdated);
        return updated.Exists(static slot => slot.IsVideoReward);
    }
}
