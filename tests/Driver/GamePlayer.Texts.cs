/*
 * Appends a line to texts.txt for each shown label whose text sticks out sideways from its box or
 * runs into a button that it does not belong to. ReportWideTexts walks the controls of one view,
 * takes the extent of the text from TextBounds, and compares it with the frame from BoxOf and then
 * with the buttons through Touches. Findings are written down and do not stop the story.
 */
namespace Ostrel.Tests;

/// <content>Finds texts that leave their box or run into a button: numbers grow with the player, and no layout knows how far.</content>
public sealed partial class GamePlayer
{
    /// <summary>Letters have some air at their sides, and a button a soft rim.</summary>
    private const double Tolerance = 3;

    private static void ReportWideTexts(ShownView shown, string folder, string picture)
    {
        var all = ControlTree.Below(Found.RootOf(shown.View), shownOnly: true);
        var buttons = all.Where(static found => found.Control is Button).Select(static found => found.Control).ToList();
        foreach (var found in all)
        {
            if (found.Control is not Label { Text.Length: > 0 } label || ControlTree.PlaceOf(label) is null)
                continue;
            var text = TextBounds(label);
            var box = BoxOf(label, all);
            // The box is tested first, so a text with both faults gets one line. Without a box
            // only buttons count, and Holds leaves out the button around the label itself.
            var fault = box is { } rim && (text.X < rim.X - Tolerance || text.Right > rim.Right + Tolerance) ? "leaves its box"
                : buttons.Exists(button => !Holds(button, label) && ControlTree.PlaceOf(button) is not null && Touches(BoundsOf(button), text)) ? "runs into a button"
                : null;
            if (fault is not null)
                File.AppendAllText(Path.Combine(folder, "texts.txt"), $"{picture}\t{found.Id}\t\"{label.Text.ReplaceLineEndings(" ")}\" {fault}\n");
        }
    }

    /// <summary>
    /// With a text 100 wide, an overlap of 30 by 20 counts, but one 50 or wider does not.
    /// </summary>
    private static bool Touches(GRectangle button, GRectangle text) =>
        button.Intersects(text) && button.Intersect(text) is { Width: > Tolerance, Height: > 12 } both && both.Width < text.Width / 2;

    private static GRectangle TextBounds(Label label)
    {
        var bounds = BoundsOf(label);
        // Negative when the text is wider than its label: 120 in 100 leaves -20, so centred text
        // sticks out by 10 on both sides.
        var free = bounds.Width - label.TextWidth;
        var left = label.TextFormat?.Align switch { UITextFormat.Center => free / 2, UITextFormat.Right => free, _ => 0 };
        return new GRectangle(bounds.X + left, bounds.Y, label.TextWidth, bounds.Height);
    }

    /// <summary>The nearest group with a picture of its own around it.</summary>
    private static GRectangle? BoxOf(Label label, List<Found> all) => all.Select(static found => found.Control)
        .Where(control => control is Group { Skin: not null } or Button && control != label && Holds(control, label))
        .Select(static control => (GRectangle?)BoundsOf(control)).MinBy(static bounds => bounds!.Value.Width);

    /// <summary>
    /// Climbs from the inner element through its parents, starting with itself, so a control also
    /// holds itself.
    /// </summary>
    private static bool Holds(IBaseControl outer, IBaseControl inner)
    {
        var element = (GUIElement?)inner.NativePart;
        while (element is not null && element != outer.NativePart)
            element = element.Parent;
        return element is not null;
    }
}
