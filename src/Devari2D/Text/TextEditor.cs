using System.Globalization;

namespace Devari2D;

/// <summary>One line of text with a caret and a selection. It steps over whole letters, accents included.</summary>
internal sealed class TextEditor
{
    private int _anchor;

    public string Text { get; private set; } = "";

    public int Caret { get; private set; }

    public (int Start, int End) Selection => (Math.Min(_anchor, Caret), Math.Max(_anchor, Caret));

    public bool HasSelection => _anchor != Caret;

    public string SelectedText => Text[Selection.Start..Selection.End];

    /// <summary>The caret goes to the end.</summary>
    public void SetText(string text)
    {
        Text = text;
        MoveTo(text.Length, false);
    }

    /// <summary>Puts a text in the place of the selection. Line breaks and other control characters are left out.</summary>
    public void Insert(string text)
    {
        var (start, end) = Selection;
        var line = string.Concat(text.Where(static letter => !char.IsControl(letter)));
        Text = Text[..start] + line + Text[end..];
        MoveTo(start + line.Length, false);
    }

    /// <summary>Deletes the selection, or else the letter before or behind the caret.</summary>
    public void Delete(bool behind)
    {
        if (!HasSelection)
            Step(behind, true);
        Insert("");
    }

    public void SelectAll() => (_anchor, Caret) = (0, Text.Length);

    public void MoveTo(int place, bool select)
    {
        Caret = place;
        if (!select)
            _anchor = place;
    }

    public void Step(bool forward, bool select)
    {
        if (HasSelection && !select)
            MoveTo(forward ? Selection.End : Selection.Start, false);
        else
            MoveTo(forward ? Caret + StringInfo.GetNextTextElementLength(Text, Caret) : StartOfLetterBefore(Caret), select);
    }

    private int StartOfLetterBefore(int place)
    {
        var starts = StringInfo.ParseCombiningCharacters(Text[..place]);
        return starts.Length == 0 ? 0 : starts[^1];
    }
}
