namespace Devari2D;

/// <summary>What can hold the keyboard focus.</summary>
public interface IGFocusable
{
    void GotFocus();

    void LostFocus();
}
