/*
 * Puts layouts on the stage and checks what views make of them: properties by state, localized
 * texts, styles, references, nested views and clean-up. The usual path is Show, then Get for a
 * control by its ID, then a change of state or value and a comparison. Door is the layout shared
 * by several tests; the others write their own. Styles, inner models and animations have to be in
 * the package before the layout that uses them is generated.
 */
using System.Text;

namespace Ostrel.UI.Tests;

public sealed class ViewTests : UiTest
{
    /// <summary>
    /// A view is in one of the plain states and, apart from that, in one item of the set. A prefix
    /// such as LOCKED.NIGHT needs both at once, while disabled is a state of the button and not of
    /// the view.
    /// </summary>
    private const string Door = """
        states
          state default
          state LOCKED
          set
            item DAY
            item NIGHT
        Group
         id root
         width 200
         LOCKED.width 300
         LOCKED.NIGHT.width 400
          Label
           id lblText
           textFormat @TextFormat('Test',16,0xFFFFFF)
           text ${GREETING}
           LOCKED.text ${FAREWELL}
          Button
           id btn
           skin @Texture('box20')
           LOCKED.skin @Texture('box100x50')
           NIGHT.disabled.alpha 0.25
           disabled.alpha 0.5
        """;

    [Fact]
    public void PropertiesFollowTheStatesOfTheViewAndOfTheControl()
    {
        var view = Show(Door);
        var root = Get<UIGroup>(view, "root");
        var button = Get<Button>(view, "btn");
        Assert.Equal(["default", "LOCKED", "DAY", "NIGHT"], view.States);

        view.CurrentState = "LOCKED";
        Assert.Equal((300, Texture("box100x50")), (root.Width, button.Skin));

        // NIGHT belongs to the set and so joins LOCKED instead of replacing it. The value with
        // more matching conditions wins, whatever the order in the layout: NIGHT.disabled gives
        // 0.25 although the plain disabled value of 0.5 stands after it.
        view.CurrentState = "NIGHT";
        button.Enabled = false;
        Assert.Equal((400, 0.25), (root.Width, button.Alpha));
        Assert.Equal(["LOCKED", "NIGHT"], view.CurrentStates);

        // DAY replaces NIGHT within the set and LOCKED stays. The values for LOCKED alone and
        // disabled alone apply again, 300 and 0.5.
        view.CurrentState = "DAY";
        Assert.Equal((300, 0.5), (root.Width, button.Alpha));

        view.ChangeStateToDefault();
        Assert.Equal((200, Texture("box20")), (root.Width, button.Skin));
        Assert.False(view.IsCurrentState("LOCKED"));

        // An unknown name raises no error and leaves the view in its default state.
        view.CurrentState = "unheard of";
        Assert.True(view.IsCurrentState("default"));
    }

    [Fact]
    public void AStateWithTheSameValueKeepsWhatTheCodeWroteAndMayEndItsView()
    {
        var view = Show("""
            states
              state default
              state A
              state B
              state C
            Group
              ToggleButton
               id btn
               C.selected true
              Label
               id lblText
               A.text ${GREETING}
               B.text ${GREETING}
            """);
        var label = Get<Label>(view, "lblText");
        view.CurrentState = "A";
        label.Text = "hello 5";

        // A and B give the label the same text, so the change from one to the other writes nothing
        // and the text set by code stays.
        view.CurrentState = "B";
        Assert.Equal("hello 5", label.Text);

        // State C selects the button, whose signal disposes the view while the state is still
        // being applied. The change must bear that, and the stage must end up empty.
        Get<ToggleButton>(view, "btn").OnSelected.Add(_ => view.Dispose());
        view.CurrentState = "C";
        Assert.Equal(0, Stage.NumChildren);
    }

    [Fact]
    public void AScaledTextIsMeasuredWithoutItsScale()
    {
        var label = Get<Label>(Show(Door), "lblText");
        label.ScaleX = label.ScaleY = 2;
        var width = label.Width;

        // Goes through the setter again at a scale of 2. A measurement that counted the scale
        // would give another width.
        label.TextFormat = label.TextFormat;

        Assert.Equal(width, label.Width);
    }

    [Fact]
    public void AStateMayEndWhileItIsBeingShown()
    {
        var view = Show("""
            Group
             width 100
             LOCKED.width 200
             height 10
             LOCKED.height 20
            """);
        // Applying LOCKED resizes the root, and the handler returns to default in the middle of
        // that change. Both sizes must then be the default ones; going on with the interrupted
        // change would leave a height of 20.
        view.Root.OnResized.Add(_ => view.ChangeStateToDefault());
        view.CurrentState = "LOCKED";
        Assert.Equal((100, 10), (view.Root.Width, view.Root.Height));
    }

    [Fact]
    public void TextsTakeTheirValuesInTheStateThatIsShown()
    {
        var view = Show(Door);
        var label = Get<Label>(view, "lblText");
        // The value itself contains %s, which must stay as it is: only the placeholder of the
        // pattern is filled, not one that comes in with a value.
        view.UpdateLocalizedProperty(label, "text", "ann %s");
        Assert.Equal("hello ann %s", label.Text);

        view.CurrentState = "LOCKED";
        // The same call now fills the pattern of LOCKED, "bye %s", and takes a number as well as a
        // string.
        view.UpdateLocalizedProperty(label, "text", 7);
        Assert.Equal("bye 7", label.Text);

        view.ChangeStateToDefault();
        view.UpdateLocalizedProperty(label, "text", 8);
        Assert.Equal("hello 8", label.Text);

        // Names the state whose pattern is used, so the label shows the text of LOCKED while the
        // view is in default.
        view.UpdateLocalizedPropertyWithState(label, "text", [9], "LOCKED");
        Assert.Equal("bye 9", label.Text);
    }

    [Fact]
    public void ATextThatIsWrittenMakesNoStringAndIsMeasuredLikeAnyOther()
    {
        var view = Show(Door);
        var label = Get<Label>(view, "lblText");
        label.Text = "hello 9";
        // The width after an ordinary assignment is the measure for the same text written through
        // Write.
        var width = label.TextWidth;
        // The first finds the layout's text, and the second is the first in the process to compare two keys.
        Write("10");
        Write("100");

        // The counter covers this thread alone, so other threads cannot disturb it. Nothing but
        // Write may stand between the two readings, and label.Text is read after them because it
        // may have to build a string.
        var before = GC.GetAllocatedBytesForCurrentThread();
        Write("9");

        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
        Assert.Equal(("hello 9", width), (label.Text, label.TextWidth));

        // Called directly and never turned into a delegate, this local function captures view and
        // label without an allocation of its own.
        void Write(string value) => label.Write(view.GetLocalizedProperty(label, "text"), value);
    }

    [Fact]
    public void ReferencesReachControlsThatFollow()
    {
        var view = Show("""
            Group
             width 400
              Slider
               id first
               width 50
                layoutData
                 class UILayoutData
                 leftAnchor #second
                 left 5
              Group
               id second
               x 30
               width 40
              ScrollerSlider
               id bar
               controlScroller #list
              Scroller
               id list
            """);

        // The anchor starts at 30 and is 40 wide, so its right edge is at 70, and left 5 makes 75.
        // The slider stands before its anchor in the layout, so the reference has to be resolved
        // once both exist.
        Assert.Equal(75, Get<Slider>(view, "first").X);
        Assert.Equal(Get<Scroller>(view, "list"), Get<ScrollerSlider>(view, "bar").ControlScroller);
    }

    [Fact]
    public void StylesFillInWhatALayoutLeavesOutAndDependOnVariables()
    {
        AddStyles("style/a.txt", "styles\n  Group\n   id big\n   width 300\n   height 50\n    layoutData\n     class UILayoutData\n     left 7\n");
        // The line with loca limits this style to the values DE and FR. Until the variable is set,
        // the width of 300 from the first style holds.
        AddStyles("style/b.txt", "styles\n loca DE,FR\n  Group\n   id big\n   width 250\n");
        const string layout = """
            Group
             width 800
             height 100
              Group
               id plain
               style big
              Group
               id own
               style big
               height 60
                layoutData
                 class UILayoutData
                 top 3
            """;

        var view = Show(layout);
        Assert.Equal((300, 50), (Get<UIGroup>(view, "plain").Width, Get<UIGroup>(view, "plain").Height));
        var own = Get<UIGroup>(view, "own");
        // Style and layout are merged down into layoutData: left 7 comes from the style and top 3
        // from the layout. Where both give a value the layout wins, here 60 over 50.
        Assert.Equal((7, 3, 60), (own.X, own.Y, own.Height));

        // The variable is taken into account when a view is generated, so the layout is shown
        // anew.
        Factory.SetVariable("loca", "DE");
        Assert.Equal(250, Get<UIGroup>(Show(layout), "plain").Width);
    }

    public static TheoryData<string, string> Mistakes => new()
    {
        { "Group\n width 10\n witdh 10", "Attribute not in property map: class Group; property witdh; value 10; type null (test, line 4)" },
        { "Group\n  Buton\n   id a", "Missing descriptor factory for: Buton! (test, line 3)" },
        { "Group\n\n  Label", "Malformed layout: expected a name. (test, line 3)" },
        { "Group\n skin @Texture('no such')", "Not a valid texture Texture('no such') (test, line 3)" },
        { "Group\n layout horizontal", "Complex value not understood: horizontal (test, line 3)" },
    };

    [Theory]
    [MemberData(nameof(Mistakes))]
    public void AMistakeNamesItsLine(string layout, string message) =>
        Assert.Equal(message, Assert.Throws<UIError>(() => Generate(layout)).Message);

    [Fact]
    public void ThePackageCannotReachWhatAClassDoesNotOffer()
    {
        // This makes framework a known property of Group, so the refusal cannot come from a
        // missing map entry as it does for witdh in Mistakes.
        Factory.UIPackage!.AddPropertyMap("Group\nwidth\nFloat\nframework\nString");
        Assert.Throws<UIError>(() => Generate("Group\n framework x"));
    }

    [Fact]
    public void AViewStandsInsideAnother()
    {
        Factory.UIPackage!.AddModelFile("model/inner.txt", Encoding.UTF8.GetBytes("inner\n  Group\n   width 120\n   RED.width 90\n   height 30\n    Label\n     id mainText\n     textFormat @TextFormat('Test',16,0xFFFFFF)\n"));
        var view = Show("""
            Group
              NestedView
               id nested
               x 10
               modelName inner
              TextNestedView
               id text
               text abc
               modelName inner
            """);
        var nested = Get<NestedView>(view, "nested");
        // The size comes from the inner root, and x 10 is handed on to that root.
        Assert.Equal((120, 30, 10), (nested.Width, nested.Height, nested.Root!.X));
        // Would be 20 if the offset counted for both the nested view and its root.
        Assert.Equal(10, nested.LocalToGlobal(default).X);
        // The text reaches the inner label with the ID mainText, although the layout gives it
        // before the model.
        Assert.Equal("abc", ((Label)Get<TextNestedView>(view, "text").ComponentsMap!["mainText"]).Text);

        nested.CurrentState = "RED";
        Assert.Equal(90, nested.Width);

        // Without a model there is no size and no map. RED goes with the inner view, so the same
        // model set again starts at 120.
        nested.ModelName = null;
        Assert.Equal((0, null), (nested.Width, nested.ComponentsMap));
        nested.ModelName = "inner";
        Assert.Equal(120, nested.Width);
        nested.ModelName = null;
        // A state set while there is no model is kept and applied to the next one, hence 90 at
        // once.
        nested.CurrentState = "RED";
        nested.ModelName = "inner";
        Assert.Equal(90, nested.Width);
    }

    // Most windows are closed by a button of theirs, often one in a list.
    [Theory]
    [InlineData("onMouseDown")]
    [InlineData("onTriggered")]
    public void AButtonMayCloseItsOwnWindow(string signal)
    {
        // The animation gives the press and the release something that may still be running when
        // the view is disposed.
        Factory.UIPackage!.AddAnimation("animation/test.xml", """
            <animations><animation id="press"><tweenSequence><tweenStep><tweenFloat property="y" to="3" duration="0.1"/></tweenStep></tweenSequence></animation></animations>
            """u8.ToArray());
        var view = Show("""
            Scroller
             width 300
             height 300
             dragEnabled true
              Button
               id btn
               skin @Texture('box100x50')
               alpha 1
               mouseOver.alpha 0.5
               animationDown press
               animationUp press
            """);
        var button = Get<Button>(view, "btn");
        var closed = 0;
        (signal == "onTriggered" ? button.OnTriggered : button.Interaction.OnMouseDown).Add(() =>
        {
            view.Dispose();
            closed++;
        });

        // Hits the middle of the 100 x 50 button. With onMouseDown the view is gone before the
        // release arrives, with onTriggered it goes within the click.
        Click(50, 25);
        // 500 milliseconds in which leftover animations could still reach the disposed button.
        Frame(100, count: 5);
        // The same spot must now be empty: a button that still listened would raise closed to 2.
        Click(50, 25);

        Assert.Equal((1, 0), (closed, Device.Frame.QuadCount));
    }

    [Fact]
    public void NothingStaysWhenAViewIsDisposed()
    {
        // Counted before the view is made, so textures of the package itself are left out of the
        // comparison.
        var textures = Device.LiveTextures;
        var view = Show(Door);
        var element = Stage.NumChildren;

        view.Dispose();
        // A second call must do nothing; only one child may leave the stage.
        view.Dispose();

        Assert.Equal((element - 1, textures), (Stage.NumChildren, Device.LiveTextures));
    }

    [Fact]
    public void WhatIsMadeForAStateIsAsCompleteAsTheRestAndEndsWithIt()
    {
        var view = Show("""
            Group
             width 400
              Group
               id anchor
               x 30
               width 40
              ToggleButton
               id btn
               width 10
                layoutData
                 class UILayoutData
                 rightAnchor #anchor
                LOCKED.layoutData
                 class UILayoutData
                 leftAnchor #anchor
                complexSkin
                 class Group
                 id plain
                selected.complexSkin
                 class Group
                 id marked
                 alpha 1
                 LOCKED.alpha 0.5
            """);
        var button = Get<ToggleButton>(view, "btn");
        // Both skins can be found before the button is selected, so the one for the selected state
        // is made along with the view.
        var (plain, marked) = (Get<UIGroup>(view, "plain"), Get<UIGroup>(view, "marked"));
        // The right edge of the button lies on the left edge of the anchor: 30 - 10 = 20.
        Assert.Equal((20, plain), (button.X, button.ComplexSkin));

        view.CurrentState = "LOCKED";
        button.Selected = true;
        // LOCKED swaps the whole layoutData, so the button now starts at the anchor's right edge,
        // 30 + 40 = 70. The state of the view also reaches into the skin and sets its alpha to
        // 0.5.
        Assert.Equal((70, marked, 0.5), (button.X, button.ComplexSkin, marked.Alpha));

        view.ChangeStateToDefault();
        Assert.Equal((20, 1), (button.X, marked.Alpha));

        view.Dispose();
        // The button is still selected, so plain is not in use here; the view has to dispose it
        // all the same.
        Assert.True(plain.IsDisposed && marked.IsDisposed);
    }

    private void AddStyles(string name, string text) => Factory.UIPackage!.AddStyles(name, Encoding.UTF8.GetBytes(text));
}
