namespace Ostrel.Game.Windows;

/// <content>Where the pilot and his words stand: at the edge of the screen, and never in front of what he speaks of.</content>
public sealed partial class PersonalGuideNew
{
    /// <summary>In front of a window he makes himself small, and wherever he finds no room.</summary>
    private const double SmallSize = 0.7;

    // His outline, in units from his feet: his back and his front, the hand that he holds out, and his cap.
    private const int Back = 222, Front = 192, Fingertips = 304, Palm = 325, Cap = 690;

    private const int EdgeGap = 12, TailLength = 60;

    /// <summary>The button hangs over the lower rim.</summary>
    private const int ButtonOverhang = 32;

    private const int Shoulder = 180;

    /// <summary>Of his words, with the margins at both sides; beside a window there is only room for slim ones.</summary>
    private const int WordsWidth = 780, SlimWidth = 430, WordsMargin = 100;

    private const int GapAboveCap = 20;

    /// <summary>At both edges, with his words at each place.</summary>
    private const int StancesOfASize = 10;

    /// <summary>A title, a close button or a counter, compared with any other word.</summary>
    private const int LandmarkWeight = 10;

    /// <summary>Him, his hand, his words.</summary>
    private const int OutlineParts = 3;

    private readonly List<GRectangle> _subjects = [];

    private string[] _about = [];
    private GuideTarget _named;
    private bool _prefersRight;

    /// <summary>The speech is there once more, together with the hand.</summary>
    private bool _isRecalled;
    private Stance _stance;

    /// <summary>What the words are high in either width; 0 where the speech has a picture that needs the larger one.</summary>
    private double _wordsHeight, _slimHeight;

    /// <summary>What he speaks of, as far as the screen shows it, in units of the interface.</summary>
    public IReadOnlyList<GRectangle> Subjects => _subjects;

    /// <summary>Nothing that he names is shown: the player may have closed its window.</summary>
    public bool SpeaksOfHiddenThings => _about.Length > 0 && _subjects.Count == 0;

    /// <summary>What lies behind him and his words.</summary>
    public IReadOnlyList<GRectangle> Outline
    {
        get
        {
            var outline = new GRectangle[OutlineParts];
            Trace(_stance, outline);
            return outline;
        }
    }

    private static bool IsWindowOpen
    {
        get
        {
            foreach (var shown in GameContext.UI.Views)
            {
                if ((shown.Layer.IsModal || shown.Id.IsCoveringScreen) && shown.Layer.LayerType.Id < UILayerType.PersonalGuide.Id)
                    return true;
            }
            return false;
        }
    }

    /// <summary>The item of a list whose row the lesson is about. Without one he speaks of the first row that can be seen.</summary>
    public object? Chosen { get; set; }

    /// <summary>A thing of the scene that this speech is about.</summary>
    public void SpeakOf(GuideTarget thing) => _named = thing;

    /// <summary>For the speech that has been set, once all is shown that it is about.</summary>
    public void TakePlace()
    {
        if (!HasScreen)
            return;
        TakePlace(isNew: true);
    }

    /// <param name="isNew">Later in a speech he only moves when what he speaks of has got behind him.</param>
    private void TakePlace(bool isNew)
    {
        FindSubjects();
        var isWindowOpen = IsWindowOpen;
        var (size, sizes) = isWindowOpen ? (SmallSize, 1) : (1, 2);
        _stance = isNew ? new Stance(_prefersRight, WordsAt.Foot, size) : _stance with { Size = Math.Min(size, _stance.Size) };
        var looksAround = isWindowOpen && (isNew || Covered(_stance) > 0);
        var others = looksAround ? WordsAndIcons.Find(withButtons: true) : [];
        var landmarks = looksAround ? WordsAndIcons.FindLandmarks() : [];
        var (least, isRight) = (Hidden(_stance, others, landmarks), _stance.IsRight);
        // Words at the foot of the screen are the nearest to his mouth.
        for (var other = 1; least > 0 && other < sizes * StancesOfASize; other++)
        {
            var stance = new Stance(isRight ^ (other % 2 == 1), (WordsAt)(other % StancesOfASize / 2), other < StancesOfASize ? size : SmallSize);
            if (stance.Words == WordsAt.Cap && _slimHeight == 0)
                continue;
            if (Hidden(stance, others, landmarks) is var hidden && hidden < least && (isNew || Covered(stance) == 0))
                (_stance, least) = (stance, hidden);
        }
        Stand();
    }

    /// <summary>Nothing else counts as much as what he speaks of.</summary>
    private double Hidden(Stance stance, IReadOnlyList<GRectangle> others, IReadOnlyList<GRectangle> landmarks)
    {
        const double Weight = 1e6;
        var covered = Covered(stance) * Weight;
        if (others.Count == 0)
            return covered;
        var outline = new GRectangle[OutlineParts];
        Trace(stance, outline);
        return covered + Hidden(others, outline) + LandmarkWeight * Hidden(landmarks, outline);
    }

    private void Stand()
    {
        View.CurrentState = _stance.IsRight ? "GUIDE_LEFT" : "GUIDE_RIGHT";
        View.CurrentState = _stance.Words is WordsAt.Top or WordsAt.Cap or WordsAt.High ? "SPEECH_HIGH" : "SPEECH_LOW";
        FitWords(isSlim: _stance.Words == WordsAt.Cap);
        _guideControl?.PlayAnim(_stance.IsRight ? "idle_animation_left" : "idle_animation");
        Span<GRectangle> outline = stackalloc GRectangle[OutlineParts];
        Trace(_stance, outline);
        var (him, words) = (outline[0], outline[^1]);
        (grpAnimPersonalGuide.X, grpAnimPersonalGuide.Y) = (him.X + (_stance.IsRight ? Front : Back) * _stance.Size, GuideGeometry.ScreenHeight);
        grpAnimPersonalGuide.AnimationData.ScaleX = grpAnimPersonalGuide.AnimationData.ScaleY = _stance.Size;
        (grpSpeech.X, grpSpeech.Y) = (words.X, words.Y + grpBubble.Height - grpSpeech.Height);
    }

    /// <summary>Before the first letter is typed the bubble has its whole size.</summary>
    private void MeasureWords()
    {
        _slimHeight = nvSpeech.Width <= SlimWidth - WordsMargin ? Measure(SlimWidth) : 0;
        _wordsHeight = Measure(WordsWidth);

        double Measure(int width)
        {
            grpSpeech.Width = width;
            lblSpeech.Width = width - WordsMargin;
            lblSpeech.Height = lblSpeech.TextHeight;
            grpBubble.Layout?.Measure();
            return grpBubble.Height;
        }
    }

    private void FitWords(bool isSlim)
    {
        const int ButtonMargin = 40, ButtonBesideHand = 210, TailWidth = 50;
        var (width, tailMargin) = isSlim ? (SlimWidth, 50) : (WordsWidth, 130);
        if (grpSpeech.Width != width)
        {
            lblSpeech.Height += (isSlim ? _slimHeight : _wordsHeight) - grpBubble.Height;
            (grpSpeech.Width, lblSpeech.Width) = (width, width - WordsMargin);
            grpBubble.Layout?.Measure();
        }
        btnNext.X = !_stance.IsRight ? width - btnNext.Width - ButtonMargin : isSlim ? ButtonMargin : width - btnNext.Width - ButtonBesideHand;
        imgTailDown.X = _stance.IsRight ? width - tailMargin - TailWidth : tailMargin;
    }

    private void Trace(Stance stance, Span<GRectangle> outline)
    {
        var (size, width, height) = (stance.Size, GuideGeometry.ScreenWidth, GuideGeometry.ScreenHeight);
        var feet = EdgeGap + Back * size;
        outline[0] = new GRectangle(EdgeGap, height - Cap * size, (Back + Front) * size, Cap * size);
        outline[1] = new GRectangle(feet, height - Palm * size, Fingertips * size, Palm * size);
        var words = (stance.Words == WordsAt.Cap ? _slimHeight : _wordsHeight) + ButtonOverhang;
        outline[2] = stance.Words switch
        {
            WordsAt.Top => new GRectangle(EdgeGap, EdgeGap, WordsWidth, words),
            WordsAt.High => new GRectangle(EdgeGap, GameContext.UI.FreeArea.Y + EdgeGap, WordsWidth, words),
            WordsAt.Cap => new GRectangle(EdgeGap, Math.Max(EdgeGap, height - Cap * size - GapAboveCap - words), SlimWidth, words),
            var place => new GRectangle(
                feet + Front * size + TailLength * size, height - words - (place == WordsAt.Shoulder ? Shoulder : EdgeGap), WordsWidth, words),
        };
        if (!stance.IsRight)
            return;
        foreach (ref var part in outline)
            part = part with { X = width - part.Right };
    }

    /// <summary>0 when at most the rim of a thing is hidden, 1 for a thing that is hidden wholly.</summary>
    private double Covered(Stance stance)
    {
        // A small share of a long list may still be a whole row.
        const double Rim = 0.07, LargestRim = 4000;
        Span<GRectangle> outline = stackalloc GRectangle[OutlineParts];
        Trace(stance, outline);
        var covered = 0.0;
        foreach (var subject in _subjects)
        {
            var hidden = 0.0;
            foreach (var part in outline)
            {
                if (part.Intersects(subject))
                    hidden += part.Intersect(subject) is var both ? both.Width * both.Height / (subject.Width * subject.Height) : 0;
            }
            covered += hidden > Math.Min(Rim, LargestRim / (subject.Width * subject.Height)) ? hidden : 0;
        }
        return covered;
    }

    private void FindSubjects()
    {
        _subjects.Clear();
        AddSubject(_named);
        if (_isRecalled)
            _subjects.AddRange(HandBounds);
        if (_oldOverlaySet)
            AddSubject(_oldOverlayTarget);
        foreach (var id in _about)
        {
            if (FindControl(id) is { } control)
                AddSubject(new GuideTarget(control));
        }
    }

    private void AddSubject(GuideTarget target)
    {
        var screen = new GRectangle(0, 0, GuideGeometry.ScreenWidth, GuideGeometry.ScreenHeight);
        if (target.Thing is not null && GuideGeometry.BoundsOf(target).Intersect(screen) is { Width: > 0, Height: > 0 } seen)
            _subjects.Add(seen);
    }

    private IBaseControl? FindControl(string path)
    {
        for (var i = GameContext.UI.Views.Count - 1; i >= 0; i--)
        {
            if (FindControl(GameContext.UI.Views[i].View, path) is { } control)
                return control;
        }
        return null;
    }

    private IBaseControl? FindControl(IView view, ReadOnlySpan<char> path)
    {
        var end = path.IndexOf('.');
        var control = view.Find<IBaseControl>((end < 0 ? path : path[..end]).ToString());
        if (end < 0)
            return control?.IsShown() == true ? control : null;
        if (control is IView nested)
            return FindControl(nested, path[(end + 1)..]);
        if (control is not ListControl list)
            return null;
        var listed = GuideGeometry.BoundsOf(new GuideTarget(list));
        foreach (var row in list.RendererPool.OrderBy(row => Chosen is null || row.Controller?.Data != Chosen).ThenBy(static row => row.Index))
        {
            // Rows above and below are only scrolled out of sight.
            if (row is { Index: >= 0, View: IView shown } && FindControl(shown, path[(end + 1)..]) is { } found
                && GuideGeometry.BoundsOf(new GuideTarget(found)).Intersects(listed))
                return found;
        }
        return null;
    }

    private enum WordsAt
    {
        Foot,
        Top,

        /// <summary>Above the row of buttons that most windows end with.</summary>
        Shoulder,

        /// <summary>Slim ones above his head, beside the window.</summary>
        Cap,

        /// <summary>Below the counters, over a window that leaves room there.</summary>
        High,
    }

    private readonly record struct Stance(bool IsRight, WordsAt Words, double Size);
}
