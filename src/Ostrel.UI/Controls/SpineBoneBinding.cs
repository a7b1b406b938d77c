/*
 * Holds a bone name and a control as plain properties that Class opens to layouts; it acts on
 * neither, and a null name coming through Class becomes empty text.
 */
namespace Ostrel.UI;

/// <summary>Ties a control to a bone of a skeletal animation.</summary>
public sealed class SpineBoneBinding : IHaveUIProperties
{
    public static readonly UIClass Class = new(
        "SpineBoneBinding",
        null,
        UIProperty.Text<SpineBoneBinding>("bone", b => b.Bone, (b, v) => b.Bone = v ?? ""),
        UIProperty.Of<SpineBoneBinding, IBaseControl>("binding", "IBaseControl", b => b.Binding, (b, v) => b.Binding = v));

    public UIClass UIClass => Class;

    public string Bone { get; set; } = "";

    public IBaseControl? Binding { get; set; }
}
