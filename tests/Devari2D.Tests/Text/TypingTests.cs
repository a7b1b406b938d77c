/*
 * Checks typing into a GUIFontSkin that has the focus, without any pointer. The constructor makes
 * the line, enables its input and focuses it, so each test starts ready to type. Text reads and
 * writes the renderer's string directly, while Type, Press and Shortcut send window events and run
 * a frame to have them handled.
 */
namespace Devari2D.Tests;

public sealed class TypingTests : EngineTest
{
    private readonly GUIFontSkin _line;

    public TypingTests()
    {
        _line = new GUIFontSkin("line", MakeFont("line")) { InputEnabled = true };
        GFocusManager.SetFocus(_line);
    }

    private string Text { get => _line.TextRenderer.Text; set => _line.TextRenderer.Text = value; }

    [Fact]
    public void KeysEditTheTextAndTheEscapeThatEndsItIsNoBackKey()
    {
        Text = "harbor";
        // The letters land behind "harbor": the cursor stands at the end of a text that was set
        // from code.
        Type("xy");
        Press(GKeyCode.Backspace, GKeyCode.Left, GKeyCode.Left);
        Type("u");
        Press(GKeyCode.Home, GKeyCode.Delete);

        Assert.Equal("arbourx", Text);
        Assert.True(Window.TextInputActive);
        Press(GKeyCode.Escape);
        // This Escape is used up by ending the input, so the game does not see it as the back key;
        // the next one gets through.
        Assert.Equal((false, false), (Engine.Context.BackKeyReleased, Window.TextInputActive));
        Type("z");
        Assert.Equal("arbourx", Text);
        Press(GKeyCode.Escape);
        Assert.True(Engine.Context.BackKeyReleased);
    }

    [Fact]
    public void OnAnEmptyLineEscapeIsTheBackKeyAtOnce()
    {
        // With no text, one press does both: it ends the input and counts as the back key.
        Press(GKeyCode.Escape);

        Assert.Equal((true, false), (Engine.Context.BackKeyReleased, Window.TextInputActive));
    }

    [Fact]
    public void SelectionIsCopiedAndReplacedButNoPasswordIs()
    {
        Text = "sea";
        Shortcut('A');
        Shortcut('C');
        Press(GKeyCode.End);
        Shortcut('V');
        Assert.Equal("seasea", Text);
        Shortcut('A');
        Shortcut('X');
        Assert.Equal(("", "seasea"), (Text, Window.Clipboard));

        (_line.TextRenderer.Mask, Text) = ('*', "secret");
        // With a mask set, cutting and copying do nothing, so the clipboard keeps "seasea". The
        // selection stays, and the paste below replaces the whole text.
        Shortcut('A');
        Shortcut('X');
        Shortcut('C');
        Assert.Equal(("secret", "seasea"), (Text, Window.Clipboard));
        Window.Clipboard = "a\r\nb";
        Shortcut('V');
        Assert.Equal("ab", Text);
    }

    [Fact]
    public void LettersAreStruckWithTheirAccents()
    {
        Text = "ae\u0301x";

        // Left passes the "x"; one Backspace then removes the "e" with its combining accent, two
        // chars.
        Press(GKeyCode.Left, GKeyCode.Backspace);

        Assert.Equal("ax", Text);
    }

    private void Type(string text)
    {
        Window.Send(new InputEvent(InputKind.Text, Text: text));
        Frame();
    }

    private void Press(params int[] keys)
    {
        foreach (var key in keys)
        {
            Window.Send(new InputEvent(InputKind.Key, Key: key, Down: true));
            Window.Send(new InputEvent(InputKind.Key, Key: key));
        }
        Frame();
    }

    private void Shortcut(char letter)
    {
        Window.Send(new InputEvent(InputKind.Key, Key: letter, Down: true, Modifiers: KeyModifiers.Command));
        Frame();
    }
}
