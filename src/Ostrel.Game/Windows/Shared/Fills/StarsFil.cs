namespace Ostrel.Game.Windows;

/// <summary>Colours a row of stars from left to right.</summary>
public sealed class StarsFil(Group grpStars, int totalStars)
{
    // The order of the textures in the layouts.
    public const int YellowStar = 0;
    public const int GreenStar = 1;
    public const int GreyStar = 2;
    public const int WhiteStar = 3;
    public const int YellowChevron = 4;
    public const int GreyChevron = 5;
    public const int WhiteChevron = 6;

    private int _lastPosition;

    /// <summary>The next so many stars.</summary>
    public StarsFil Fill(int howMany, int index)
    {
        for (var i = 0; i < howMany; i++)
            FillAt(_lastPosition + i, index);
        _lastPosition += howMany;
        return this;
    }

    public void FillAt(int position, int textureIndex) => StarAt(position)?.TextureIndex = textureIndex;

    /// <summary>All stars that are left, with their last texture unless another is named.</summary>
    public StarsFil FillRest(int index = -1)
    {
        for (var position = _lastPosition; position < totalStars; position++)
        {
            if (StarAt(position) is { } star)
                star.TextureIndex = index < 0 ? star.Textures!.Count - 1 : index;
        }
        return this;
    }

    /// <summary>Pulses the star with that number, counted from 1; without one the star that was filled last.</summary>
    public void FlashStar(int position = -1, double duration = 0.8) =>
        FlashLastStarDirect(position < 0 ? _lastPosition : position, 2, duration);

    /// <summary>Null when there is no such star.</summary>
    public StarsFil? FlashLastStarDirect(int position, double scale, double duration = 1)
    {
        if (StarAt(position - 1) is not { } star)
            return null;
        StarRows.Pulse(star, scale, duration);
        return this;
    }

    private MultiTextureImage? StarAt(int position) =>
        position >= 0 && position < grpStars.NumChildren ? grpStars.GetChildAt(position) as MultiTextureImage : null;
}
