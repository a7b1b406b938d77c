using Devari2D;
using Ostrel.UI;

namespace Ostrel.Game.Windows;

/// <content>The side from which the hand comes: the one on which it hides the least.</content>
public sealed partial class PersonalGuideNew
{
    /// <summary>Finger, palm and sleeve of a hand that comes from the lower right, in units from its fingertip.</summary>
    private static readonly GRectangle[] HandOutline = [new(-14, 4, 50, 50), new(5, 50, 75, 60), new(40, 105, 85, 70)];

    /// <summary>What it may hide, in square units, before it comes from another side than a hand is expected from.</summary>
    private const double Habit = 100;

    /// <summary>A sleeve beyond the edge of the screen counts for less than a word.</summary>
    private const double Outside = 0.1;

    private HandSide _handSide;

    /// <summary>What lies behind the hand, in units of the interface; nothing while there is none.</summary>
    public IEnumerable<GRectangle> HandBounds => grpHand.Visible ? HandAt(_handSide, grpHand.X, grpHand.Y) : [];

    /// <summary>From the middle of the target to the fingertip. Beside the middle of a button its word can still be read.</summary>
    private static (double X, double Y) TipOffset(object? thing, HandSide side) => thing is Button button
        ? (button.Width * (side.IsLeft ? -0.25 : 0.25), button.Height * (side.IsAbove ? -0.25 : 0.25))
        : default;

    private static IEnumerable<GRectangle> HandAt(HandSide side, double x, double y) => HandOutline.Select(part => part with
    {
        X = x + (side.IsLeft ? -part.Right : part.X),
        Y = y + (side.IsAbove ? -part.Bottom : part.Y),
    });

    private static double Hidden(IReadOnlyList<GRectangle> words, IReadOnlyList<GRectangle> hand)
    {
        var screen = new GRectangle(0, 0, GuideGeometry.ScreenWidth, GuideGeometry.ScreenHeight);
        return hand.Sum(part => Outside * (AreaOf(part) - AreaOf(part.Intersect(screen))) + words.Sum(word => part.Intersects(word) ? AreaOf(part.Intersect(word)) : 0));

        static double AreaOf(GRectangle area) => Math.Max(0, area.Width) * Math.Max(0, area.Height);
    }

    /// <param name="isLeft">The side that the lesson prefers.</param>
    private HandSide ChooseSide(bool isLeft)
    {
        var words = WordsAndIcons.Find();
        HandSide[] sides = [new(isLeft, false), new(!isLeft, false), new(isLeft, true), new(!isLeft, true)];
        return sides.MinBy(side =>
        {
            var (x, y) = TipOffset(_pointAt.Thing, side);
            return Hidden(words, [.. HandAt(side, _area.CenterX + x, _area.CenterY + y)]) + Habit * Array.IndexOf(sides, side);
        });
    }

    /// <param name="IsLeft">It comes from the left of its target.</param>
    private readonly record struct HandSide(bool IsLeft, bool IsAbove);
}
