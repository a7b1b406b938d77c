using System.Net;
using System.Text.RegularExpressions;

namespace Ostrel.Game.UI;

/// <summary>
/// Shows the text of a rich label in its place: lines and paragraphs break, other tags leave no trace. The text lies beside
/// the hidden label, so it follows their window wherever that goes.
/// </summary>
public sealed partial class RichLabelWrapper : IDisposable
{
    private readonly RichLabel _richLabel;
    private readonly Label _overlay;

    public RichLabelWrapper(UIFactory factory, RichLabel richLabel)
    {
        _richLabel = richLabel;
        _overlay = factory.Framework.CreateLabel();
        (_overlay.TextFormat, _overlay.WordWrap) = (richLabel.TextFormat, richLabel.WordWrap);
        richLabel.Parent?.AddChild(_overlay);
        Visible = richLabel.Visible;
        HtmlText = richLabel.HtmlText;
        richLabel.Visible = false;
    }

    public string? HtmlText
    {
        get;
        set
        {
            field = value;
            _overlay.Text = WebUtility.HtmlDecode(Tag().Replace(LineEnd().Replace(value ?? "", "\n"), "")).TrimEnd('\n');
        }
    }

    public bool Visible
    {
        get => _overlay.Visible;
        set
        {
            _overlay.Visible = value;
            UpdatePosition();
        }
    }

    /// <summary>After the rich label has moved within its window.</summary>
    public void UpdatePosition()
    {
        (_overlay.X, _overlay.Y) = (_richLabel.X, _richLabel.Y);
        if (_richLabel.Width > 0)
            _overlay.Width = _richLabel.Width;
    }

    public void Dispose()
    {
        _overlay.Parent?.RemoveChild(_overlay);
        _overlay.Dispose();
    }

    [GeneratedRegex(@"<br\s*/?>|</p>", RegexOptions.IgnoreCase)]
    private static partial Regex LineEnd();

    [GeneratedRegex("<[^>]*>")]
    private static partial Regex Tag();
}
