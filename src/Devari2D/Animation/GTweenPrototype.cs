/*
 * Turns XML into a reusable recipe for tweens. Parse reads the steps and their changes once, and
 * CreateSequence can then build any number of sequences from them, each with steps of its own,
 * since a GTweenStep keeps its progress in itself. Unknown names are logged and passed over, while
 * unreadable numbers silently become 0.
 */
using System.Globalization;
using System.Xml.Linq;

namespace Devari2D;

/// <summary>
/// A tween sequence described in a package: "tweenSequence" holds "tweenStep" elements, each with a "delay" and "tweenFloat" changes.
/// </summary>
public sealed class GTweenPrototype
{
    private static readonly Logger Log = Logger.Of<GTweenPrototype>();
    private static readonly Dictionary<string, Ease> Eases = new()
    {
        ["GLinear.none"] = GLinear.None,
        ["GQuad.easeIn"] = GQuad.EaseIn,
        ["GQuad.easeOut"] = GQuad.EaseOut,
        ["GQuad.easeInOut"] = GQuad.EaseInOut,
        ["GCubic.easeIn"] = GCubic.EaseIn,
        ["GCubic.easeOut"] = GCubic.EaseOut,
        ["GCubic.easeInOut"] = GCubic.EaseInOut,
        ["GSine.easeIn"] = GSine.EaseIn,
        ["GSine.easeOut"] = GSine.EaseOut,
        ["GSine.easeInOut"] = GSine.EaseInOut,
        ["GElastic.easeOut"] = GElastic.EaseOut,
        ["GBack.easeOut"] = GBack.EaseOut,
    };

    private readonly List<(double Delay, List<FloatChange> Changes)> _steps = [];

    /// <summary>Reads the description; what it does not know is logged once and left out.</summary>
    public static GTweenPrototype Parse(XElement element)
    {
        var prototype = new GTweenPrototype();
        foreach (var step in Known(element, "tweenStep"))
        {
            var changes = new List<FloatChange>();
            foreach (var change in Known(step, "tweenFloat"))
            {
                // A missing property name becomes empty and is left to the table in
                // CreateSequence. A negative duration counts as 0, so the value is set as soon as
                // the step begins.
                changes.Add(new FloatChange(
                    (string?)change.Attribute("property") ?? "",
                    Number(change, "to"),
                    Math.Max(0, Number(change, "duration")),
                    (string?)change.Attribute("relative") == "true",
                    FindEase((string?)change.Attribute("ease"))));
            }
            prototype._steps.Add((Number(step, "delay"), changes));
        }
        return prototype;
    }

    /// <summary>Makes a sequence that waits for <see cref="GTweenSequence.Run"/>. The table turns names into properties of the target.</summary>
    public GTweenSequence CreateSequence(object target, Func<string, GTweenProperty?> properties)
    {
        var sequence = new GTweenSequence(target);
        foreach (var (delay, changes) in _steps)
        {
            var step = sequence.AddStep();
            // Delay makes the still empty step the pause and returns a new one for the changes, so
            // its result must be taken over. A delay of -0.2 ends at once and hands those changes
            // 0.2 seconds more.
            if (delay != 0)
                step = step.Delay(delay);
            foreach (var change in changes)
            {
                // A change left out does not lengthen the step either: without its change of 2
                // seconds, a step that also has one of 1 second lasts 1.
                if (properties(change.Property) is { } property)
                    step.Prop(property, change.To, change.Seconds, change.Relative, change.Ease);
                else
                    Log.Warn("Unknown property of a tween: {0}", change.Property);
            }
        }
        return sequence;
    }

    /// <summary>
    /// Compares local names only, so an XML namespace makes no difference. It is lazy: the warnings
    /// come while Parse walks the result.
    /// </summary>
    private static IEnumerable<XElement> Known(XElement parent, string name)
    {
        foreach (var child in parent.Elements())
        {
            if (child.Name.LocalName == name)
                yield return child;
            else
                Log.Warn("Unknown element in a tween: {0}", child.Name.LocalName);
        }
    }

    /// <summary>
    /// The invariant culture reads 0.5 alike on every machine. NaN and infinity become 0 too,
    /// because a step with such a duration would never end.
    /// </summary>
    private static double Number(XElement element, string name) =>
        double.TryParse((string?)element.Attribute(name), NumberStyles.Float, CultureInfo.InvariantCulture, out var value)
        && double.IsFinite(value) ? value : 0;

    private static Ease? FindEase(string? name)
    {
        if (name is null)
            return null;
        if (Eases.TryGetValue(name, out var ease))
            return ease;
        Log.Warn("Unknown ease of a tween: {0}", name);
        return null;
    }

    private sealed record FloatChange(string Property, double To, double Seconds, bool Relative, Ease? Ease);
}
