/*
 * Types into text inputs through window events and checks where the letters go. A click or the Tab
 * key decides which input has the focus, and text sent while none has it is lost. What is on the
 * screen is judged by the number of quads, one for each letter or caret.
 */
using Devari2D;

namespace Ostrel.UI.Tests;

public sealed class TextInputTests : UiTest
{
    [Fact]
    public void TypingGoesWhereThePlayerTouchedLast()
    {
        var input = Get<TextInput>(
            Show("""
                Group
                  TextInput
                   id txt
                   x 100
                   width 200
                   height 30
                   textFormat @TextFormat('Test',16,0xFFFFFF)
                   promptTextFormat @TextFormat('Test',16,0xFFFFFF)
                   promptText name
                """),
            "txt");
        var events = new List<string>();
        input.OnChange.Add(() => events.Add(input.Text!));
        input.OnEnter.Add(() => events.Add("enter"));
        // The four letters of the prompt, shown while the input is empty and without focus.
        Assert.Equal(4, Device.Frame.QuadCount);

        Type("lost");
        Click(150, 10);
        Type("ann");
        Key(GKeyCode.Backspace);
        Key(GKeyCode.Enter);
        // Each text event makes one change however many letters it brings, so "ann" is told once.
        Assert.Equal(["ann", "an", "enter"], events);

        input.DisplayAsPassword = true;
        input.TextFormat = new UITextFormat { Font = "Test", Size = 16, Color = 0xFF0000 };
        Type("a");
        // The mask concerns the drawing only; Text still gives the real letters.
        Assert.Equal("ana", input.Text);
        // The fixture's font has no letter for the mask: only the caret is left.
        Assert.Equal(1, Device.Frame.QuadCount);

        Click(300, 10);
        Type("lost");
        Assert.Equal(("ana", false), (input.Text, input.Focused));

        input.Enabled = false;
        Click(150, 10);
        Assert.False(input.Focused);

        input.Text = "";
        Frame();
        // Three events from above, one for the "a" typed under the mask and one for the text
        // emptied by code. The prompt is back and, unlike the text, not masked.
        Assert.Equal((5, 4), (events.Count, Device.Frame.QuadCount));
    }

    [Fact]
    public void TheCaretGoesWhereThePointerAndTheKeysLeadIt()
    {
        var view = Show("""
            Group
              TextInput
               id first
               width 100
               height 30
               textFormat @TextFormat('Test',16,0xFFFFFF)
              TextInput
               id hidden
               visible false
               textFormat @TextFormat('Test',16,0xFFFFFF)
              TextInput
               id second
               x 200
               width 100
               height 30
               text old
               textFormat @TextFormat('Test',16,0xFFFFFF)
            """);
        var (first, second) = (Get<TextInput>(view, "first"), Get<TextInput>(view, "second"));

        Click(50, 10);
        Type("abcd");
        // Letters are 9.5 wide.
        Click(20, 10);
        Type("x");
        Key(GKeyCode.Home);
        Type("y");
        first.TextColor = 0xFF0000;
        // 20 lies just past two letters, 2 * 9.5 = 19, so the x goes between b and c. Home then
        // puts the y in front.
        Assert.Equal("yabxcd", first.Text);

        // A drag may end anywhere.
        Frame(100, count: 10);
        Press(20, 10);
        Move(500, 200);
        Release(500, 200);
        Type("z");
        // The drag selects everything from the second letter to the end, although it ends outside
        // the input, and the z replaces it.
        Assert.Equal("yaz", first.Text);

        // A text longer than its place shows its end.
        Type(new string('w', 50));
        Click(80, 10);
        Type("x");
        // The end of the text is at the right edge, near 100. A click at 80 is about two letters
        // before it, so the x has two letters behind it.
        Assert.Equal("wxww", first.Text![^4..]);

        Key(GKeyCode.Tab);
        Type("new");
        // Tab passes over the invisible input and selects the old text of the next one, which the
        // typing then replaces.
        Assert.Equal(("new", false, true), (second.Text, first.Focused, second.Focused));

        // Lets everything settle first, so that only the resting frames of a focused input are
        // measured.
        Frame(count: 100);
        var before = GC.GetAllocatedBytesForCurrentThread();
        Frame(count: 100);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);

        // Hiding the root is enough to take the focus from an input inside it.
        view.Root.Visible = false;
        Frame(count: 2);
        Type("lost");
        Assert.Equal("new", second.Text);
    }

    private void Type(string text)
    {
        Window.Send(new InputEvent(InputKind.Text, Text: text));
        Frame();
    }

    private void Key(int key)
    {
        Window.Send(new InputEvent(InputKind.Key, Key: key, Down: true));
        Frame();
    }
}
