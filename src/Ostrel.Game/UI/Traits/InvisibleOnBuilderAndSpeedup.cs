namespace Ostrel.Game.UI;

/// <summary>The trait of bubbles that offer to hurry work on: they give way to a builder's menu like all others.</summary>
public sealed class InvisibleOnBuilderAndSpeedup(params IReadOnlyList<IBaseControl> componentsToHide)
    : InvisibleOnBuilder(componentsToHide);
