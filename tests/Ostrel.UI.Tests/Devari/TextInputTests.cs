using Devari2D;

namespace Ostrel.UI.Tests;

public sealed class TextInputTests : UiTest
{
    [Fact]
    public void TypingGoesWhereThePlayerTouchedLast()
    {
        var input = Get<TextInput>(
            Show("""
                Group
                  TextInput
                   id txt
                   x 100
                   width 200
                   height 30
                   textFormat @TextFormat('Test',16,0xFFFFFF)
                   promptTextFormat @TextFormat('Test',16,0xFFFFFF)
                   promptText name
                """),
            "txt");
        var events = new List<string>();
        input.OnChange.Add(() => events.Add(input.Text!));
        input.OnEnter.Add(() => events.Add("enter"));
        Assert.Equal(4, Device.Frame.QuadCount);

        Type("lost");
        Click(150, 10);
        Type("ann");
        Key(GKeyCode.Backspace);
        Key(GKeyCode.Enter);
        Assert.Equal(["ann", "an", "enter"], events);

        input.DisplayAsPassword = true;
        input.TextFormat = new UITextFormat { Font = "Test", Size = 16, Color = 0xFF0000 };
        Type("a");
        Assert.Equal("ana", input.Text);
        // The fixture's font has no letter for the mask.
        Assert.Equal(0, Device.Frame.QuadCount);

        Click(300, 10);
        Type("lost");
        Assert.Equal(("ana", false), (input.Text, input.Focused));

        input.Enabled = false;
        Click(150, 10);
        Assert.False(input.Focused);

        input.Text = "";
        Frame();
        Assert.Equal((5, 4), (events.Count, Device.Frame.QuadCount));
    }

    private void Type(string text)
    {
        Window.Send(new InputEvent(InputKind.Text, Text: text));
        Frame();
    }

    private void Key(int key)
    {
        Window.Send(new InputEvent(InputKind.Key, Key: key, Down: true));
        Frame();
    }
}
