/*
 * Checks timed effects frame by frame: a text typed out letter by letter and a control that
 * shakes. The frames are counted by the test, so the expected letters and end times can be stated
 * exactly or within a narrow range.
 */
namespace Ostrel.Game.Tests;

public sealed class TextEffectsTests : HeadlessUi
{
    [Fact]
    public void ATextIsTypedInTwoSecondsOrShownAtOnce()
    {
        var label = GameContext.UIFramework.CreateLabel();
        using var typing = new AnimatedTextData(label, "Twenty letters long.");
        Frame();
        Assert.Equal("T", label.Text);
        // Together with the first frame this is 63, about one second of two, and 11 of the 20
        // letters are shown.
        Frame(62);
        Assert.Equal("Twenty lett", label.Text);
        Frame(63);
        Assert.Equal(("Twenty letters long.", false), (label.Text, typing.IsAnimating));

        using var cut = new AnimatedTextData(label, "Cut short");
        Frame();
        cut.InstantUpdate();
        // One more frame after the shortcut shows that typing does not go on and overwrite the
        // full text.
        Frame();
        Assert.Equal(("Cut short", false), (label.Text, cut.IsAnimating));
    }

    [Fact]
    public void AShakenControlComesToRestAgain()
    {
        var image = GameContext.UIFramework.CreateImage();
        image.X = 100;
        var shake = new ShakeRotationAnim(image);
        var ended = 0;
        shake.OnComplete.Add(() => ended++);
        shake.Play();
        // A second Play during the shake must not lead to a second completion.
        shake.Play();
        var offsets = new List<double>();
        for (var i = 0; i < 60; i++)
        {
            Frame();
            // The shake moves only the animation offset, so the control's own X stays at 100
            // throughout.
            offsets.Add(image.AnimationData.X);
        }

        Assert.True(offsets.Min() < -2 && offsets.Max() > 2, string.Join(' ', offsets));
        Assert.Equal((100, 0, 0, 1), (image.X, image.AnimationData.X, image.AnimationData.Rotation, ended));
    }

    /// <summary>
    /// Both settings must end after about 0.4 seconds, well before their total time. Each pass is
    /// one millisecond, so the number of steps is the time taken.
    /// </summary>
    [Theory]
    [InlineData(0.05, 0.8)]
    [InlineData(0.4, 0.6)]
    public void AShakeEndsWithTheFirstMoveOfItsLastSwing(double stepTime, double totalTime)
    {
        using var shake = new ShakeRotationAnim(GameContext.UIFramework.CreateImage()) { StepTime = stepTime, TotalTime = totalTime };
        var ended = false;
        shake.OnComplete.Add(() => ended = true);
        shake.Play();

        var steps = 0;
        for (; !ended; steps++)
            PassSeconds(0.001);

        Assert.InRange(steps, 399, 410);
    }
}
