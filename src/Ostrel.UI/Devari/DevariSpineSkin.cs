using Devari2D;

namespace Ostrel.UI;

/// <summary>Draws a skeleton with its origin in the middle of an element.</summary>
public sealed class DevariSpineSkin(string id, DevariSpine spine) : GUISkin(id)
{
    public override void Render(
        double left, double top, double right, double bottom, double red, double green, double blue, double alpha) =>
        spine.Render((left + right) / 2, (top + bottom) / 2, alpha * Alpha);
}
