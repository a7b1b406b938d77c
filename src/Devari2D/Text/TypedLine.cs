using System.Globalization;

namespace Devari2D;

/// <summary>
/// One line that is typed into: what keys and pointer do to its letters, and how its caret, its selection and a text longer than
/// its place are drawn.
/// </summary>
internal sealed class TypedLine(GTextureTextRenderer letters)
{
    private const double BlinkTime = 0.5;
    private const double DoubleClickTime = 0.4;
    private const double DoubleClickReach = 5;
    private const double CaretShare = 0.06;
    private static readonly uint SelectionInk = GContext.Pack(0x1F / 255d, 0x6C / 255d, 0xA8 / 255d, 0.35);

    private readonly TextEditor _editor = new();
    private Look _look;
    private double _scroll;
    private double _caretPlace;
    private (double Start, double End) _selectionPlace;
    private double _caretTime;
    private (double Time, double X) _lastPress = (double.NegativeInfinity, 0);

    /// <summary>The text as it is shown, whoever wrote it.</summary>
    private TextEditor Editor
    {
        get
        {
            if (_editor.Text != letters.Text)
                _editor.SetText(letters.Text);
            return _editor;
        }
    }

    private double CaretWidth => Math.Max(1, letters.LineHeight * CaretShare);

    public void SelectAll()
    {
        _caretTime = Engine.Instance.Time;
        Editor.SelectAll();
    }

    /// <summary>The player types behind the text from now on.</summary>
    public void Begin()
    {
        _caretTime = Engine.Instance.Time;
        Editor.MoveTo(letters.Text.Length, false);
    }

    public void Insert(string text) => Edit(editor => editor.Insert(text));

    /// <summary>What a key does to the text.</summary>
    public void OnKeyDown(GKeyInput key)
    {
        _caretTime = Engine.Instance.Time;
        var select = key.Modifiers.HasFlag(KeyModifiers.Shift);
        if (key.Modifiers.HasFlag(KeyModifiers.Command))
            OnShortcut(key.KeyCode);
        else if (key.KeyCode is GKeyCode.Backspace or GKeyCode.Delete)
            Edit(editor => editor.Delete(behind: key.KeyCode == GKeyCode.Delete));
        else if (key.KeyCode is GKeyCode.Left or GKeyCode.Right)
            Editor.Step(key.KeyCode == GKeyCode.Right, select);
        else if (key.KeyCode is GKeyCode.Home or GKeyCode.Up)
            Editor.MoveTo(0, select);
        else if (key.KeyCode is GKeyCode.End or GKeyCode.Down)
            Editor.MoveTo(letters.Text.Length, select);
    }

    /// <summary>Puts the caret under the pointer, whose place counts from the line's left edge. A double click selects all.</summary>
    public void Press(double x)
    {
        var time = Engine.Instance.Time;
        var isSecond = time - _lastPress.Time < DoubleClickTime && Math.Abs(x - _lastPress.X) < DoubleClickReach;
        _lastPress = (time, x);
        _caretTime = time;
        if (isSecond)
            Editor.SelectAll();
        else
            Editor.MoveTo(FindLetter(x), false);
    }

    public void Drag(double x) => Editor.MoveTo(FindLetter(x), true);

    public void Render(GContext context, double left, double top, uint ink, bool isTyped)
    {
        var look = new Look(letters.FontScale, letters.Mask, letters.Text, Editor.Caret, Editor.Selection, letters.Width, isTyped);
        if (look != _look)
            LayOut(look);
        left -= _scroll;
        var bottom = top + letters.LineHeight;
        if (isTyped && Editor.HasSelection)
            context.FillRectangle(left + _selectionPlace.Start, top, left + _selectionPlace.End, bottom, SelectionInk);
        letters.Render(context, left, top, ink, 0, 0, 0);
        if (isTyped && (Engine.Instance.Time - _caretTime) % (2 * BlinkTime) < BlinkTime)
            context.FillRectangle(left + _caretPlace, top, left + _caretPlace + CaretWidth, bottom, ink);
    }

    private void LayOut(in Look look)
    {
        _look = look;
        _caretPlace = letters.MeasureTo(look.Caret);
        _selectionPlace = (letters.MeasureTo(look.Selection.Start), letters.MeasureTo(look.Selection.End));
        // A text longer than its place moves under it, no further than to show its end and the caret. At rest it shows its start.
        var hidden = CaretWidth - look.Width;
        var furthest = Math.Min(_caretPlace, letters.MeasureTo(look.Text.Length) + hidden);
        _scroll = look.IsTyped ? Math.Max(0, Math.Max(Math.Min(_scroll, furthest), _caretPlace + hidden)) : 0;
    }

    private int FindLetter(double x)
    {
        var text = letters.Text;
        var (before, place) = (0d, 0);
        while (place < text.Length)
        {
            var next = place + StringInfo.GetNextTextElementLength(text, place);
            var after = letters.MeasureTo(next);
            if ((before + after) / 2 > x + _scroll)
                break;
            (before, place) = (after, next);
        }
        return place;
    }

    private void Edit(Action<TextEditor> edit)
    {
        edit(Editor);
        letters.Text = _editor.Text;
        _caretTime = Engine.Instance.Time;
    }

    // A password stays off the clipboard.
    private void OnShortcut(int keyCode)
    {
        var window = Engine.Instance.Context.Window;
        var canCopy = Editor.HasSelection && letters.Mask is null;
        if (keyCode is 'C' or 'X' && canCopy)
            window.Clipboard = _editor.SelectedText;
        switch (keyCode)
        {
            case 'A':
                _editor.SelectAll();
                break;
            case 'X' when canCopy:
                Edit(static editor => editor.Insert(""));
                break;
            case 'V':
                Edit(editor => editor.Insert(window.Clipboard));
                break;
        }
    }

    /// <summary>Everything that the places of caret and selection depend on.</summary>
    private readonly record struct Look(
        double Scale, char? Mask, string Text, int Caret, (int Start, int End) Selection, double Width, bool IsTyped);
}
