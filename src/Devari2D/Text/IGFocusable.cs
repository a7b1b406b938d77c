namespace Devari2D;

/// <summary>What can hold the keyboard focus. Its holder gets every key, and nobody else does.</summary>
public interface IGFocusable
{
    void GotFocus();

    void LostFocus();

    void OnText(string text);

    void OnKeyDown(GKeyInput key);
}
