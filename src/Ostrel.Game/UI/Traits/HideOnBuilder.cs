namespace Ostrel.Game.UI;

/// <summary>The window goes when the menu of a building or of decorations opens.</summary>
public sealed class HideOnBuilder : InvisibleOnBuilder
{
    protected override void OnBuilderStarted() => GameContext.UI.Hide(Id);

    protected override void OnBuilderStopped()
    {
    }
}
