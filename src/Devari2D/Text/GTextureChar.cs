namespace Devari2D;

/// <summary>A letter of a font: its place on the page, and its measures in pixels.</summary>
internal readonly record struct GTextureChar(
    UvRectangle Uv, float Width, float Height, float OffsetX, float OffsetY, float Advance);
