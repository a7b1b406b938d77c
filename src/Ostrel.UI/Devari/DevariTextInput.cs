/*
 * Makes an editable text from two labels in one masked element: one shows what was typed, the
 * other the prompt. The font skin of the text label takes the keys and holds the focus, so
 * listeners, mask and focus have to move along when a new format brings another skin. The renderer
 * of that skin holds the typed text, which OnFrame compares with _reportedText to find changes.
 * The framework's TextInputs list gives the order for the tab key; the constructor joins it and
 * Dispose leaves it.
 */
using Devari2D;

namespace Ostrel.UI;

/// <summary>
/// A line to type into. It takes the keyboard when it is pressed and gives it back at a press elsewhere. While it is empty it
/// shows what belongs in it.
/// </summary>
public sealed class DevariTextInput : DevariUIControl, TextInput
{
    public static new readonly UIClass Class = new(
        "TextInput",
        UIControl.Class,
        TextProperties.Of<DevariTextInput>(
            UIProperty.Text<DevariTextInput>("promptText", i => i.PromptText, (i, v) => i.PromptText = v),
            UIProperty.Of<DevariTextInput, UITextFormat>("promptTextFormat", "UITextFormat", i => i.PromptTextFormat, (i, v) => i.PromptTextFormat = v),
            UIProperty.Bool<DevariTextInput>("displayAsPassword", i => i.DisplayAsPassword, (i, v) => i.DisplayAsPassword = v),
            UIProperty.Bool<DevariTextInput>("focused", i => i.Focused, (i, v) => i.Focused = v)));

    private const char PasswordMask = '•';

    // Labels stand a little off to the left, where the edge would cut the caret.
    private const int LabelX = 2;

    private readonly DevariFramework _framework;
    private readonly DevariLabel _promptLabel;
    private readonly DevariLabel _label;
    private readonly Action _onFrame;
    /// <summary>
    /// Text last announced through OnChange; only OnFrame updates it.
    /// </summary>
    private string _reportedText = "";
    /// <summary>
    /// Set by a press inside and cleared by the first pointer move without the button down.
    /// </summary>
    private bool _isSelecting;

    public DevariTextInput(DevariFramework framework)
        : base(framework)
    {
        _framework = framework;
        _promptLabel = new DevariLabel(framework);
        _label = new DevariLabel(framework);
        _promptLabel.X = _label.X = LabelX;
        Element.AddChild((GUIElement)_promptLabel.NativePart);
        Element.AddChild((GUIElement)_label.NativePart);
        Element.MouseEnabled = true;
        Element.UseMask = true;
        Element.OnMouseDown.Add(OnPressed);
        _onFrame = OnFrame;
        framework.TextInputs.Add(this);
        framework.AddFrameListener(_onFrame);
        framework.OnMouseDown.Add(OnPressedAnywhere);
        framework.OnMouseMove.Add(OnPointerMoved);
    }

    public override UIClass UIClass => Class;

    /// <summary>
    /// Dispatched from OnFrame, so several changes between two frames count as one, and a text set
    /// by code is announced too.
    /// </summary>
    public UISignal0 OnChange { get; } = new();

    public UISignal0 OnEnter { get; } = new();

    public UISignal1<bool> OnFocus { get; } = new();

    /// <summary>What was typed, or null while there is no font to type in.</summary>
    public string? Text
    {
        get => _label.FontSkin?.TextRenderer.Text;
        set
        {
            // If the label was given "ab" and the player typed "abc", setting "ab" again looks
            // like no change to the label; ShowText is what puts it into the renderer.
            _label.Text = value;
            ShowText(value);
        }
    }

    public UITextFormat? TextFormat
    {
        get => _label.TextFormat;
        set
        {
            // Taken before the change, which makes the label show its own last text instead of the
            // typed one. The label's text stands in while there is no font.
            var text = Text ?? _label.Text;
            // The focus belongs to the font skin, so it has to be noted before the skin is
            // replaced.
            var focused = Focused;
            var old = _label.FontSkin;
            _label.TextFormat = value;
            if (_label.FontSkin != old)
            {
                Disconnect(old);
                Connect(_label.FontSkin);
                Focused = focused;
            }
            ShowText(text);
        }
    }

    public int TextColor { get => _label.TextColor; set => _label.TextColor = value; }

    public bool WordWrap { get => _label.WordWrap; set => _label.WordWrap = value; }

    public double MaxMeasuredWidth { get => _label.MaxMeasuredWidth; set => _label.MaxMeasuredWidth = value; }

    public double TextWidth => _label.TextWidth;

    public double TextHeight => _label.TextHeight;

    public string? PromptText { get => _promptLabel.Text; set => _promptLabel.Text = value; }

    public UITextFormat? PromptTextFormat { get => _promptLabel.TextFormat; set => _promptLabel.TextFormat = value; }

    /// <summary>Nobody who looks over the player's shoulder reads the text.</summary>
    public bool DisplayAsPassword
    {
        get;
        set
        {
            field = value;
            UpdateMask();
        }
    }

    public bool Focused
    {
        get => GFocusManager.HasFocus(_label.FontSkin);
        set
        {
            // Clearing the focus of a line that does not have it does nothing, so another line
            // keeps its own.
            if (Focused != value)
                GFocusManager.SetFocus(value ? _label.FontSkin : null);
        }
    }

    public override double NativeWidth
    {
        get => base.NativeWidth;
        set
        {
            Element.PreferredWidth = base.NativeWidth = value;
            // A width of 100 leaves 98 for the labels; below 2 they get 0 and not a negative
            // width.
            _label.Width = _promptLabel.Width = Math.Max(0, value - LabelX);
        }
    }

    public override double NativeHeight
    {
        get => base.NativeHeight;
        set => _label.Height = _promptLabel.Height = Element.PreferredHeight = base.NativeHeight = value;
    }

    public override double NativeRotation
    {
        get => base.NativeRotation;
        set => _label.Rotation = _promptLabel.Rotation = base.NativeRotation = value;
    }

    private bool CanBeTypedInto => Enabled && _framework.IsShown(Element);

    public override void Dispose()
    {
        // Given up first, while the font skin is still connected, so that a disposed line does not
        // hold on to the keyboard.
        Focused = false;
        Framework.RemoveFrameListener(_onFrame);
        Framework.OnMouseDown.Remove(OnPressedAnywhere);
        Framework.OnMouseMove.Remove(OnPointerMoved);
        _framework.TextInputs.Remove(this);
        Element.OnMouseDown.Remove(OnPressed);
        Disconnect(_label.FontSkin);
        OnChange.RemoveAll();
        OnEnter.RemoveAll();
        OnFocus.RemoveAll();
        base.Dispose();
    }

    private void Connect(GUIFontSkin? skin)
    {
        // Without a font there is nothing to connect; the TextFormat setter calls again when the
        // skin changes.
        if (skin is null)
            return;
        skin.InputEnabled = true;
        skin.OnEnter.Add(OnEnterKey);
        skin.OnTab.Add(OnTabKey);
        skin.OnFocus.Add(OnFocusChanged);
        // The mask lives in the renderer, so another skin has to be given it again.
        UpdateMask();
    }

    private void Disconnect(GUIFontSkin? skin)
    {
        skin?.OnEnter.Remove(OnEnterKey);
        skin?.OnTab.Remove(OnTabKey);
        skin?.OnFocus.Remove(OnFocusChanged);
    }

    // The label does not know what was typed since its last text.
    private void ShowText(string? text)
    {
        _label.FontSkin?.TextRenderer.Text = text ?? "";
        UpdatePrompt();
    }

    private void UpdatePrompt() => _promptLabel.Visible = string.IsNullOrEmpty(Text);

    private void UpdateMask() => _label.FontSkin?.TextRenderer.Mask = DisplayAsPassword ? PasswordMask : null;

    private void OnFrame()
    {
        // Gives the keyboard back when the line is disabled or hidden while it has the focus.
        if (Focused && !CanBeTypedInto)
            Focused = false;
        // Null means there is no font to type in, which does not count as a change.
        if (Text is not { } text || text == _reportedText)
            return;
        // Stored before the dispatch, so a text that a listener sets is compared with this one and
        // announced in a later frame.
        _reportedText = text;
        UpdatePrompt();
        OnChange.Dispatch();
    }

    private void OnPressed(GMouseInput input)
    {
        if (!CanBeTypedInto)
            return;
        Focused = true;
        _isSelecting = true;
        _label.FontSkin?.Press(PlaceInLine(Framework.Pointer.X));
    }

    private void OnPressedAnywhere(double x, double y, bool down)
    {
        var place = LocalToGlobal(default);
        // The left and top edges count as inside, the right and bottom ones as outside: at X 10
        // with a width of 100, 109 is in and 110 is out.
        if (x < place.X || y < place.Y || x >= place.X + Width || y >= place.Y + Height)
            Focused = false;
    }

    private void OnPointerMoved(double x, double y, bool down)
    {
        // A move with the button down never starts a selection, it only keeps one going.
        _isSelecting &= down;
        if (_isSelecting)
            _label.FontSkin?.Drag(PlaceInLine(x));
    }

    /// <summary>
    /// Measured from the label and not from the control, so the offset LabelX is already taken off.
    /// </summary>
    private double PlaceInLine(double x) => x - _label.LocalToGlobal(default).X;

    private void OnEnterKey() => OnEnter.Dispatch();

    private void OnFocusChanged(bool focused) => OnFocus.Dispatch(focused);

    // To the next line that can be typed into, around the ends.
    private void OnTabKey(bool back)
    {
        var inputs = _framework.TextInputs;
        var index = inputs.IndexOf(this);
        do
            index = (index + (back ? inputs.Count - 1 : 1)) % inputs.Count;
        while (inputs[index] != this && !inputs[index].CanBeTypedInto);
        inputs[index].Focused = true;
        inputs[index]._label.FontSkin?.SelectAll();
    }
}
