/*
 * Drives GTextField by window events, as a user would, and checks its text, clipboard, focus and
 * callbacks. The constructor gives the canvas a font and makes the field "name"; AddField notes
 * each change and each end of editing in _reports under the field's name. Click, Type, Press and
 * Shortcut send events to the window and then run a frame, after which the effect can be read.
 */
namespace Devari2D.Tests;

public sealed class GTextFieldTests : EngineTest
{
    private readonly List<string> _reports = [];
    private readonly GTextField _field;

    public GTextFieldTests()
    {
        Engine.InputCanvas.Font = MakeFont("field");
        _field = AddField("name", 100);
    }

    [Fact]
    public void TypingEditsTheTextAndEndsWithEscapeThatIsNoBackKey()
    {
        _field.Text = "harbor";
        // Far to the right of the text but inside the field, so the cursor goes behind the last
        // letter.
        Click(100 + 500, 110);
        Type("xy");
        Press(GKeyCode.Backspace, GKeyCode.Left, GKeyCode.Left);
        // Two steps left of the end of "harborx" is before the "r", which gives "harbourx".
        Type("u");
        Press(GKeyCode.Home, GKeyCode.Delete);

        Assert.Equal("arbourx", _field.Text);
        Press(GKeyCode.Escape);
        Assert.False(Engine.Context.BackKeyReleased);
        Assert.False(Window.TextInputActive);
        Type("z");
        // Setting Text from code and moving the cursor report nothing, and the "z" typed after the
        // end is lost.
        Assert.Equal(["name harborxy", "name harborx", "name harbourx", "name arbourx", "name ended arbourx"], _reports);
        Press(GKeyCode.Escape);
        Assert.True(Engine.Context.BackKeyReleased);
    }

    [Fact]
    public void SelectionIsCopiedAndReplacedButNoPasswordIs()
    {
        _field.Text = "sea";
        _field.Select();
        Shortcut('C');
        // End drops the selection, so the paste appends instead of replacing.
        Press(GKeyCode.End);
        Shortcut('V');
        Assert.Equal("seasea", _field.Text);
        Shortcut('A');
        Shortcut('X');
        Assert.Equal(("", "seasea"), (_field.Text, Window.Clipboard));

        var password = AddField("password", 200);
        (password.IsPassword, password.Text) = (true, "secret");
        // Tab moves the focus to the second field and selects its whole text, as the paste below
        // shows by replacing all of "secret".
        Press(GKeyCode.Tab);
        Shortcut('X');
        Shortcut('C');
        Assert.Equal(("secret", "seasea"), (password.Text, Window.Clipboard));
        // Line breaks are dropped when pasting into the field.
        Window.Clipboard = "a\r\nb";
        Shortcut('V');
        Assert.Equal("ab", password.Text);
    }

    [Fact]
    public void LettersAreStruckWholeAndFoundUnderThePointer()
    {
        _field.Text = "ae\u0301x";
        Press();
        _field.Select();
        // Right leaves the selection at its end and Left steps before the "x". Backspace then
        // takes the "e" and its combining accent together, two chars in one stroke.
        Press(GKeyCode.Right, GKeyCode.Left, GKeyCode.Backspace);
        Assert.Equal("ax", _field.Text);

        Frame();
        // The letters are 8 wide at this height: the pointer is nearest to the place between them.
        Click(100 + 9, 110);
        Type("b");
        Assert.Equal("abx", _field.Text);
    }

    [Fact]
    public void DisposedOrInactiveFieldIsSilent()
    {
        _field.Select();
        _field.Active = false;
        Type("a");
        // Switching the field off ends the editing with a report, here with empty text; Dispose
        // below ends it without one.
        Assert.Equal(["name ended "], _reports);

        _field.Active = true;
        _field.Select();
        _field.Dispose();
        Type("b");
        Assert.Single(_reports);
    }

    private GTextField AddField(string name, int y)
    {
        var field = new GTextField(Engine.InputCanvas);
        field.SetPlace(100, y, 600, 20);
        field.OnValueChanged.Add(text => _reports.Add($"{name} {text}"));
        field.OnEndEdit.Add(text => _reports.Add($"{name} ended {text}"));
        return field;
    }

    private void Click(double x, double y)
    {
        Send(InputKind.PointerDown, x, y);
        Send(InputKind.PointerUp, x, y);
        Frame();
    }

    private void Type(string text)
    {
        Window.Send(new InputEvent(InputKind.Text, Text: text));
        Frame();
    }

    /// <summary>
    /// All keys go out before the one frame, so they are handled in order within it. Without keys
    /// this just runs a frame.
    /// </summary>
    private void Press(params int[] keys)
    {
        foreach (var key in keys)
        {
            Window.Send(new InputEvent(InputKind.Key, Key: key, Down: true));
            Window.Send(new InputEvent(InputKind.Key, Key: key));
        }
        Frame();
    }

    /// <summary>
    /// The letter serves as the key code; no release is sent.
    /// </summary>
    private void Shortcut(char letter)
    {
        Window.Send(new InputEvent(InputKind.Key, Key: letter, Down: true, Modifiers: KeyModifiers.Command));
        Frame();
    }
}
