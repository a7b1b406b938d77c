namespace Devari2D;

/// <summary>Shows a text from its element's top-left corner. With input enabled and the focus, it is typed into.</summary>
public sealed class GUIFontSkin(string id, GTextureFont font) : GUISkin(id), IGFocusable
{
    private TypedLine? _line;

    public GTextureTextRenderer TextRenderer { get; private set; } = new(font);

    /// <summary>Radians, about the centre of the element.</summary>
    public double Rotation { get; set; }

    /// <summary>The text is one line with a caret, and moves under the element's edges when it is longer.</summary>
    public bool InputEnabled
    {
        get => _line is not null;
        set
        {
            if (value != InputEnabled)
                _line = value ? new TypedLine(TextRenderer) : null;
        }
    }

    public bool IsEmpty => TextRenderer.Text.Length == 0;

    /// <summary>Enter was pressed while typing.</summary>
    public UISignal0 OnEnter { get; private set; } = new();

    /// <summary>Tab was pressed while typing; true goes back.</summary>
    public UISignal1<bool> OnTab { get; private set; } = new();

    /// <summary>The focus came or went.</summary>
    public UISignal1<bool> OnFocus { get; private set; } = new();

    public override void Render(
        double left, double top, double right, double bottom, double red, double green, double blue, double alpha)
    {
        var context = Engine.Instance.Context;
        var rgba = GContext.Pack(red * Red, green * Green, blue * Blue, alpha * Alpha);
        TextRenderer.Width = right - left;
        if (_line is null)
            TextRenderer.Render(context, left, top, rgba, Rotation, (right - left) / 2, (bottom - top) / 2);
        else
            _line.Render(context, left, top, rgba, GFocusManager.HasFocus(this));
    }

    /// <summary>Puts the caret under the pointer, whose place counts from the element's left edge.</summary>
    public void Press(double x) => _line?.Press(x);

    /// <summary>Selects from the place of the press to the pointer.</summary>
    public void Drag(double x) => _line?.Drag(x);

    public void SelectAll() => _line?.SelectAll();

    public void GotFocus()
    {
        _line?.Begin();
        Engine.Instance.Context.Window.StartTextInput();
        OnFocus.Dispatch(true);
    }

    public void LostFocus()
    {
        Engine.Instance.Context.Window.StopTextInput();
        OnFocus.Dispatch(false);
    }

    public void OnText(string text) => _line?.Insert(text);

    public void OnKeyDown(GKeyInput key)
    {
        if (key.KeyCode == GKeyCode.Enter)
            OnEnter.Dispatch();
        else if (key.KeyCode == GKeyCode.Tab)
            OnTab.Dispatch(key.Modifiers.HasFlag(KeyModifiers.Shift));
        else if (key.KeyCode == GKeyCode.Escape)
            GFocusManager.SetFocus(null);
        else
            _line?.OnKeyDown(key);
    }

    protected override void OnCloned()
    {
        TextRenderer = TextRenderer.Clone();
        (OnEnter, OnTab, OnFocus) = (new(), new(), new());
        if (InputEnabled)
            _line = new TypedLine(TextRenderer);
    }
}
