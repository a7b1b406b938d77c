using System.Runtime.CompilerServices;

namespace Ostrel.Game.Windows;

/// <summary>Makes rows of images from the one that a layout puts into a group as their pattern.</summary>
public static class StarRows
{
    /// <summary>Ships of other than ten levels wear chevrons above this level.</summary>
    private const int LastStarLevel = 5;
    private const int AllStarLevels = 10;

    extension(Utils)
    {
        /// <summary>
        /// So many stars around the middle of the group, or from its left edge if the layout docks the pattern there.
        /// All have one texture: the last unless another is named.
        /// </summary>
        public static StarsFil FillWithMultiTexture(Group grpStars, double scale, int gap, int totalStars, int lastTextureIdx = -1)
        {
            var pattern = (MultiTextureImage)grpStars.GetChildAt(0)!;
            var (patternWidth, patternHeight, fromLeft) = StarPattern.Of(pattern);
            var width = patternWidth * scale;
            var images = MakeRow(grpStars, totalStars);
            for (var i = 0; i < totalStars; i++)
            {
                var star = images[i];
                (star.Width, star.Height) = (NumberUtils.Round(width), NumberUtils.Round(patternHeight * scale));
                star.TextureIndex = lastTextureIdx < 0 ? pattern.Textures!.Count - 1 : lastTextureIdx;
                star.LayoutData = fromLeft
                    ? new UILayoutData { Vertical = 0, Left = NumberUtils.Round(i * (width + gap)) }
                    : new UILayoutData { Vertical = 0, Horizontal = NumberUtils.Round((width / 2) - (((totalStars / 2.0) - i) * (width + gap))) };
            }
            return new StarsFil(grpStars, totalStars);
        }

        /// <summary>One star for each level of the ship; a level that needs no goods is green until it is reached.</summary>
        public static StarsFil FillShipLevelStars(
            Group grpStars, double scale, int gap, ShipDefinition def, int upgradeLevel, bool showNextLevel)
        {
            var levels = def.TotalLevels;

            // Every layout has room for the usual five; more of them shrink to what the group offers.
            var width = StarPattern.Of(grpStars.GetChildAt(0)!).Width;
            var room = Math.Max(grpStars.Width, LastStarLevel * ((width * scale) + gap));
            var stars = Utils.FillWithMultiTexture(grpStars, Math.Min(scale, ((room / Math.Max(1, levels)) - gap) / width), gap, levels);
            for (var position = 0; position < levels; position++)
            {
                var level = position + 1;
                var priced = !def.TokenUpgrade && level >= def.StartLevel;
                var free = priced
                    && def.GetPrice(level, ShipLevelDefinition.Both, 0, GameContext.PlayerFigures) is not { MaterialPrice.Count: > 0 };
                var (next, reached, open) = priced && !free && level > LastStarLevel && levels != AllStarLevels
                    ? (StarsFil.WhiteChevron, StarsFil.YellowChevron, StarsFil.GreyChevron)
                    : (StarsFil.WhiteStar, StarsFil.YellowStar, free ? StarsFil.GreenStar : StarsFil.GreyStar);
                stars.FillAt(position, showNextLevel && position == upgradeLevel ? next : position < upgradeLevel ? reached : open);
            }
            return stars;
        }
    }

    /// <summary>All images of the group, of which so many are there and shown.</summary>
    internal static MultiTextureImage[] MakeRow(Group group, int count)
    {
        var pattern = (MultiTextureImage)group.GetChildAt(0)!;
        while (group.NumChildren < count)
            group.AddChild(new MultiTextureImage(pattern.Factory) { Textures = pattern.Textures });
        var images = new MultiTextureImage[group.NumChildren];
        for (var i = 0; i < images.Length; i++)
        {
            images[i] = (MultiTextureImage)group.GetChildAt(i)!;
            images[i].Visible = i < count;
        }
        return images;
    }

    /// <summary>Swells the image and lets it shrink again, on top of the size that it has in its row.</summary>
    internal static void Pulse(IBaseControl image, double scale, double duration)
    {
        var grown = Resize(GTween.Create(image.AnimationData), scale, 0.3 * duration);
        Resize(grown.Delay(0.2 * duration), 1, duration);

        static GTweenStep Resize(GTweenStep step, double to, double seconds) => step.Prop<UIAnimationData>(
            static data => data.ScaleX, static (data, value) => data.ScaleX = data.ScaleY = value, to, seconds);
    }

    /// <summary>What the layout gave a pattern. It is the first star too, so a row drawn again would shrink again.</summary>
    private sealed record StarPattern(double Width, double Height, bool FromLeft)
    {
        private static readonly ConditionalWeakTable<IBaseControl, StarPattern> Known = [];

        public static StarPattern Of(IBaseControl pattern) =>
            Known.GetValue(pattern, static image => new StarPattern(image.Width, image.Height, image.LayoutData is { Left: >= 0 }));
    }
}
