using Devari2D;

namespace Ostrel.UI;

/// <summary>
/// A line to type into. It takes the keyboard when it is touched and gives it back at a touch elsewhere. While it is empty it
/// shows what belongs in it.
/// </summary>
public sealed class DevariTextInput : DevariUIControl, TextInput
{
    public static new readonly UIClass Class = new(
        "TextInput",
        UIControl.Class,
        UIProperty.Text<DevariTextInput>("text", i => i.Text, (i, v) => i.Text = v),
        UIProperty.Of<DevariTextInput, UITextFormat>("textFormat", "UITextFormat", i => i.TextFormat, (i, v) => i.TextFormat = v),
        UIProperty.Int<DevariTextInput>("textColor", i => i.TextColor, (i, v) => i.TextColor = v),
        UIProperty.Bool<DevariTextInput>("wordWrap", i => i.WordWrap, (i, v) => i.WordWrap = v),
        UIProperty.Float<DevariTextInput>("maxMeasuredWidth", i => i.MaxMeasuredWidth, (i, v) => i.MaxMeasuredWidth = v),
        UIProperty.Text<DevariTextInput>("promptText", i => i.PromptText, (i, v) => i.PromptText = v),
        UIProperty.Of<DevariTextInput, UITextFormat>("promptTextFormat", "UITextFormat", i => i.PromptTextFormat, (i, v) => i.PromptTextFormat = v),
        UIProperty.Bool<DevariTextInput>("displayAsPassword", i => i.DisplayAsPassword, (i, v) => i.DisplayAsPassword = v),
        UIProperty.Bool<DevariTextInput>("focused", i => i.Focused, (i, v) => i.Focused = v));

    private const char PasswordMask = '*';

    private readonly DevariLabel _promptLabel;
    private readonly DevariLabel _label;
    private readonly Action _onFrame;
    private string _reportedText = "";

    public DevariTextInput(DevariFramework framework)
        : base(framework)
    {
        _promptLabel = new DevariLabel(framework);
        _label = new DevariLabel(framework);
        Element.AddChild((GUIElement)_promptLabel.NativePart);
        Element.AddChild((GUIElement)_label.NativePart);
        Element.MouseEnabled = true;
        _onFrame = OnFrame;
        framework.AddFrameListener(_onFrame);
        framework.OnMouseClick.Add(OnFocusHitTest);
    }

    public override UIClass UIClass => Class;

    public UISignal0 OnChange { get; } = new();

    public UISignal0 OnEnter { get; } = new();

    /// <summary>What was typed, or null while there is no font to type in.</summary>
    public string? Text
    {
        get => _label.FontSkin?.TextRenderer.Text;
        set
        {
            _label.Text = value;
            // The label does not know what was typed since its last text.
            _label.FontSkin?.TextRenderer.Text = value ?? "";
            UpdatePrompt();
        }
    }

    public UITextFormat? TextFormat
    {
        get => _label.TextFormat;
        set
        {
            _label.FontSkin?.OnEnter.Remove(OnEnterKey);
            _label.Text = Text ?? _label.Text;
            _label.TextFormat = value;
            if (_label.FontSkin is not { } skin)
                return;
            skin.OnEnter.Add(OnEnterKey);
            skin.InputEnabled = true;
            UpdateMask();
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
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            var skin = _label.FontSkin;
            if (GFocusManager.HasFocus(skin) != value)
                GFocusManager.SetFocus(value ? skin : null);
            UpdatePrompt();
        }
    }

    public override double NativeWidth
    {
        get => base.NativeWidth;
        set => _label.Width = _promptLabel.Width = Element.PreferredWidth = base.NativeWidth = value;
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

    public override void Dispose()
    {
        Focused = false;
        Framework.RemoveFrameListener(_onFrame);
        Framework.OnMouseClick.Remove(OnFocusHitTest);
        _label.FontSkin?.OnEnter.Remove(OnEnterKey);
        OnChange.RemoveAll();
        OnEnter.RemoveAll();
        base.Dispose();
    }

    private void UpdatePrompt() => _promptLabel.Visible = !Focused && string.IsNullOrEmpty(Text);

    private void UpdateMask() => _label.FontSkin?.TextRenderer.Mask = DisplayAsPassword ? PasswordMask : null;

    private void OnFrame()
    {
        if (Text is not { } text || text == _reportedText)
            return;
        _reportedText = text;
        OnChange.Dispatch();
    }

    private void OnFocusHitTest(double x, double y)
    {
        var place = LocalToGlobal(default);
        var inside = x >= place.X && y >= place.Y && x < place.X + Width && y < place.Y + Height;
        Focused = Enabled && Visible && inside;
    }

    private void OnEnterKey() => OnEnter.Dispatch();
}
