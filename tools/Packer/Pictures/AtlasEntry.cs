using SkiaSharp;

namespace Ostrel.Packer;

/// <summary>One picture of an atlas: the part that is stored, and the frame around it when clear margins were cut off.</summary>
public sealed record AtlasEntry(string Name, Picture Picture, SKRectI Part, SKRectI? Frame)
{
    public static AtlasEntry Whole(string name, Picture picture) =>
        new(name, picture, new SKRectI(0, 0, picture.Width, picture.Height), null);

    public static AtlasEntry Trimmed(string name, Picture picture)
    {
        SKRectI part = picture.VisibleBounds();
        return new(name, picture, part, SKRectI.Create(-part.Left, -part.Top, picture.Width, picture.Height));
    }
}
