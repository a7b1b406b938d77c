namespace Devari2D;

/// <summary>A part of a page as fractions of its size.</summary>
internal readonly record struct UvRectangle(float Left, float Top, float Right, float Bottom);
