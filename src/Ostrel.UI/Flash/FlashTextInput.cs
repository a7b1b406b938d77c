/*
 * Offers the properties and signals of a text input on top of FlashLabel. The prompt's text and
 * format go to a private label, which keeps only the format; most other state reads back as a
 * constant. Dispose empties the signals and disposes the prompt label before the base class cleans
 * up.
 */
using Devari2D;

namespace Ostrel.UI;

/// <summary>Like the label of this back-end it shows nothing, so nobody types into it and its signals stay silent.</summary>
public sealed class FlashTextInput(UIFramework framework) : FlashLabel(framework), TextInput
{
    public static new readonly UIClass Class = new(
        "TextInput",
        FlashLabel.Class,
        UIProperty.Text<FlashTextInput>("promptText", i => i.PromptText, (i, v) => i.PromptText = v),
        UIProperty.Of<FlashTextInput, UITextFormat>("promptTextFormat", "UITextFormat", i => i.PromptTextFormat, (i, v) => i.PromptTextFormat = v),
        UIProperty.Bool<FlashTextInput>("displayAsPassword", i => i.DisplayAsPassword, (i, v) => i.DisplayAsPassword = v));

    private readonly FlashLabel _promptLabel = new(framework);

    public override UIClass UIClass => Class;

    /// <summary>
    /// Only the getter is replaced; the inherited setter still drops the value.
    /// </summary>
    public override string? Text => "";

    /// <summary>
    /// Reads back as null, since the prompt label keeps no text.
    /// </summary>
    public string? PromptText { get => _promptLabel.Text; set => _promptLabel.Text = value; }

    public UITextFormat? PromptTextFormat { get => _promptLabel.TextFormat; set => _promptLabel.TextFormat = value; }

    /// <summary>
    /// Reads true, even after false was set.
    /// </summary>
    public bool DisplayAsPassword { get => true; set { } }

    public bool Focused { get => false; set { } }

    public UISignal0 OnChange { get; } = new();

    public UISignal0 OnEnter { get; } = new();

    public UISignal1<bool> OnFocus { get; } = new();

    /// <summary>
    /// Plain storage in place of the inherited position.
    /// </summary>
    public override double NativeX { get; set; }

    public override double NativeY { get; set; }

    /// <summary>
    /// The prompt format is set here because CopyTextTo knows only what labels share.
    /// </summary>
    public override Label Clone() => CopyTextTo(new FlashTextInput(Framework) { PromptTextFormat = PromptTextFormat });

    public override void Dispose()
    {
        OnChange.RemoveAll();
        OnEnter.RemoveAll();
        OnFocus.RemoveAll();
        // This control made the label and is the only one to hold it.
        _promptLabel.Dispose();
        base.Dispose();
    }
}
