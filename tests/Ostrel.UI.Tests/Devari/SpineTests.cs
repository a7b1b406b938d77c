/*
 * Plays a small skeleton inside a generated view and checks that it is drawn only while its
 * animation runs. A click on the trigger button starts it, the image bound to a bone follows that
 * bone, and at the end the image is back as it was.
 */
using System.Text;

namespace Ostrel.UI.Tests;

public sealed class SpineTests : UiTest
{
    /// <summary>
    /// The bone lies 20 from the root and is doubled for one second; the slot's alpha is 0x80, or
    /// 128 of 255. The second attachment names a picture that is not there, which must not stop the
    /// skeleton from loading.
    /// </summary>
    private const string Skeleton = """
        {
          "bones": [{ "name": "root" }, { "name": "star", "parent": "root", "x": 20 }],
          "slots": [{ "name": "star", "bone": "star", "attachment": "star", "color": "ffffff80" }],
          "skins": { "default": { "star": { "star": { "path": "box20" }, "other": { "path": "no such" } } } },
          "animations": { "pop": { "bones": { "star": { "scale": [{ "x": 2, "y": 2 }, { "time": 1, "x": 2, "y": 2 }] } } } }
        }
        """;

    [Fact]
    public void AnEffectIsSeenWhileItPlaysAndMovesWhatIsBoundToIt()
    {
        Factory.UIPackage!.AddSpineAnimation("animation/spine/effect.json", Encoding.UTF8.GetBytes(Skeleton));
        var view = Generate("""
            Group
              Spine
               id spine
               x 100
               y 100
               json effect
               animation pop
               triggerButton #btn
                bindings
                 class Array
                  SpineBoneBinding
                   bone star
                   binding #image
                  SpineBoneBinding
                   bone nobody
                   binding #btn
              Image
               id image
               x 5
               skin @Texture('box20')
              Button
               id btn
               x 300
               skin @Texture('box100x50')
            """);
        Stage.AddChild(view.Root);
        var spine = Get<DevariSpineUIControl>(view, "spine");
        var image = Get<Image>(view, "image");
        var finished = 0;
        spine.OnAnimationFinished.Add(_ => finished++);
        Frame(count: 3);
        // Only the image and the button are drawn; the effect waits for its click.
        Assert.Equal(2, Device.Frame.QuadCount);

        Click(350, 20);
        Frame(500);
        Assert.Equal((3, 2.0, 128 / 255.0), (Device.Frame.QuadCount, image.ScaleX, image.Alpha));
        // Twice as large about its middle.
        Assert.Equal((15, 40), (image.X, image.Width));

        Frame(600, count: 2);
        Assert.Equal((2, 1, 5, 1.0), (Device.Frame.QuadCount, finished, image.X, image.ScaleX));

        Assert.Throws<UIError>(() => spine.Play("no such"));
    }
}
