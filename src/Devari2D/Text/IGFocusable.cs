namespace Devari2D;

/// <summary>What can hold the keyboard focus. Its holder gets every key, and nobody else does.</summary>
public interface IGFocusable
{
    /// <summary>There is no text in it that could be edited.</summary>
    bool IsEmpty { get; }

    void GotFocus();

    void LostFocus();

    void OnText(string text);

    void OnKeyDown(GKeyInput key);
}
