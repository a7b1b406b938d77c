/*
 * Turns the animation elements of an XML text into prototypes by id; one without an id or a
 * tweenSequence is skipped, and a repeated id keeps the last.
 */
using Devari2D;

namespace Ostrel.UI;

/// <summary>One file of button animations, by id.</summary>
public sealed class AnimationNode
{
    public AnimationNode(string text)
    {
        foreach (var animation in XmlUtils.Parse(text).Elements("animation"))
        {
            if ((string?)animation.Attribute("id") is { } id && animation.Element("tweenSequence") is { } sequence)
                Animations[id] = GTweenPrototype.Parse(sequence);
        }
    }

    public Dictionary<string, GTweenPrototype> Animations { get; } = [];
}
