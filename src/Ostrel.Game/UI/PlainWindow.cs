namespace Ostrel.Game.UI;

/// <summary>Drives a modal view that has no class of its own, which would otherwise hold the player for ever.</summary>
internal sealed class PlainWindow : BaseViewController
{
    public PlainWindow() => AddTrait(KeyboardTrait.CloseStatic());
}
