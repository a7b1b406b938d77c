namespace Ostrel.UI;

public interface IHaveText
{
    string? Text { get; set; }

    UITextFormat? TextFormat { get; set; }

    bool WordWrap { get; set; }

    int TextColor { get; set; }

    /// <summary>How wide a text without a width may become before it wraps.</summary>
    double MaxMeasuredWidth { get; set; }

    double TextWidth { get; }

    double TextHeight { get; }

    /// <summary>Sets a plain text that changes all the time, without making a string of it where the control can.</summary>
    void Write(ReadOnlySpan<char> text) => Text = text.ToString();
}
