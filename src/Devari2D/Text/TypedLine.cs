using System.Globalization;

namespace Devari2D;

/// <summary>
/// One line that is typed into: what keys and pointer do to its text, and how its caret, its selection and a text longer than
/// its place are drawn. It reports every edit by the player.
/// </summary>
internal sealed class TypedLine(Action onEdited)
{
    private const double BlinkTime = 0.5;
    private const double DoubleClickTime = 0.4;
    private const double DoubleClickReach = 5;
    private const double CaretWidth = 0.06;
    private static readonly uint SelectionInk = GContext.Pack(0x1F / 255d, 0x6C / 255d, 0xA8 / 255d, 0.35);

    private readonly TextEditor _editor = new();
    private Look _look;
    private double _scroll;
    private double _caretPlace;
    private (double Start, double End) _selectionPlace;
    private double _caretTime;
    private (double Time, double X) _lastPress = (double.NegativeInfinity, 0);

    public string Text
    {
        get => _editor.Text;
        set
        {
            if (value != _editor.Text)
                _editor.SetText(value);
        }
    }

    public void SelectAll()
    {
        _caretTime = Engine.Instance.Time;
        _editor.SelectAll();
    }

    /// <summary>The player types behind the text from now on.</summary>
    public void Begin()
    {
        _caretTime = Engine.Instance.Time;
        _editor.MoveTo(Text.Length, false);
    }

    /// <summary>Nobody types any more: a long text shows its start.</summary>
    public void End() => _editor.MoveTo(0, false);

    public void Insert(string text) => Edit(() => _editor.Insert(text));

    /// <summary>What a key does to the text. A password stays off the clipboard.</summary>
    public void OnKeyDown(GKeyInput key, bool isPassword)
    {
        _caretTime = Engine.Instance.Time;
        var select = key.Modifiers.HasFlag(KeyModifiers.Shift);
        if (key.Modifiers.HasFlag(KeyModifiers.Command))
            OnShortcut(key.KeyCode, isPassword);
        else if (key.KeyCode is GKeyCode.Backspace or GKeyCode.Delete)
            Edit(() => _editor.Delete(behind: key.KeyCode == GKeyCode.Delete));
        else if (key.KeyCode is GKeyCode.Left or GKeyCode.Right)
            _editor.Step(key.KeyCode == GKeyCode.Right, select);
        else if (key.KeyCode is GKeyCode.Home or GKeyCode.Up)
            _editor.MoveTo(0, select);
        else if (key.KeyCode is GKeyCode.End or GKeyCode.Down)
            _editor.MoveTo(Text.Length, select);
    }

    /// <summary>Puts the caret under the pointer, whose place counts from the line's left edge. A double click selects all.</summary>
    public void Press(GTextureTextRenderer? letters, double x)
    {
        var time = Engine.Instance.Time;
        var isSecond = time - _lastPress.Time < DoubleClickTime && Math.Abs(x - _lastPress.X) < DoubleClickReach;
        _lastPress = (time, x);
        _caretTime = time;
        if (isSecond)
            _editor.SelectAll();
        else
            _editor.MoveTo(FindLetter(letters, x), false);
    }

    public void Drag(GTextureTextRenderer? letters, double x) => _editor.MoveTo(FindLetter(letters, x), true);

    /// <summary>Draws the letters, which show this text or, while it is empty, a prompt.</summary>
    public void Render(
        GContext context, GTextureTextRenderer letters, double left, double top, double width, uint ink, uint caretInk, bool isTyped)
    {
        var look = new Look(letters.Font, letters.FontScale, letters.Mask, Text, _editor.Caret, _editor.Selection, width);
        if (look != _look)
            LayOut(letters, look);
        left -= _scroll;
        var bottom = top + letters.LineHeight;
        if (isTyped && _editor.HasSelection)
            context.FillRectangle(left + _selectionPlace.Start, top, left + _selectionPlace.End, bottom, SelectionInk);
        letters.Render(context, left, top, ink, 0, 0, 0);
        if (isTyped && (Engine.Instance.Time - _caretTime) % (2 * BlinkTime) < BlinkTime)
            context.FillRectangle(left + _caretPlace, top, left + _caretPlace + GetCaretWidth(letters), bottom, caretInk);
    }

    private static double GetCaretWidth(GTextureTextRenderer letters) => Math.Max(1, letters.LineHeight * CaretWidth);

    private void LayOut(GTextureTextRenderer letters, in Look look)
    {
        _look = look;
        _caretPlace = letters.MeasureTo(look.Caret);
        _selectionPlace = (letters.MeasureTo(look.Selection.Start), letters.MeasureTo(look.Selection.End));
        // A text longer than its place moves under it, no further than to show its end and the caret.
        var hidden = GetCaretWidth(letters) - look.Width;
        var furthest = Math.Min(_caretPlace, letters.MeasureTo(Text.Length) + hidden);
        _scroll = Math.Max(0, Math.Max(Math.Min(_scroll, furthest), _caretPlace + hidden));
    }

    private int FindLetter(GTextureTextRenderer? letters, double x)
    {
        if (letters is null)
            return Text.Length;
        var (before, place) = (0d, 0);
        while (place < Text.Length)
        {
            var next = place + StringInfo.GetNextTextElementLength(Text, place);
            var after = letters.MeasureTo(next);
            if ((before + after) / 2 > x + _scroll)
                break;
            (before, place) = (after, next);
        }
        return place;
    }

    private void Edit(Action edit)
    {
        var before = Text;
        edit();
        _caretTime = Engine.Instance.Time;
        if (Text != before)
            onEdited();
    }

    private void OnShortcut(int keyCode, bool isPassword)
    {
        var window = Engine.Instance.Context.Window;
        var canCopy = _editor.HasSelection && !isPassword;
        if (keyCode is 'C' or 'X' && canCopy)
            window.Clipboard = _editor.SelectedText;
        switch (keyCode)
        {
            case 'A':
                _editor.SelectAll();
                break;
            case 'X' when canCopy:
                Edit(() => _editor.Insert(""));
                break;
            case 'V':
                Edit(() => _editor.Insert(window.Clipboard));
                break;
        }
    }

    /// <summary>Everything that the places of caret and selection depend on.</summary>
    private readonly record struct Look(
        GTextureFont Font, double Scale, char? Mask, string Text, int Caret, (int Start, int End) Selection, double Width);
}
