/*
 * Checks the guide's overlay: where the hand and its click area lie, how the shades leave a hole,
 * and how Escape, clicks and keys are handled. Most stories open the guide through Open without a
 * lesson and set its target themselves, while the last one lets a real lesson speak.
 */
using Ostrel.Game.Scenes;
using Ostrel.Game.Windows;

namespace Ostrel.Tests;

public sealed class GuideOverlayStories : Story
{
    private static readonly string[] Shades = ["imgLeft", "imgRight", "imgTop", "imgBottom", "imgCenter"];

    /// <summary>
    /// The button's middle is (300, y). The hand stands 25 to its right for Left and 25 to its left
    /// for Right, 10 below the middle, or 10 above it near the lower edge. The click area keeps the
    /// same middle: 226 + 148 / 2 = 300.
    /// </summary>
    [Theory]
    [InlineData(PersonalTaskControllerNew.Left, 200, 325, 210)]
    [InlineData(PersonalTaskControllerNew.Right, 200, 275, 210)]
    [InlineData(PersonalTaskControllerNew.Left, 950, 325, 940)]
    public void TheHandStandsBesideTheMiddleOfAButton(string orientation, int y, int handX, int handY)
    {
        using var player = Play(City.AtLevel(2).OnScreen(1920, 1080));
        var guide = Open();
        var button = new Button(GameContext.UIFactory) { X = 250, Y = y - 20, Width = 100, Height = 40 };
        guide.View.Find<Group>("grpRoot")!.AddChild(button);

        guide.PointAt(orientation, new GuideTarget(button));

        var (hand, area) = (guide.View.Find<Group>("grpHand")!, guide.BtnAction);
        Assert.Equal((handX, handY, 226, y - 40, 148, 80), (hand.X, hand.Y, area.X, area.Y, area.Width, area.Height));
    }

    /// <summary>
    /// The 300 x 200 target is centred on the point. At (150, 500) it touches the left edge, so one
    /// shade drops out; at (1770, 100) it touches the right and the upper edge, so two do.
    /// </summary>
    [Theory]
    [InlineData(900, 500, 5)]
    [InlineData(150, 500, 4)]
    [InlineData(1770, 100, 3)]
    public void TheShadesAndTheHoleTileTheScreen(int x, int y, int pieces)
    {
        using var player = Play(City.AtLevel(2).OnScreen(1920, 1080));
        var guide = Open();
        guide.SetOverlay(0, 0.5);

        // The older fade must not take the new darkness away.
        guide.SetOldOverlay(1, 0, new GuideTarget(new Point(x, y), 300, 200));
        player.Wait(seconds: 1);
        player.Picture("hole");

        var shown = Shades.Where(player.Sees).Select(id => player.Control(id).As<Image>()).ToList();
        // The areas must add up to the whole screen: a gap would make the sum smaller, an overlap
        // larger.
        Assert.Equal((pieces, 1920 * 1080), (shown.Count, shown.Sum(static piece => piece.Width * piece.Height)));
        Assert.Equal((250, 150), (guide.BtnAction.Width, guide.BtnAction.Height));
    }

    [Theory]
    [InlineData("btnClose", 1)]
    [InlineData("btnMinusMusic", 0)]
    public void EscapeDoesWhatTheHandAsksForOrNothing(string target, int presses)
    {
        using var player = Play(City.AtLevel(2));
        player.Press("btnSettings");
        var (guide, pressed) = (Open(), 0);
        // The handler only counts, so the settings window stays open in both cases and shows that
        // Escape did not close it directly.
        guide.BtnAction.OnTriggered.Add(() => pressed++);
        guide.PointAt(PersonalTaskControllerNew.Left, new GuideTarget(player.In(UIView.GameSettings).Control(target).As<Button>()));

        player.Escape();

        Assert.Equal((presses, true), (pressed, player.Sees(UIView.GameSettings)));
    }

    /// <summary>
    /// A key of 0 stands for a click on Next. In the late cases the input comes just as the last
    /// letter has appeared; it must leave the words standing, and only the next input brings new
    /// ones.
    /// </summary>
    [Theory]
    [InlineData(false, 0)]
    [InlineData(true, 0)]
    [InlineData(false, GKeyCode.Enter)]
    [InlineData(true, GKeyCode.Space)]
    public void NoWordsAreTakenAwayWithTheirLastLetters(bool isLate, int key)
    {
        const int OpeningDay = 72;
        using var player = Play(City.AtLevel(6).OnDay(1).WithLessons(OpeningDay));
        var guide = player.In(UIView.PersonalGuideNew);
        player.WaitFor(() => guide.Sees("btnNext"));
        player.Wait(seconds: 0.7);
        if (isLate)
            player.WaitFor(() => guide.TextOf("lblSpeech") == player.Says("GUIDE_72_1"));

        GoOn();
        player.Wait(seconds: 1);
        Assert.Equal(player.Says("GUIDE_72_1"), guide.TextOf("lblSpeech"));
        GoOn();
        player.Wait(seconds: 3);
        Assert.Equal(player.Says("GUIDE_72_2"), guide.TextOf("lblSpeech"));

        void GoOn()
        {
            if (key == 0)
                guide.Press("btnNext");
            else
                player.PressKey(key);
        }
    }

    private static PersonalGuideNew Open() => (PersonalGuideNew)GameContext.UI.ShowView(UIView.PersonalGuideNew, UILayerType.PersonalGuide)!;

    /// <summary>
    /// A target that is a mere place on the screen, with no control behind it.
    /// </summary>
    private sealed record Point(int X, int Y) : IPointProvider
    {
        public GPoint? GetPoint() => new(X, Y);
    }
}
