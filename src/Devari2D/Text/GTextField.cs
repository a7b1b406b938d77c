using System.Drawing;
using System.Globalization;

namespace Devari2D;

/// <summary>A line of text for the player to type into, placed in stage pixels over everything else.</summary>
public sealed class GTextField : IKeyboardTarget, IDisposable
{
    private const double LineShare = 0.8;
    private const double BlinkTime = 0.5;
    private const double CaretWidth = 0.06;
    private static readonly uint Ink = GContext.Pack(0x4A / 255d, 0x30 / 255d, 0x20 / 255d, 1);
    private static readonly uint PromptInk = GContext.Pack(0xB0 / 255d, 0x9A / 255d, 0x7C / 255d, 1);
    private static readonly uint SelectionInk = GContext.Pack(0x1F / 255d, 0x6C / 255d, 0xA8 / 255d, 0.35);

    private readonly GInputCanvas _canvas;
    private readonly TextEditor _editor = new();
    private GTextureTextRenderer? _line;
    private GTextureTextRenderer? _part;
    private GRectangle _place;
    private Look _look;
    private double _scroll;
    private double _caretPlace;
    private (double Start, double End) _selectionPlace;
    private double _caretTime;

    public GTextField(GInputCanvas canvas)
    {
        _canvas = canvas;
        canvas.Add(this);
    }

    /// <summary>Writing it does not count as typing.</summary>
    public string Text
    {
        get => _editor.Text;
        set => _editor.SetText(value);
    }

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
        _editor.SelectAll();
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

    void IKeyboardTarget.OnText(string text) => Edit(() => _editor.Insert(text));

    // While a text is typed, every key belongs to it.
    bool IKeyboardTarget.OnKeyDown(GKeyInput key)
    {
        _caretTime = Engine.Instance.Time;
        var select = key.Modifiers.HasFlag(KeyModifiers.Shift);
        if (key.Modifiers.HasFlag(KeyModifiers.Command))
            OnShortcut(key.KeyCode);
        else if (key.KeyCode is GKeyCode.Enter or GKeyCode.Escape)
            EndEditing();
        else if (key.KeyCode == GKeyCode.Tab)
            _canvas.Neighbour(this, select ? -1 : 1).Select();
        else if (key.KeyCode is GKeyCode.Backspace or GKeyCode.Delete)
            Edit(() => _editor.Delete(behind: key.KeyCode == GKeyCode.Delete));
        else if (key.KeyCode is GKeyCode.Left or GKeyCode.Right)
            _editor.Step(key.KeyCode == GKeyCode.Right, select);
        else if (key.KeyCode is GKeyCode.Home or GKeyCode.Up)
            _editor.MoveTo(0, select);
        else if (key.KeyCode is GKeyCode.End or GKeyCode.Down)
            _editor.MoveTo(Text.Length, select);
        return true;
    }

    void IKeyboardTarget.OnTypingEnded()
    {
        _editor.MoveTo(Text.Length, false);
        OnEndEdit.Dispatch(Text);
    }

    internal bool Contains(double x, double y) => _place.Contains(x, y);

    internal void Press(double x)
    {
        BeginEditing();
        _editor.MoveTo(FindLetter(x), false);
    }

    internal void Drag(double x) => _editor.MoveTo(FindLetter(x), true);

    internal void Render(GContext context, GTextureFont font)
    {
        var look = new Look(font, Text, PromptText, IsPassword, _editor.Caret, _editor.Selection, _place);
        if (look != _look)
            LayOut(look);
        var height = _place.Height * LineShare;
        var top = _place.Y + (_place.Height - height) / 2;
        var left = _place.X - _scroll;
        context.MaskRectangle = _place;
        if (IsEdited && _editor.HasSelection)
            context.FillRectangle(left + _selectionPlace.Start, top, left + _selectionPlace.End, top + height, SelectionInk);
        _line!.Render(context, left, top, Text.Length == 0 ? PromptInk : Ink, 0, 0, 0);
        if (IsEdited && (Engine.Instance.Time - _caretTime) % (2 * BlinkTime) < BlinkTime)
            context.FillRectangle(left + _caretPlace, top, left + _caretPlace + GetCaretWidth(), top + height, Ink);
        context.MaskRectangle = null;
    }

    private void LayOut(in Look look)
    {
        if (_look.Font != look.Font)
            (_line, _part) = (new GTextureTextRenderer(look.Font), new GTextureTextRenderer(look.Font));
        _look = look;
        _line!.FontScale = _part!.FontScale = _place.Height * LineShare / look.Font.LineHeight;
        _line.Text = Text.Length == 0 ? PromptText : Shown(Text);
        _caretPlace = MeasureTo(_editor.Caret);
        _selectionPlace = (MeasureTo(_editor.Selection.Start), MeasureTo(_editor.Selection.End));
        // A text longer than its field moves under it, no further than to show its end and the caret.
        var hidden = GetCaretWidth() - _place.Width;
        var furthest = Math.Min(_caretPlace, MeasureTo(Text.Length) + hidden);
        _scroll = Math.Max(0, Math.Max(Math.Min(_scroll, furthest), _caretPlace + hidden));
    }

    private double GetCaretWidth() => Math.Max(1, _place.Height * CaretWidth);

    private void BeginEditing()
    {
        _caretTime = Engine.Instance.Time;
        Engine.Instance.Context.BeginTyping(
            this, new Rectangle((int)_place.X, (int)_place.Y, (int)_place.Width, (int)_place.Height));
    }

    private void EndEditing() => Engine.Instance.Context.EndTyping(this);

    private void Edit(Action edit)
    {
        var before = Text;
        edit();
        _caretTime = Engine.Instance.Time;
        if (Text != before)
            OnValueChanged.Dispatch(Text);
    }

    private void OnShortcut(int keyCode)
    {
        var window = Engine.Instance.Context.Window;
        if (keyCode is 'C' or 'X' && _editor.HasSelection && !IsPassword)
            window.Clipboard = _editor.SelectedText;
        switch (keyCode)
        {
            case 'A':
                _editor.SelectAll();
                break;
            case 'X' when _editor.HasSelection && !IsPassword:
                Edit(() => _editor.Insert(""));
                break;
            case 'V':
                Edit(() => _editor.Insert(window.Clipboard));
                break;
        }
    }

    private string Shown(string text) => IsPassword ? new string('•', text.Length) : text;

    private double MeasureTo(int place)
    {
        _part!.Text = Shown(Text[..place]);
        return _part.TextWidth;
    }

    private int FindLetter(double x)
    {
        if (_part is null)
            return Text.Length;
        var (before, place) = (0d, 0);
        while (place < Text.Length)
        {
            var next = place + StringInfo.GetNextTextElementLength(Text, place);
            var after = MeasureTo(next);
            if (_place.X - _scroll + (before + after) / 2 > x)
                break;
            (before, place) = (after, next);
        }
        return place;
    }

    /// <summary>Everything that the places of letters and caret depend on.</summary>
    private readonly record struct Look(
        GTextureFont Font, string Text, string Prompt, bool IsPassword, int Caret, (int Start, int End) Selection, GRectangle Place);
}
