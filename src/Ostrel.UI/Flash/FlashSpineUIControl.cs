/*
 * Lets a layout with a skeleton load on this back-end: each property is known by name, its setter
 * drops the value, and Play does nothing.
 */
namespace Ostrel.UI;

/// <summary>A display list has no skeletons: the control takes what a layout says and keeps none of it.</summary>
public sealed class FlashSpineUIControl(UIFramework framework) : FlashUIControl(framework), ISpineUIControl
{
    public static new readonly UIClass Class = new(
        "Spine",
        UIControl.Class,
        Ignored("json", "String"),
        Ignored("animation", "String"),
        Ignored("playOnStart", "Bool"),
        Ignored("triggerButton", "IHaveInteraction"),
        Ignored("bindings", "Array<SpineBoneBinding>"));

    public override UIClass UIClass => Class;

    public IHaveInteraction? TriggerButton { set { } }

    public string? Json { set { } }

    /// <summary>
    /// Reads back as an empty string, whatever was set.
    /// </summary>
    public string? Animation { get => ""; set { } }

    public bool PlayOnStart { set { } }

    public IReadOnlyList<SpineBoneBinding> Bindings { get => []; set { } }

    public void Play(string? animation)
    {
    }

    /// <summary>
    /// There is no getter because nothing is stored. The value is typed as object so that one
    /// helper serves properties of different types.
    /// </summary>
    private static UIProperty Ignored(string name, string typeName) =>
        UIProperty.Of<FlashSpineUIControl, object>(name, typeName, null, static (_, _) => { });
}
