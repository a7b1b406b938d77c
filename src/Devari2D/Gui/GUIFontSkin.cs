using System.Drawing;

namespace Devari2D;

/// <summary>Shows a text from its element's top-left corner. With input enabled and the focus, it is typed into.</summary>
public sealed class GUIFontSkin(string id, GTextureFont font) : GUISkin(id), IGFocusable, IKeyboardTarget
{
    public GTextureTextRenderer TextRenderer { get; private set; } = new(font);

    /// <summary>Radians, about the centre of the element.</summary>
    public double Rotation { get; set; }

    public bool InputEnabled { get; set; }

    /// <summary>Enter was pressed while typing.</summary>
    public UISignal0 OnEnter { get; private set; } = new();

    public override void Render(
        double left, double top, double right, double bottom, double red, double green, double blue, double alpha)
    {
        TextRenderer.Width = right - left;
        TextRenderer.Render(
            Engine.Instance.Context,
            left,
            top,
            GContext.Pack(red * Red, green * Green, blue * Blue, alpha * Alpha),
            Rotation,
            (right - left) / 2,
            (bottom - top) / 2);
    }

    public void GotFocus()
    {
        if (InputEnabled)
            Engine.Instance.Context.BeginTyping(this, Rectangle.Empty);
    }

    public void LostFocus() => Engine.Instance.Context.EndTyping(this);

    public void OnText(string text) => TextRenderer.Text += text;

    public bool OnKeyDown(GKeyInput key)
    {
        if (key.KeyCode == GKeyCode.Enter)
            OnEnter.Dispatch();
        else if (key.KeyCode == GKeyCode.Backspace)
            DeleteLastLetter();
        else
            return false;
        return true;
    }

    public void OnTypingEnded()
    {
    }

    protected override void OnCloned()
    {
        TextRenderer = TextRenderer.Clone();
        OnEnter = new UISignal0();
    }

    private void DeleteLastLetter()
    {
        var editor = new TextEditor();
        editor.SetText(TextRenderer.Text);
        editor.Delete(behind: false);
        TextRenderer.Text = editor.Text;
    }
}
