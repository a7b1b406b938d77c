/*
 * Checks the UI service as a whole: opening and closing views, layers, waiting windows, the back
 * key and views tied to the scene. The constructor adds a covering and a small view, both mapped
 * to TestWindow, whose Life list records the order of its calls. It also registers and starts a
 * FakeScreen as the scene, so tests can see it pause and can move its camera. Traits for new
 * windows come from a static hook that must be set before a window is made.
 */
using System.Reflection;

namespace Ostrel.Game.Tests;

public sealed class UIServiceTests : HeadlessUi
{
    private readonly FakeScreen _city = new();
    private readonly UIView _covering;
    private readonly UIView _small;

    public UIServiceTests()
    {
        const string layout = """
            Group
             width 400
             height 200
              Button
               id btnOk
               style btnPrimary
               text OK
            """;
        _covering = AddView("testCovering", layout, isCoveringScreen: true).Map<TestWindow>();
        _small = AddView("testSmall", layout).Map<TestWindow>();
        // The scene is registered before it starts, so that the service is there to hear the start
        // signal.
        UI.RegisterScreen(_city);
        _city.Start();
    }

    public override void Dispose()
    {
        // The hook is static and would give its traits to the windows of later tests.
        TestWindow.Traits = null;
        base.Dispose();
    }

    [Fact]
    public void EveryViewOpensStartsAndCloses()
    {
        // The views are read by reflection, so one newly added to UIView is tested without a
        // change here.
        var views = typeof(UIView).GetFields(BindingFlags.Public | BindingFlags.Static)
            .Select(static field => (UIView)field.GetValue(null)!)
            .Where(static view => view != UIView.Null);
        foreach (var view in views)
        {
            var window = UI.ShowView(view, UILayerType.Window);
            Frame();
            Assert.True(UI.IsAnyShown(view), view.ModelName);
            // Compared with NotEqual because a view may come without a controller, and null must
            // pass both here and after closing.
            Assert.NotEqual(false, window?.Started);

            UI.HideAll(view);

            Assert.False(UI.IsAnyShown(view), view.ModelName);
            Assert.NotEqual(true, window?.Started);
        }
        Frame();
    }

    [Fact]
    public void AWindowThatFailsToOpenLeavesNothingBehind()
    {
        // TestWindow wants a Button under btnOk and finds a Label, so opening fails halfway. The
        // view covers the screen, so anything left of it would show in the checks below.
        var withoutButton = AddView("testBroken", "Group\n  Label\n   id btnOk", isCoveringScreen: true).Map<TestWindow>();

        Assert.ThrowsAny<Exception>(() => UI.ShowView(withoutButton, UILayerType.Window));
        Assert.False(UI.HitTest(5, 5) || UI.IsSomethingCoveringScreen());

        var window = Show(_small, UILayerType.Window);
        Assert.Equal(1, UI.CountShownViews(0));
        window.Close();
        Assert.False(UI.HitTest(5, 5));
    }

    /// <summary>
    /// One trait is added while data is being handed out and one during the start. The first must
    /// not get the data twice, and the second must still receive the data set before it came.
    /// </summary>
    [Fact]
    public void ATraitThatAnotherOneAddsGetsEachCallOnce()
    {
        var window = new BaseViewController();
        var (withData, atStart) = (new TestWindowTrait(), new TestWindowTrait());
        window.AddTrait(new TestWindowTrait { OnData = () => window.AddTrait(withData), OnStart = () => window.AddTrait(atStart) });

        window.SetData(1);
        window.Start();

        Assert.Equal([(1, 1), (1, 1)], [withData.Calls, atStart.Calls]);
    }

    [Fact]
    public void TheSceneRestsUntilTheLastModalWindowHasGone()
    {
        // The button in the upper left corner of a view that is 400 x 200.
        UI.ShowView(_small, UILayerType.MainHud);
        // The view is centred on 1920 x 1080, so its corner lies at 760, 440 and the button is hit
        // at 780, 460. A view on the HUD layer leaves the rest of the stage free and the scene
        // running.
        Assert.Equal((true, false, false), (UI.HitTest(780, 460), UI.HitTest(5, 5), _city.IsPaused));
        var first = Show(_covering, UILayerType.Window);
        var second = Show(_small, UILayerType.Popup);
        Assert.True(UI.HitTest(5, 5));

        // The popup alone still blocks the stage, so closing the window beneath it must not wake
        // the scene.
        first.Close();
        Assert.Equal((true, true), (UI.HitTest(5, 5), _city.IsPaused));
        Tap(second, "btnOk");

        Assert.Equal((false, false), (UI.HitTest(5, 5), _city.IsPaused));
    }

    [Fact]
    public void WindowsWaitForAFreeScreen()
    {
        var open = Show(_covering, UILayerType.Window);
        UI.ShowViewIfPossible(_covering, UILayerType.Window, data: "one");
        UI.ShowViewIfPossible(_small, UILayerType.Window, data: "two");
        // Null means that the view has been put off and not that it was refused: it opens once the
        // screen is free.
        Assert.Null(UI.LazyShowView(UIView.SpecialPack, UILayerType.Window));
        Assert.Equal(1, UI.CountShownViews(UILayerType.Window.Id));

        open.Close();
        // With the last window gone the patient one comes first; it covers the screen, so the others still wait.
        Assert.Equal((0, true), (UI.CountViews(_covering), UI.IsAnyShown(UIView.SpecialPack)));
        UI.HideAll(UIView.SpecialPack);
        var one = UI.ControllerFor(_covering)!;
        Assert.Equal(("one", false), (one.Data, UI.IsAnyShown(_small)));
        one.Close();
        Assert.Equal("two", UI.ControllerFor(_small)!.Data);
    }

    [Fact]
    public void AViewInTheWorldFollowsItsPlaceUntilTheSceneChanges()
    {
        // The middle of the house is 1100, 550. Looking there puts it at the stage's centre, 960,
        // 540, and the view of 400 x 200 is set around it.
        var house = new UIRectangle(1000, 500, 200, 100);
        var bubble = UI.ShowView(_small, UILayerType.AlwaysOn, house, target: "house")!;
        var root = bubble.View!.Root!;
        Frame();
        _city.LookAt(1100, 550, 1);
        Assert.Equal((960 - 200, 540 - 100), (root.X, root.Y));

        // The house is now 100 right of the camera, which zoom 2 turns into 200. The view moves
        // but keeps its size.
        _city.LookAt(1000, 550, 2);
        Assert.Equal((960 + 200 - 200, 540 - 100), (root.X, root.Y));
        UI.UpdateBounds(bubble.Id, 900, 500, 200, 100);
        Assert.Equal(960 - 200, root.X);
        Assert.Equal(bubble, UI.GetControllerForTarget(_small, "house"));

        Show(_small, UILayerType.MainHud);
        var map = new FakeScreen();
        UI.RegisterScreen(map);
        // Starting another scene closes the view tied to the old one. The view on the HUD layer
        // stays, hence a count of 1.
        map.Start();
        Assert.Equal((false, 1), (bubble.Started, UI.CountViews(_small)));
    }

    [Fact]
    public void ViewsOnTheStageFollowItsSize()
    {
        UI.ShowView(UIView.MainHud, UILayerType.MainHud);
        var window = Show(_small, UILayerType.Window);
        Resize(1024, 768);

        // 1,080 units fit the height.
        Assert.Equal((1440 - 400) / 2, window.View!.Root!.X);
        window.View.Root.Width = 600;
        Assert.Equal((1440 - 600) / 2, window.View.Root.X);
    }

    [Fact]
    public void ClosingDoesItsWorkOnceAndNotAtTheEndOfTheSession()
    {
        var closed = (TestWindow)Show(_small, UILayerType.Window, "data");
        var reported = 0;
        closed.OnClosed.Add(_ => reported++);
        Tap(closed, "btnOk");
        // The button has closed the window already. This second call must add nothing to Life and
        // not report again.
        closed.Close();
        Assert.Equal(["start", "data data", "closing", "cleanup"], closed.Life);
        Assert.Equal(1, reported);

        var open = (TestWindow)Show(_small, UILayerType.Window);
        UI.ShowViewIfPossible(_small, UILayerType.Window);
        // Ending the session cleans up the open window but skips its closing step, and the waiting
        // view must not open in its place. Afterwards no listener may be left on the stage or the
        // scene.
        GameContext.Dispose();

        Assert.Equal(["start", "data ", "cleanup"], open.Life);
        Assert.False(Stage.OnResize.HasListeners || Stage.OnBackButton.HasListeners || Stage.OnKeyUp.HasListeners || _city.OnStarted.HasListeners || _city.OnCameraUpdate.HasListeners);
    }

    [Fact]
    public void TheBackKeyBelongsToWhatLiesOnTop()
    {
        TestWindow.Traits = static () => [KeyboardTrait.CloseStatic("btnOk")];
        var popup = Show(_small, UILayerType.Popup);
        var window = Show(_covering, UILayerType.Window);
        var panel = Show(_small, UILayerType.LastWorldLayer);
        // The alert gets no trait that answers the back key. It lies on top and still keeps the
        // key from those below, so the first press closes nothing.
        TestWindow.Traits = null;
        var waiting = Show(_small, UILayerType.Alert);

        Assert.Equal((true, true, true), PressBackAndLook());
        waiting.Close();
        // From here the order follows the layers and not the order of opening: popup, window,
        // panel.
        Assert.Equal((false, true, true), PressBackAndLook());
        Assert.Equal((false, false, true), PressBackAndLook());
        Assert.Equal((false, false, false), PressBackAndLook());

        (bool Popup, bool Window, bool Panel) PressBackAndLook()
        {
            PressBack();
            return (popup.Started, window.Started, panel.Started);
        }
    }

    /// <summary>
    /// The building menu is already open, so the trait closes the window from within its start.
    /// That is why "start" comes last. Hiding the menu and pressing back would add entries if
    /// anything had been mapped after the closing.
    /// </summary>
    [Fact]
    public void AWindowThatATraitClosesAtOnceListensToNothing()
    {
        TestWindow.Traits = static () => [new HideOnBuilder(), KeyboardTrait.CloseStatic()];
        UIView.BuildingMenu.Map<BaseViewController>();
        Show(UIView.BuildingMenu, UILayerType.BuildingMenuHint);

        var window = (TestWindow)UI.ShowView(_small, UILayerType.MainHud)!;
        UI.HideAll(UIView.BuildingMenu);

        PressBack();

        Assert.Equal(["closing", "cleanup", "start"], window.Life);
    }

    [Fact]
    public void AWindowGivesWayToTheNextOne()
    {
        TestWindow.Traits = static () => [new HideOnWindowOpened(invisibleInstead: true)];
        var panel = Show(_small, UILayerType.MainHud);
        // Only the panel is to give way, so the windows that follow are made without the trait.
        TestWindow.Traits = null;

        var first = Show(_covering, UILayerType.Window);
        var second = Show(_covering, UILayerType.Window2);
        second.Close();
        // One window is still open, so the panel may not come back before the first has closed
        // too.
        Assert.False(panel.View!.Root!.Visible);
        first.Close();
        Assert.True(panel.View.Root.Visible);
    }

    [Fact]
    public void AHintRisesFadesAndGoes()
    {
        var hint = UI.ShowView(UIView.TextHint, UILayerType.TooltipLayer)!;
        hint.SetData(new TextHintData { CustomText = "No wind" });
        Frame();
        var root = hint.View!.Root!;
        var start = root.Y;
        Assert.Equal("No wind", Text(hint, "lblText"));
        Assert.InRange(root.X + (root.Width / 2), 959, 961);

        // The hint is checked twice on its way: after 120 frames it has risen by more than 150 and
        // is half faded, and 40 frames later it has closed by itself.
        Frame(120);
        Assert.True(root.Y < start - 150);
        Assert.InRange(root.AnimationData.Alpha, 0.4, 0.7);
        Frame(40);
        Assert.False(UI.IsAnyShown(UIView.TextHint));
    }

    /// <summary>
    /// Counts its calls before running the hook, so that a call arriving from within the hook would
    /// be counted as well.
    /// </summary>
    private sealed class TestWindowTrait : BaseViewController
    {
        public Action? OnData { get; init; }

        public Action? OnStart { get; init; }

        public (int Data, int Start) Calls { get; private set; }

        public override void SetData(object? data)
        {
            Calls = (Calls.Data + 1, Calls.Start);
            OnData?.Invoke();
        }

        public override void Start()
        {
            Calls = (Calls.Data, Calls.Start + 1);
            OnStart?.Invoke();
        }
    }
}
