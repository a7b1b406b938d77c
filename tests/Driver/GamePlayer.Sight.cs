/*
 * Checks that the pilot who guides the player covers neither what he talks about nor what is to be
 * pressed next. While he speaks, CheckTheView measures his outline against his subjects and
 * remembers the buttons he covers. Once he is silent, it tests the button he points at against
 * that memory and against his hand. HiddenPart supplies the shares, and too large a one ends in a
 * Failure.
 */
using Ostrel.Game.Windows;

namespace Ostrel.Tests;

/// <content>Nobody may stand in front of what he explains.</content>
public sealed partial class GamePlayer
{
    /// <summary>Parts of a thing that may be hidden: its shadow, its rim.</summary>
    private const double MostHidden = 0.08;

    private const double MostUnderTheHand = 0.4;

    /// <summary>The buttons that the pilot stood in front of while he spoke last.</summary>
    private readonly HashSet<IBaseControl> _hiddenButtons = [];

    private void CheckTheView(PersonalGuideNew guide)
    {
        if (!guide.IsSpeaking)
        {
            if (guide.PointedAt is not Button button)
                return;
            // The set was filled while he still spoke, so a button can fail here although nothing
            // covers it now.
            if (_hiddenButtons.Contains(button))
                throw Failure($"The pilot stood in front of what is to be pressed: {Describe(button)}.");
            if (HiddenPart(BoundsOf(button), guide.HandBounds) > MostUnderTheHand)
                throw Failure($"The hand hides what is to be pressed: {Describe(button)}.");
            return;
        }
        if (guide.SpeaksOfHiddenThings && TopWindow is { } window)
            throw Failure($"The pilot speaks of what {window.Id} does not show: \"{TextOf("lblSpeech")}\"");
        foreach (var subject in guide.Subjects)
        {
            if (HiddenPart(subject, guide.Outline) is > MostHidden and var part)
                throw Failure($"The pilot hides {part:0%} of what he speaks of, at {subject}: \"{TextOf("lblSpeech")}\"");
        }
        // Each check during speech starts afresh, so silence finds only the buttons of the last
        // one.
        _hiddenButtons.Clear();
        foreach (var root in Roots.Where(root => root.View != guide.View))
            _hiddenButtons.UnionWith(ControlTree.Below(root, shownOnly: true).Select(static found => found.Control).OfType<Button>().Where(
                button => HiddenPart(BoundsOf(button), guide.Outline) > MostUnderTheHand));
    }

    private static GRectangle BoundsOf(IBaseControl control)
    {
        var corner = control.LocalToGlobal(default);
        return new GRectangle(corner.X, corner.Y, control.Width, control.Height);
    }

    /// <summary>
    /// An overlap of 25 by 50 on a thing of 100 by 50 gives 0.25. Shares are added per cover, so
    /// where covers overlap one another the common area counts twice.
    /// </summary>
    private static double HiddenPart(GRectangle thing, IEnumerable<GRectangle> covers) => covers.Where(cover => cover.Intersects(thing)).Sum(cover =>
        cover.Intersect(thing) is var both ? both.Width * both.Height / (thing.Width * thing.Height) : 0);

    private string Describe(IBaseControl control) => Roots.SelectMany(static root => ControlTree.Below(root)).FirstOrDefault(found => found.Control == control)?.Id ?? "a button";
}
