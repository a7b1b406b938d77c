/*
 * Places labels straight on the scene's elements: a title, lines in several alphabets, five notes
 * of one story and a tinted, tilted label. The notes differ only in what is set on the renderer
 * that AddNote hands back, so they can be compared side by side.
 */
using Devari2D;

namespace Ostrel.Gallery;

/// <summary>Outlined and plain letters, three alphabets, wrapping and the three alignments.</summary>
internal sealed class TextScene : EngineScene
{
    private const string Story =
        "The harbour sleeps. Only the lighthouse keeper counts the lanterns of the late ships: one sloop, two schooners.";

    protected override void Build()
    {
        var root = Elements;
        root.AddChild(GalleryAssets.Label("Ostrel – the harbour city", 60, 40, "Title_48"));
        root.AddChild(GalleryAssets.Label("Latin: Zwölf Boxkämpfer, příliš žluťoučký kůň, łódź, çığlık", 60, 130));
        root.AddChild(GalleryAssets.Label("Ελληνικά: Το λιμάνι και τα πλοία", 60, 170));
        root.AddChild(GalleryAssets.Label("Кириллица: Съешь ещё этих мягких булок, їжак", 60, 210));
        AddNote(root, 60, 290, GHAlignType.Left);
        AddNote(root, 460, 290, GHAlignType.Center);
        AddNote(root, 860, 290, GHAlignType.Right);
        // The note is already in the tree; its smaller letters and tighter tracking are set
        // afterwards through its renderer.
        var small = AddNote(root, 60, 500, GHAlignType.Left);
        (small.FontScale, small.Tracking) = (0.75, -0.5);
        // Same text, width and alignment as the first note, so only the whitespace setting tells
        // them apart.
        AddNote(root, 460, 500, GHAlignType.Left).WordWrapWhitespace = false;
        var turned = GalleryAssets.Label("Market day!", 1000, 140, "Title_32");
        // The skin's renderer has measured the text, and the label takes that size before the skin
        // is rotated.
        var skin = (GUIFontSkin)turned.Skin!;
        (turned.PreferredWidth, turned.PreferredHeight) = (skin.TextRenderer.TextWidth, skin.TextRenderer.TextHeight);
        (turned.Green, turned.Blue, skin.Rotation) = (0.8, 0.2, -0.3);
        root.AddChild(turned);
    }

    private static GTextureTextRenderer AddNote(GUIElement root, double x, double y, GHAlignType align)
    {
        const double Margin = 14;
        root.AddChild(GalleryAssets.Panel("tooltip", x, y, 360, 180, 20));
        var text = GalleryAssets.Label(Story, x + Margin, y + Margin);
        // The margin is taken off both sides: 360 - 28 leaves 332 for a line.
        text.PreferredWidth = 360 - 2 * Margin;
        root.AddChild(text);
        var renderer = ((GUIFontSkin)text.Skin!).TextRenderer;
        (renderer.WordWrap, renderer.WordWrapWhitespace, renderer.HAlign) = (true, true, align);
        return renderer;
    }
}
