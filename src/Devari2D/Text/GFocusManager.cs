namespace Devari2D;

/// <summary>Knows what is being typed into.</summary>
public static class GFocusManager
{
    internal static IGFocusable? Holder { get; private set; }

    /// <summary>Takes the focus from its holder and gives it on; null gives it to nobody.</summary>
    public static void SetFocus(IGFocusable? focusable)
    {
        // Who loses the focus may ask for nobody to have it.
        var loser = Holder;
        Holder = null;
        loser?.LostFocus();
        Holder = focusable;
        focusable?.GotFocus();
    }

    public static bool HasFocus(IGFocusable? focusable) => focusable is not null && Holder == focusable;
}
