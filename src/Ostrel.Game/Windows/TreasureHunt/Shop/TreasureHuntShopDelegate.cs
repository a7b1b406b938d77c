/*
 * Holds what must outlive a single card while the shop is open. A purchase reported by the shop
 * model is noted with its time and passed on to the cards through Bought. A card that offers a
 * video asks CanWatch() and WatchEnabled(), then calls Watch(), whose end runs the speedup command
 * for that slot.
 */
namespace Ostrel.Game.Windows;

/// <summary>What the cards of the shop share: the videos that shorten a wait, and the stamps, which outlast a card's redrawing.</summary>
public sealed class TreasureHuntShopDelegate(Action closeShop) : BaseViewController
{
    private static readonly Logger Log = Logger.Of<TreasureHuntShopDelegate>();

    /// <summary>
    /// Slot id to the local time of its last purchase, in milliseconds; SinceBought() turns that
    /// into seconds.
    /// </summary>
    private readonly Dictionary<int, double> _boughtAt = [];
    private RewardVideo? _video;

    /// <summary>Carries the slot.</summary>
    public UISignal1<int> Bought { get; } = new();

    private static int Now => GameContext.SynchronizedTime.Timestamp;

    public override void Start()
    {
        base.Start();
        _video = new RewardVideo(VideoRewardPlacement.TreasureHuntShopCooldown, repeats: true);
        MapListener(GameContext.TreasureHuntShop, TreasureHuntShopModelEvent.Bought, OnItemBought);
    }

    public override void Stop()
    {
        // Comes first, because ReleaseVideo() does nothing while Started is true.
        base.Stop();
        ReleaseVideo();
    }

    public void CloseShop() => closeShop();

    /// <summary>Seconds; without end for a slot that was not bought in this window.</summary>
    public double SinceBought(int slotId) => (SynchronizedTime.LocalTime - _boughtAt.GetValueOrDefault(slotId, double.NegativeInfinity)) / 1000;

    public bool CanWatch(TreasureHuntShopItem item) => item.RemainingVideoAds > 0 && _video!.IsAvailable;

    public bool WatchEnabled(TreasureHuntShopItem item) =>
        !_video!.IsPlaying && !item.HasVideoAdCooldown(Now) && item.IsVideoAdEnabledBeforeEndTime(Now);

    public void Watch(TreasureHuntShopItem item)
    {
        // Asked again here, because a card refreshes its look only now and then and a press may
        // come after the answer has changed.
        if (!CanWatch(item) || !WatchEnabled(item))
            return;
        Log.Debug("watch started {0}", item.SlotId);
        new TreasureHuntShowAd(item).Execute();
        _video!.Play(success => OnVideoRewardComplete(item, success), item.MapDefId, item.SlotId);
    }

    private void OnItemBought(TreasureHuntShopModelEvent bought)
    {
        // Noted before the signal goes out: the card's handler reads SinceBought() at once and
        // would otherwise find no fresh stamp.
        _boughtAt[bought.AffectedSlotId] = SynchronizedTime.LocalTime;
        Bought.Dispatch(bought.AffectedSlotId);
    }

    private void OnVideoRewardComplete(TreasureHuntShopItem item, bool success)
    {
        Log.Debug("watch complete, succes: {0}", success ? "true" : "false");
        new TreasureHuntShopSpeedupItem(success, item.SlotId, item.MapDefId).Execute();
        ReleaseVideo();
    }

    /// <summary>A video that outlasts the window still counts.</summary>
    private void ReleaseVideo()
    {
        // Reached from Stop() and from the end of a video. If one is still playing at Stop(), it
        // is kept, and its completion comes back here.
        if (!Started && _video is { IsPlaying: false })
            _video.Dispose();
    }
}
