using System.Drawing;

namespace Devari2D;

/// <summary>A line of text for the player to type into, placed in stage pixels over everything else.</summary>
public sealed class GTextField : IKeyboardTarget, IDisposable
{
    private const char PasswordMask = '•';
    private const double LineShare = 0.8;
    private static readonly uint Ink = GContext.Pack(0x4A / 255d, 0x30 / 255d, 0x20 / 255d, 1);
    private static readonly uint PromptInk = GContext.Pack(0xB0 / 255d, 0x9A / 255d, 0x7C / 255d, 1);

    private readonly GInputCanvas _canvas;
    private readonly TypedLine _line;
    private GTextureTextRenderer? _letters;
    private GRectangle _place;

    public GTextField(GInputCanvas canvas)
    {
        _canvas = canvas;
        _line = new TypedLine(() => OnValueChanged.Dispatch(Text));
        canvas.Add(this);
    }

    /// <summary>Writing it does not count as typing.</summary>
    public string Text { get => _line.Text; set => _line.Text = value; }

    /// <summary>Shown while the text is empty.</summary>
    public string PromptText { get; set; } = "";

    /// <summary>Shows a dot for each letter, and keeps the text off the clipboard.</summary>
    public bool IsPassword { get; set; }

    /// <summary>False: neither drawn nor editable. Ends the editing.</summary>
    public bool Active
    {
        get;
        set
        {
            field = value;
            if (!value)
                EndEditing();
        }
    } = true;

    /// <summary>After every edit by the player.</summary>
    public UISignal1<string> OnValueChanged { get; } = new();

    /// <summary>Enter, Escape, or something else got the keyboard.</summary>
    public UISignal1<string> OnEndEdit { get; } = new();

    private bool IsEdited => Engine.Instance.Context.KeyboardTarget == this;

    public void SetPlace(int x, int y, int width, int height) => _place = new GRectangle(x, y, width, height);

    /// <summary>Gives the keyboard to the field, with all of its text selected.</summary>
    public void Select()
    {
        if (!Active)
            return;
        _line.SelectAll();
        BeginEditing();
    }

    /// <summary>Takes the field away; nothing is reported any more.</summary>
    public void Dispose()
    {
        OnValueChanged.RemoveAll();
        OnEndEdit.RemoveAll();
        Active = false;
        _canvas.Remove(this);
    }

    void IKeyboardTarget.OnText(string text) => _line.Insert(text);

    // While a text is typed, every key belongs to it.
    bool IKeyboardTarget.OnKeyDown(GKeyInput key)
    {
        if (key.KeyCode is GKeyCode.Enter or GKeyCode.Escape)
            EndEditing();
        else if (key.KeyCode == GKeyCode.Tab)
            _canvas.Neighbour(this, key.Modifiers.HasFlag(KeyModifiers.Shift) ? -1 : 1).Select();
        else
            _line.OnKeyDown(key, IsPassword);
        return true;
    }

    void IKeyboardTarget.OnTypingEnded()
    {
        _line.End();
        OnEndEdit.Dispatch(Text);
    }

    internal bool Contains(double x, double y) => _place.Contains(x, y);

    internal void Press(double x)
    {
        BeginEditing();
        _line.Press(_letters, x - _place.X);
    }

    internal void Drag(double x) => _line.Drag(_letters, x - _place.X);

    internal void Render(GContext context, GTextureFont font)
    {
        if (_letters?.Font != font)
            _letters = new GTextureTextRenderer(font);
        var height = _place.Height * LineShare;
        var isEmpty = Text.Length == 0;
        _letters.FontScale = height / font.LineHeight;
        _letters.Mask = IsPassword && !isEmpty ? PasswordMask : null;
        _letters.Text = isEmpty ? PromptText : Text;
        context.MaskRectangle = _place;
        _line.Render(
            context, _letters, _place.X, _place.Y + ((_place.Height - height) / 2), _place.Width, isEmpty ? PromptInk : Ink, Ink, IsEdited);
        context.MaskRectangle = null;
    }

    private void BeginEditing() => Engine.Instance.Context.BeginTyping(
        this, new Rectangle((int)_place.X, (int)_place.Y, (int)_place.Width, (int)_place.Height));

    private void EndEditing() => Engine.Instance.Context.EndTyping(this);
}
