/*
 * Static methods decide when to ask, and the window then leads through the answers. SetTrigger
 * waits for the start to finish and for the delay, and Show waits further until the city is
 * rendered. In the window the default state asks, RATE offers the store, and SUPPORT offers the
 * manual and the contact page. OnClosing reports one answer, whichever way the window closes.
 */
namespace Ostrel.Game.Windows;

/// <summary>Asks the player how he likes the game: in his city, and once at most while the program runs.</summary>
public sealed class RateBox : BaseViewController
{
    private const string Rate = "RATE";
    private const string Support = "SUPPORT";

    private static int _delay;

    /// <summary>The one answer that the server hears of, unless the box is simply closed.</summary>
    private string? _answer;

    [Component] private Button btnConfirm = null!, btnManual = null!, btnContact = null!, btnCancel = null!;

    public RateBox() => AddTrait(KeyboardTrait.CloseStatic());

    private static string? Language => GameContext.SessionData.LocalizationCode;

    private bool IsAsking => View.IsCurrentState(ParsingContext.DefaultState);

    /// <param name="delay">In seconds, counted from the end of the start.</param>
    public static void SetTrigger(int delay)
    {
        _delay = delay;
        // The waiting handlers hang on shared objects, so they are taken off when the app starts
        // to be disposed; otherwise Show could still be called afterwards.
        GameContext.SharedDispatcher.AppDisposeStarted.Add(StopWaiting);
        if (GameContext.IsStarting)
            GameContext.SharedDispatcher.AppInitFinished.Add(OnAppInitFinished);
        else
            OnAppInitFinished();
    }

    public override void Start()
    {
        base.Start();
        MapButton(btnConfirm, OnConfirmButton);
        MapButton(btnCancel, OnCancelButton);
        MapButton(btnManual, () => Leave(RateBoxTrackingCommand.NotHavingFunManual, WebPages.Manual(Language)));
        MapButton(btnContact, () => Leave(RateBoxTrackingCommand.NotHavingFunSupport, LegalButtonsTrait.SupportURL));
    }

    /// <summary>
    /// An answer set by a button wins. Without one, the state at closing tells how far the player
    /// came: closing in RATE counts as "remind later", in SUPPORT as having no fun, and before any
    /// choice as plainly closed.
    /// </summary>
    protected override void OnClosing() => new RateBoxTrackingCommand(_answer ?? View.CurrentState switch
    {
        Rate => RateBoxTrackingCommand.HavingFunRemindLater,
        Support => RateBoxTrackingCommand.NotHavingFunClosed,
        _ => RateBoxTrackingCommand.Closed,
    }).Execute();

    private static void OnAppInitFinished()
    {
        if (_delay < 1)
            Show();
        else
            GameContext.SynchronizedTime.AddTrigger(Show, _delay);
    }

    private static void Show()
    {
        // Outside the city nothing is shown or marked; the next change of scene to the city calls
        // Show again.
        if (GameContext.CityScreen is not { IsRendered: true })
        {
            GameContext.UI?.OnSceneChanged.Add(ShowOnSceneChanged);
            return;
        }
        var memory = ProgramMemory.Of<Memory>();
        if (memory.Displayed)
            return;
        StopWaiting();
        // Set before the view is requested, so that a further call of Show returns early.
        memory.Displayed = true;
        GameContext.UI.LazyShowView(UIView.Rate, UILayerType.RateBox);
    }

    private static void ShowOnSceneChanged(ISceneScreen screen)
    {
        if (screen == GameContext.CityScreen)
            Show();
    }

    private static void StopWaiting()
    {
        GameContext.SharedDispatcher.AppInitFinished.Remove(OnAppInitFinished);
        GameContext.SharedDispatcher.AppDisposeStarted.Remove(StopWaiting);
        GameContext.UI?.OnSceneChanged.Remove(ShowOnSceneChanged);
        GameContext.SynchronizedTime.RemoveTrigger(Show);
    }

    private void OnConfirmButton()
    {
        // The same button serves twice: the first press says that the player has fun and moves to
        // RATE, the second opens the store. Without a store it is hidden between the two.
        if (IsAsking)
        {
            View.CurrentState = Rate;
            btnConfirm.Visible = MobileStoreUtil.HasStore;
            return;
        }
        MobileStoreUtil.OpenStore();
        // Must be set before Close, because OnClosing reads it.
        _answer = RateBoxTrackingCommand.HavingFunRatedAtShop;
        Close();
    }

    private void OnCancelButton()
    {
        // While the box still asks, this button means "no fun" and leads to SUPPORT; in the later
        // states it only closes.
        if (!IsAsking)
        {
            Close();
            return;
        }
        View.CurrentState = Support;
        btnConfirm.Visible = false;
        btnManual.Visible = WebPages.Manual(Language) is not null;
        btnContact.Visible = !string.IsNullOrEmpty(LegalButtonsTrait.SupportURL);
    }

    private void Leave(string answer, string? address)
    {
        WebPages.Open(address, Language);
        _answer = answer;
        Close();
    }

    private sealed class Memory
    {
        public bool Displayed { get; set; }
    }
}
