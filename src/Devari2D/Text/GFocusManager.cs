namespace Devari2D;

public static class GFocusManager
{
    private static IGFocusable? _holder;

    /// <summary>Takes the focus from its holder and gives it on; null gives it to nobody.</summary>
    public static void SetFocus(IGFocusable? focusable)
    {
        // Who loses the focus may ask for nobody to have it.
        var loser = _holder;
        _holder = null;
        loser?.LostFocus();
        _holder = focusable;
        focusable?.GotFocus();
    }

    public static bool HasFocus(IGFocusable? focusable) => focusable is not null && _holder == focusable;
}
