namespace Ostrel.Game.Windows;

/// <summary>A model of a scene, a window, a control or a point. The size is that of things which have none of their own.</summary>
public readonly record struct GuideTarget(object? Thing, int Width = 0, int Height = 0);
