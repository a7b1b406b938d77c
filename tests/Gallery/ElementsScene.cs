/*
 * Builds a scrolled-looking list once from static rows and then queues a pointer movement, so the
 * row's own mouse handlers produce the highlighted state.
 */
using Devari2D;

namespace Ostrel.Gallery;

/// <summary>A list behind a mask with one row under the pointer.</summary>
internal sealed class ElementsScene : EngineScene
{
    private static readonly string[] Cargo = ["Timber", "Bricks", "Coffee", "Steel", "Rope", "Barley", "Copper"];

    protected override void Build()
    {
        Elements.AddChild(GalleryAssets.Panel("panel_dialog", 380, 80, 520, 560, 46));
        var window = new GUIElement { AnchorX = 420, AnchorY = 130, PreferredWidth = 440, PreferredHeight = 460, UseMask = true };
        Elements.AddChild(window);
        // Rows are 84 high in steps of 92, which leaves gaps of 8. They start at -60 and the last
        // at 492, so the 460 high mask cuts the first and hides the last.
        for (var i = 0; i < Cargo.Length; i++)
            window.AddChild(MakeRow(Cargo[i], i * 92 - 60));
        // Inside the window this is y 170, within the third row (124 to 208).
        MovePointer(600, 300);
    }

    private static GUIElement MakeRow(string text, double y)
    {
        var row = GalleryAssets.Panel("btn_primary", 0, y, 440, 84, 24);
        var label = GalleryAssets.Label(text, 40, 18, "Title_32");
        row.AddChild(label);
        row.OnMouseOver.Add(_ => label.AnchorX = 70);
        row.OnMouseOut.Add(_ => label.AnchorX = 40);
        row.OnMouseDown.Add(_ => row.Alpha = 0.6);
        row.OnMouseUp.Add(_ => row.Alpha = 1);
        return row;
    }
}
