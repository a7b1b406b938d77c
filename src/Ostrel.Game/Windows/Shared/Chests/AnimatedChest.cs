namespace Ostrel.Game.Windows;

/// <summary>
/// A chest opens, and sparks carry its contents to their cards. The window books nothing: its opener does that.
/// </summary>
public sealed class AnimatedChest : Window<ChestRewardProvider>
{
    private const double SpineScale = 1.3;

    /// <summary>Seconds after which the contents come out of a chest that will not open.</summary>
    private const double Patience = 3;

    /// <summary>Seconds after which the player may go before the server has said what is inside.</summary>
    private const double LongestWait = 10;
    private const double ButtonWay = 200;

    /// <summary>Seconds between two trails; after the first few they hurry.</summary>
    private const double SlowStep = 0.3, FastStep = 0.1;
    private const int SlowTrails = 5;

    private readonly List<AnimatedChestReward> _rewardViews = [];

    [Component] private Image imgTrail = null!;
    [Component] private ICanHaveChildren grpRoot = null!, grpChest = null!;
    [Component] private IBaseControl grpPoint = null!, grpVideo = null!;
    [Component] private Button btnCollect = null!;

    private DevariParticleUIControl _particleControl = null!;
    private KeyboardTrait? _keyboard;
    private bool _isOpen;

    /// <summary>Everything is in its place. Whoever comes later than that waits for <see cref="OnAnimFinished"/> in vain.</summary>
    public bool AnimFinished { get; private set; }

    public UISignal0 OnAnimFinished { get; } = new();

    /// <summary>The guide points at it.</summary>
    public Button BtnCollect => btnCollect;

    /// <summary>Shows the window, which still wants its data.</summary>
    public static AnimatedChest? Open() => GameContext.UI.ShowView(UIView.AnimatedChest, UILayerType.AnimatedChest) as AnimatedChest;

    public override void Start()
    {
        base.Start();
        MapButton(btnCollect, OnBtnCollect);
    }

    /// <summary>Offers a video that multiplies the contents.</summary>
    public VideoOffer InitVideoReward(string placement, int defId, int instId)
    {
        var video = Own(new VideoOffer(View, placement, multiplier => _rewardViews.ForEach(reward => reward.AnimateMultiplier(multiplier))));
        video.Offer(defId, instId);
        return video;
    }

    protected override void Begin(ChestRewardProvider chest)
    {
        PlayFx(FxKey.UiOpen);
        grpVideo.Alpha = btnCollect.Alpha = 0;
        if (chest.Rewards is not null)
        {
            AnimateChest();
            return;
        }
        View.CurrentState = "LOADING";
        MapSignal(chest.OnRewardsUpdate, OnRewardsAdded);
        MapTrigger(AllowClosing, LongestWait);
    }

    protected override void Cleanup() => OnAnimFinished.RemoveAll();

    private void OnRewardsAdded()
    {
        UnmapSignal(Data.OnRewardsUpdate, OnRewardsAdded);
        UnmapTrigger(AllowClosing);
        btnCollect.Alpha = 0;
        View.ChangeStateToDefault();
        AnimateChest();
    }

    private void AnimateChest()
    {
        var rewards = Data.Rewards!;
        View.CurrentState = UIText.Of(rewards.Count);
        View.CurrentState = Data.SpineUIState;
        for (var i = 0; View.Find<NestedView>($"nvReward{i + 1}") is { } slot; i++)
        {
            // A card that is only transparent would lie over the others, and take the pointer from them.
            slot.Visible = i < rewards.Count;
            if (slot.Visible)
                _rewardViews.Add(Own(new AnimatedChestReward(slot, rewards[i])));
        }
        grpRoot.AddChild(_particleControl = new DevariParticleUIControl(GameContext.UIFactory));
        MapTrigger(OnChestOpen, Patience);
        if (Data.Spine is not { } spine)
            return;
        var chest = new DevariSpineUIControlNew(GameContext.UIFactory);
        chest.Init(spine, SpineScale);
        grpChest.AddChild(chest);
        chest.AddEventListener("chest_open", OnChestOpen);
        chest.AddEventListener("chest_open_end", () => chest.PlayAnim("loop"));
        chest.PlayAnim("open", loop: false);
    }

    private void OnChestOpen()
    {
        if (_isOpen)
            return;
        _isOpen = true;
        var module = new UITrailParticleEmitterModule();
        var delay = 0.0;
        for (var i = 0; i < _rewardViews.Count; i++)
        {
            var point = new UITrailData(grpPoint.X, grpPoint.Y);
            _rewardViews[i].AnimateTrail(point, delay);
            var emitter = new UITrailParticleEmitter { Texture = (imgTrail.Skin as DevariUITexture)?.Texture };
            emitter.AddModule(module);
            emitter.Init(point);
            _particleControl.AddEmitter(emitter);
            delay += i < SlowTrails ? SlowStep : FastStep;
        }
        btnCollect.Visible = true;
        SlideIn(btnCollect, delay).OnComplete(OnAnimCompleted);
        SlideIn(grpVideo, delay);
    }

    private GTweenStep SlideIn(IBaseControl button, double delay)
    {
        var place = button.Y;
        button.Y += ButtonWay;
        return MapTween(GTween.Create(button).Delay(delay).MoveY(place, 0.3, GSine.EaseInOut).FadeTo(1, 0.4));
    }

    /// <summary>A click on the place to which the button is still on its way was meant for something else.</summary>
    private void OnBtnCollect()
    {
        if (btnCollect.Alpha == 1)
            Close();
    }

    private void OnAnimCompleted()
    {
        AnimFinished = true;
        OnAnimFinished.Dispatch();
        AllowClosing();
    }

    private void AllowClosing()
    {
        btnCollect.Alpha = 1;
        _keyboard ??= AddTrait(KeyboardTrait.CloseStatic());
    }
}
