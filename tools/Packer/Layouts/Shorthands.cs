using System.Globalization;

namespace Ostrel.Packer;

/// <summary>
/// Short forms for what nearly every layout says: "dock left 0 top 42" ties a control to edges of its parent, and
/// "grid 3 7 252 60" gives a list pages of 3 columns and 7 rows, so far apart.
/// </summary>
public sealed class Shorthands(ErrorList errors)
{
    private const string Dock = "dock";
    private const string Grid = "grid";

    public void Expand(LayoutNode top)
    {
        foreach (LayoutNode node in top.WithDescendants().ToArray())
        {
            foreach (LayoutAttribute attribute in node.Attributes.Where(a => a.Name is Dock or Grid).ToArray())
            {
                node.Attributes.Remove(attribute);
                string[] words = attribute.Value.Split(' ');
                LayoutNode? meaning = attribute.Name == Dock ? ToLayoutData(words, attribute.Place) : ToPositions(words, node, attribute.Place);
                if (meaning is null) errors.Add(attribute.Place.File, attribute.Place.Line, "layout", $"\"{attribute.Value}\" is no value for \"{attribute.Name}\"");
                else node.Children.Insert(0, meaning);
            }
        }
    }

    private static LayoutNode? ToLayoutData(string[] words, SourceLine place)
    {
        if (words.Length % 2 != 0) return null;
        LayoutNode data = new LayoutNode("layoutData", null, place).Set("class", "UILayoutData");
        foreach (string[] pair in words.Chunk(2)) data.Set(pair[0], pair[1]);
        return data;
    }

    private static LayoutNode? ToPositions(string[] words, LayoutNode list, SourceLine place)
    {
        double[] numbers = [.. words.Select(w => double.TryParse(w, NumberStyles.Float, CultureInfo.InvariantCulture, out double number) ? number : double.NaN)];
        if (numbers is not [>= 1, >= 1, >= 0, >= 0]) return null;
        // The list would measure its rows and leave out the gap behind the last one, which shows where a page runs into the next.
        if (list["scrollMode"] == "fluent")
            list.Set("pageWidth", numbers[0] * numbers[2]).Set("pageHeight", numbers[1] * numbers[3]);
        LayoutNode positions = new LayoutNode("rendererPositions", null, place).Set("class", "Array");
        for (int row = 0; row < numbers[1]; row++)
        {
            for (int column = 0; column < numbers[0]; column++)
                positions.Add("Position").Set("percent", "false").Set("x", column * numbers[2]).Set("y", row * numbers[3]);
        }
        return positions;
    }
}
