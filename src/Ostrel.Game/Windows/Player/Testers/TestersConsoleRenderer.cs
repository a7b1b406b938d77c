namespace Ostrel.Game.Windows;

/// <summary>One request or answer of the log. Of a long one it shows the beginning, and a button for the whole.</summary>
public sealed class TestersConsoleRenderer : Row<string>
{
    private const int TextMaxLength = 770;
    private const int PieceLength = 110;

    [Component] private Button btnSelect = null!, btnExpand = null!;
    [Component] private Label lblText = null!;

    private TestersConsoleWindow Console => (TestersConsoleWindow)Context!;

    private string Text => Item.Replace("\n", "", StringComparison.Ordinal);

    /// <summary>Blanks between its pieces let a label wrap a text that has none.</summary>
    public static string FormatText(string text, int maxLength = TextMaxLength) =>
        string.Join(' ', text.Chunk(PieceLength).TakeWhile((_, piece) => piece * PieceLength < maxLength).Select(static piece => new string(piece)));

    protected override void Begin(string entry)
    {
        MapButton(btnSelect, OnBtnSelect);
        MapButton(btnExpand, () => GameContext.UI.Show(UIView.TestersConsoleExpanded, UILayerType.Window, FormatText(Text, int.MaxValue)));
    }

    protected override void Draw(string entry)
    {
        var text = Text;
        lblText.Text = FormatText(text);
        View.CurrentState = text.Contains("RESPONSE", StringComparison.Ordinal) ? "RESPONSE" : ParsingContext.DefaultState;
        View.CurrentState = text.Length > TextMaxLength ? "EXPAND" : "NOT_EXPAND";
        View.CurrentState = Console.IsSelected(Index) ? "SELECTED" : "NOT_SELECTED";
    }

    private void OnBtnSelect()
    {
        Console.ToggleSelected(Index);
        Redraw();
    }
}
