namespace Ostrel.Game.Windows;

/// <content>The side from which the hand comes: the one on which it hides the least.</content>
public sealed partial class PersonalGuideNew
{
    /// <summary>Finger, palm and sleeve of a hand that comes from the lower right, in units from its fingertip.</summary>
    private static readonly GRectangle[] HandOutline = [new(-14, 4, 50, 50), new(-8, 52, 100, 68), new(30, 118, 105, 125)];

    /// <summary>What it may hide, in square units, before it comes from another side than a hand is expected from.</summary>
    private const double Habit = 100;

    /// <summary>The same for a hand that points already.</summary>
    private const double Calm = 600;

    /// <summary>Milliseconds until it looks again at what it hides.</summary>
    private const int LookAgainMs = 400;

    private const int LargeButton = 200;

    /// <summary>How much more the words on a card count than those around it.</summary>
    private const int MessageWeight = 3;

    /// <summary>Beside the end of a button the hand seems to mean that one.</summary>
    private const int Vicinity = 90;

    /// <summary>From the middle of a button, as a share of its width: beside its word, and at its very end, where the hand hangs beside what lies below. The end of a round one is nearer.</summary>
    private const double BesideWord = 0.25, AtEnd = 0.47, AtRoundEnd = 0.42;

    /// <summary>Width for height, from which a button has straight edges.</summary>
    private const double Longish = 1.4;

    private static readonly double[] Heights = [-0.35, -0.15, 0.1, 0.4];

    /// <summary>A sleeve beyond the edge of the screen counts for less than a word.</summary>
    private const double Outside = 0.05;

    private HandSide _handSide;
    private int _lookedAt;

    /// <summary>What lies behind the hand, in units of the interface; nothing while there is none.</summary>
    public IEnumerable<GRectangle> HandBounds => grpHand.Visible ? HandAt(_handSide, grpHand.X, grpHand.Y) : [];

    /// <summary>From the middle of the target to the fingertip. Beside the middle of a button its word can still be read.</summary>
    private static (double X, double Y) TipOffset(object? thing, HandSide side) => thing is Button button
        ? (button.Width * (!side.IsAtEnd ? BesideWord : button.Width < Longish * button.Height ? AtRoundEnd : AtEnd) * (side.IsLeft ? -1 : 1), button.Height * (side.Height != 0 ? side.Height : side.IsAbove ? -0.25 : 0.25))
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
    /// <param name="isNew">Later it only moves when the window has shown something that it hides.</param>
    private HandSide ChooseSide(bool isLeft, bool isNew)
    {
        var words = WordsAndIcons.Find(withButtons: true).Where(thing => !Surrounds(thing)).ToList();
        List<HandSide> sides = [new(isLeft, false), new(!isLeft, false), new(isLeft, true), new(!isLeft, true)];
        if (_pointAt.Thing is Button { Height: < LargeButton })
            sides.AddRange(sides.ConvertAll(static side => side with { IsAtEnd = true }));
        // A whole card has a picture where the finger is in nobody's way.
        if (_pointAt.Thing is Button { Height: >= LargeButton })
            sides.AddRange(sides.SelectMany(static side => Heights.Select(height => side with { Height = height })).ToList());
        var target = GuideGeometry.BoundsOf(_pointAt);
        // What a card says is what the player shall look at: its name and its price must stay in sight.
        List<GRectangle> message = _pointAt.Thing is Button { Height: >= LargeButton } ? words.FindAll(word => word.Intersects(target)) : [];
        List<GRectangle> neighbours = _pointAt.Thing is not Button ? [] : [.. WordsAndIcons.FindButtons()
            .Where(button => !button.Intersects(target) && button.X < target.Right && button.Right > target.X)
            .Select(static button => button with { X = button.X - Vicinity, Width = button.Width + 2 * Vicinity })];
        return sides.MinBy(side =>
        {
            var (x, y) = TipOffset(_pointAt.Thing, side);
            var habit = isNew ? Habit * sides.IndexOf(side) : side == _handSide ? 0 : Calm;
            List<GRectangle> hand = [.. HandAt(side, _area.CenterX + x, _area.CenterY + y)];
            return Hidden(words, hand) + MessageWeight * Hidden(message, hand) + Hidden(neighbours, hand) + habit;
        });

        // The button itself, and a card on which it lies.
        bool Surrounds(GRectangle thing) => thing.Width >= _area.CenterWidth && thing.Contains(_area.CenterX, _area.CenterY);
    }

    /// <param name="IsLeft">It comes from the left of its target.</param>
    /// <param name="Height">Of the fingertip on a large button, from -0.5 at its top to 0.5; 0 for the usual one.</param>
    /// <param name="IsAtEnd">The fingertip is at the end of the button, not beside its word.</param>
    private readonly record struct HandSide(bool IsLeft, bool IsAbove, double Height = 0, bool IsAtEnd = false);
}
