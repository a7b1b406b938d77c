namespace Ostrel.Game.Windows;

/// <summary>
/// Lies over the game while a lesson runs: the pilot with his speech, the darkness and the hand. It takes every click, so the
/// player can only do what he is shown.
/// </summary>
public sealed partial class PersonalGuideNew : BaseViewController, IKeyTarget
{
    public const int SpineScale = 2;

    /// <summary>Hides the game altogether.</summary>
    public const string DefaultOverlay = "DEFAULT_OVERLAY";

    /// <summary>Only dims it.</summary>
    public const string CustomOverlay1 = "CUSTOM_OVERLAY1";

    private const double ClosingSeconds = 0.4;

    /// <summary>A window that opens with the speech has found its place by then.</summary>
    private const int SettlingMs = 100;

    /// <summary>What a click was still meant for when the typing has just ended by itself.</summary>
    private const int ReactionMs = 400;

    private const double CurtainAspect = 4.0 / 3;

    [Component] private Group grpRoot = null!, grpOverlay = null!, grpSpeech = null!, grpAnimPersonalGuide = null!, grpCurtain = null!, grpBubble = null!;
    [Component] private Label lblSpeech = null!, lblDebug = null!;
    [Component] private Image imgTail = null!, imgTailDown = null!;
    [Component] private NestedView nvSpeech = null!;
    [Component] private Button btnSpeech = null!, btnNext = null!, btnAction = null!, btnBlocker = null!;

    private GTweenStep? _tween;
    private GTweenStep? _guideTween;
    private int _speechTime;
    private int _typedTime;
    private bool _hasCome;
    private bool _closeOnComplete;
    private bool _overlaySet;
    private DevariSpineUIControlNew? _guideControl;
    private AnimatedTextData? _animData;

    /// <summary>Nothing of a lesson that is over keeps the player from the scene.</summary>
    public override bool DoCustomHitTest => _closeOnComplete;

    public Button BtnSpeech => btnSpeech;

    public Button BtnNext => btnNext;

    /// <summary>Unseen, over whatever the player is to click.</summary>
    public Button BtnAction => btnAction;

    /// <summary>The pictures above the words of the speech.</summary>
    public NestedView NvSpeech => nvSpeech;

    /// <summary>What the lesson does about a click beside all that the pilot asks for. False for nothing.</summary>
    public Func<GPoint, bool>? AnswerStray { private get; set; }

    /// <summary>The same for one that closes the front window, and for Escape, which has no place.</summary>
    public Func<GPoint?, bool>? AnswerWayOut { private get; set; }

    /// <summary>A click shows the rest of the words. Only the next one takes them away.</summary>
    public bool IsTextAnimating => _animData is { IsAnimating: true } || Now - _typedTime < ReactionMs;

    public bool IsSpeaking => btnNext.Visible;

    /// <summary>There is a speech that can be recalled.</summary>
    public bool HasSpoken => _animData is not null;

    private static int Now => GameContext.UIFramework.UITime.ElapsedTimeInMs;

    public override void Start()
    {
        base.Start();
        (grpOverlay.Alpha, grpOverlay.Visible) = (0, true);
        ShowBubble(false);
        lblDebug.Visible = GameContext.SessionData.IsTester;
        MapTicker(UpdateSizeAndPosition);
        MapSignal(GameContext.NativeStage.OnMouseDown, OnPress);
        MapButton(btnBlocker, OnStrayClick);
        Own(GameContext.UI.AddKeyTarget(this));
        Engine.Instance.ClickGuard.Change();
    }

    public bool Takes(int keyCode) => !_closeOnComplete;

    /// <summary>As with the clicks, the player can only do what he is shown, or leave.</summary>
    public void OnKey(int keyCode, bool down)
    {
        if (keyCode is GKeyCode.Enter or GKeyCode.Space && !down && IsSpeaking)
            btnNext.OnTriggered.Dispatch();
        if (keyCode != GKeyCode.Escape)
            return;
        if (btnAction.Visible && _pointAt.Thing is Button button && GameContext.UI.IsCloseButton(button))
        {
            _press = new GPoint(_area.CenterX, _area.CenterY);
            btnAction.Interaction.FakeTriggered();
        }
        else
            AnswerWayOut?.Invoke(null);
    }

    public void SetDebugText(int id, string? type) => lblDebug.Text = $"ID: {id}      {type}";

    /// <param name="replace">What takes the places of "%s".</param>
    /// <param name="named">A thing that the speech is about, beside what its record names.</param>
    public void SetSpeech(PersonalTaskSpeechDefinition speech, IReadOnlyList<string> replace, GuideTarget named = default)
    {
        _speechTime = Now;
        _plea?.Close();
        _plea = null;
        var text = speech.Loca.Localized(replace);
        nvSpeech.ModelName = speech.ModelName;
        lblSpeech.Text = text;
        MeasureWords();
        _animData?.Dispose();
        _animData = new AnimatedTextData(lblSpeech, text);
        _guideControl ??= AddFigure("Uncle_Ostrel_2_anim", grpAnimPersonalGuide);
        (_named, _about, _prefersRight, _isRecalled) = (named, speech.About?.Split(' ') ?? [], speech.GuideOrienation == "GUIDE_LEFT", false);
    }

    /// <summary>Readies the last speech once more, now beside the hand. False when there is nothing to repeat, or nothing to do.</summary>
    public bool RecallSpeech()
    {
        if (!HasSpoken || !btnAction.Visible)
            return false;
        FinishTextAnimation();
        (_named, _about, _isRecalled) = (_pointAt, [], true);
        return true;
    }

    public void FinishTextAnimation()
    {
        _animData?.InstantUpdate();
        _typedTime = 0;
    }

    /// <summary>Fades the pilot. His bubble is there only while he stands still and can be seen.</summary>
    public void SetGuide(double alpha, double duration)
    {
        grpAnimPersonalGuide.Visible = true;
        ShowBubble(false);
        GTween.Abort(_guideTween);
        if (grpAnimPersonalGuide.Alpha == alpha)
            FinishTweeningGuide();
        else
            _guideTween = MapTween(GTween.Create(grpAnimPersonalGuide)).FadeTo(alpha, duration).OnComplete(FinishTweeningGuide);
    }

    public void SetOverlay(double alpha, double duration, string state = DefaultOverlay)
    {
        _overlaySet = true;
        HideHole();
        View.CurrentState = state;
        SetOverlaySizeAndPosition();
        FadeOverlay(alpha, duration);
    }

    /// <summary>The game is the player's again at once.</summary>
    public void FadeOutAndClose(bool closeOnComplete)
    {
        _closeOnComplete = closeOnComplete;
        if (grpRoot.NativePart is GUIElement element)
            element.MouseEnabled = element.MouseChildren = false;
        PointAt(null, default);
        GTween.Abort(_tween);
        _tween = MapTween(GTween.Create(grpRoot)).FadeTo(0, ClosingSeconds, GCubic.EaseOut).OnComplete(FinishTweening);
    }

    /// <summary>A copy of a picture above the darkness; null for other controls.</summary>
    public IBaseControl? MirrorComponent(IBaseControl component)
    {
        if (component is not Image image)
            return null;
        var (copy, place, origin) = (image.Clone(), image.LocalToGlobal(default), grpRoot.LocalToGlobal(default));
        copy.LayoutData = null;
        (copy.X, copy.Y) = (place.X - origin.X, place.Y - origin.Y);
        grpRoot.AddChild(copy);
        return copy;
    }

    protected override void Cleanup() => _animData?.Dispose();

    private static DevariSpineUIControlNew AddFigure(string name, Group holder)
    {
        var figure = new DevariSpineUIControlNew(GameContext.UIFactory);
        figure.Init(name, SpineScale);
        holder.AddChild(figure);
        return figure;
    }

    /// <summary>Ships sail, cameras glide and the window changes its size.</summary>
    private void UpdateSizeAndPosition(double deltaTime)
    {
        btnSpeech.Height = grpBubble.Height;
        if (_animData is { IsAnimating: true })
            _typedTime = Now;
        if (_overlaySet)
            SetOverlaySizeAndPosition();
        if (_oldOverlaySet)
            SetOldOverlaySizeAndPosition();
        if (_pointAt.Thing is not null)
            PointAt(_orientation, _pointAt);
        if (grpAnimPersonalGuide.Visible && HasScreen)
            TakePlace(isNew: Now - _speechTime < SettlingMs);
    }

    private void SetOverlaySizeAndPosition()
    {
        var (width, height) = (GuideGeometry.ScreenWidth, GuideGeometry.ScreenHeight);
        Place(grpOverlay, 0, 0, width, height);
        // The picture covers the screen without being stretched; the sea at its foot is what a wide screen loses.
        var cover = Math.Max(width, height * CurtainAspect) + 1;
        Place(grpCurtain, (width - cover) / 2, 0, cover + 1, cover / CurtainAspect + 1);
    }

    private void FadeOverlay(double alpha, double duration)
    {
        // An older fade that ends at 0 would hide the darkness that begins here.
        GTween.Abort(_tween);
        grpOverlay.Visible = true;
        if (duration > 0)
            _tween = MapTween(GTween.Create(grpOverlay)).FadeTo(alpha, duration).OnComplete(FinishTweening);
        else
            grpOverlay.Alpha = alpha;
    }

    private void FinishTweening()
    {
        _tween = null;
        if (grpOverlay.Alpha == 0)
        {
            grpOverlay.Visible = _overlaySet = false;
            HideHole();
        }
        if (_closeOnComplete)
            Close();
    }

    private void FinishTweeningGuide()
    {
        _guideTween = null;
        grpAnimPersonalGuide.Visible = grpAnimPersonalGuide.Alpha != 0;
        ShowBubble(grpAnimPersonalGuide.Visible);
    }

    private void ShowBubble(bool visible)
    {
        grpSpeech.Visible = btnSpeech.Visible = btnNext.Visible = imgTail.Visible = visible;
        _speechTime = Now;
        // Only now he can see that something has come between him and what he was about to click. In the first hour there is nothing else.
        if (visible && !_hasCome && !PersonalTaskControllerNew.IsBetweenFirstLessons)
            Engine.Instance.ClickGuard.Change();
        _hasCome |= visible;
    }
}
