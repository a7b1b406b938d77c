/*
 * Checks that the indented text and the XML form of a layout are read into equal node trees, that
 * a tree is written back as the same text, and that an ID used twice is refused.
 */
namespace Ostrel.UI.Tests;

public sealed class ParseUINodeTests
{
    private const string Text = """
        window
         id a,b
         class Group
         style big
         animationDown press
         width 10
          Label Some text
           text two  words
          empty 

        """;

    [Fact]
    public void ALayoutIsWrittenAsItWasRead()
    {
        // The literal has the line endings of the source file, while the writer is expected to use
        // a bare line feed.
        var text = Text.ReplaceLineEndings("\n");
        var node = ParseUINode.FromGUIText(text)!;
        Assert.Equal(("Group", "a,b", "press"), (node.TypeName, node.Id, node.AnimationDown));
        Assert.Equal(("Some text", 7), (node.Children[0].Text, node.Children[0].Line));
        Assert.Equal(text, ParseUINode.ToGUIText(node));

        var xml = ParseUINode.FromXML(XmlUtils.Parse("""
            <window id="a,b" class="Group" style="big" animationDown="press" width="10">
              <Label text="two  words">Some text</Label>
              <empty/>
            </window>
            """));
        // An empty XML element has no text at all, so the space that follows the name in the
        // literal is not written.
        Assert.Equal(text.Replace("empty ", "empty", StringComparison.Ordinal), ParseUINode.ToGUIText(xml));
    }

    [Fact]
    public void AnIdStandsForOneControl()
    {
        var node = ParseUINode.FromGUIText("a\n  b\n   id x\n  c\n   id x\n")!;
        var error = Assert.Throws<UIError>(() => ParseUINode.CheckUINodeIdDuplicates("test", node));
        Assert.Equal("Descriptor: \"test\" contain ID: \"x\" 2 times!", error.Message);
    }
}
