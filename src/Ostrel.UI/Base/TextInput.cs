using Devari2D;

namespace Ostrel.UI;

/// <summary>The editable text of the back-end.</summary>
public interface TextInput : IBaseControl, IHaveText
{
    string? PromptText { get; set; }

    UITextFormat? PromptTextFormat { get; set; }

    bool DisplayAsPassword { get; set; }

    bool Focused { get; set; }

    UISignal0 OnChange { get; }

    UISignal0 OnEnter { get; }

    /// <summary>Whether the player types here from now on.</summary>
    UISignal1<bool> OnFocus { get; }
}
