/*
 * Checks the wrappers around text controls in a headless UI: one reports pauses and the end of
 * typing, the other replaces a rich label by a plain one. Both tests lay out a single view through
 * Open, which returns the control with the id "it" for the wrapper to take over.
 */
namespace Ostrel.Game.Tests;

public sealed class TextWrapperTests : HeadlessUi
{
    private const string Format = "textFormat @TextFormat('Head',20,0xFFFFFF)";

    [Fact]
    public void ALineTellsOfAPauseOnceAndOfItsEndHoweverItIsLeft()
    {
        var input = Open<TextInput>($"TextInput\n id it\n x 100\n width 300\n height 40\n {Format}");
        var (pauses, ends) = (0, 0);
        using var line = new TextInputWrapper(input, onChangeDelay: 500);
        line.OnDelayedChange.Add(() => pauses++);
        line.OnEnter.Add(() => ends++);
        line.SetFocus();
        // Letters come about 0.3 seconds apart and each restarts the delay of 500 milliseconds, so
        // no pause is reported yet. The next 0.3 seconds complete it.
        foreach (var letter in (string[])["a", "b", "c"])
        {
            Window.Send(new InputEvent(InputKind.Text, Text: letter));
            Frame(2);
            PassSeconds(0.3);
        }
        Assert.Equal(("abc", 0), (line.Text, pauses));
        PassSeconds(0.3);
        Window.Send(new InputEvent(InputKind.Key, Key: GKeyCode.Enter, Down: true));
        Frame();
        Assert.Equal((1, 1), (pauses, ends));
        // Leaving by a click beside the field, which starts at x 100, must count as an end just as
        // Enter does.
        line.SetFocus();
        Click(1, 1);
        Assert.Equal(2, ends);
    }

    [Fact]
    public void ARichTextIsShownWithoutItsMarkupInItsLabelsPlace()
    {
        var layout = $"Group\n  RichLabel\n   id it\n   x 30\n   {Format}\n   htmlText <p>ab <b>cd</b></p>ef<br/>&lt;b&gt;";
        var rich = Open<RichLabel>(layout);
        using var wrapper = new RichLabelWrapper(GameContext.UIFactory, rich);
        // The plain label is expected directly behind the hidden rich one in the same parent, so
        // that it keeps its place in the drawing order.
        var shown = Assert.IsAssignableFrom<Label>(rich.Parent!.GetChildAt(1));
        Assert.Equal(("ab cd\nef\n<b>", 30, true, false), (shown.Text, shown.X, shown.Visible, rich.Visible));
    }

    private T Open<T>(string layout)
    {
        UI.ShowView(AddView("page", layout), UILayerType.Window);
        // The view gets a few frames to settle before its controls are read. Views[0] is the view
        // wanted only as long as a test opens one.
        Frame(3);
        return (T)UI.Views[0].View.ComponentsMap["it"];
    }
}
