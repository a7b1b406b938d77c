/*
 * Plays tweens on a small object with two numbers and checks its values after exact stretches of
 * time. A test builds a sequence on _box and then moves time on through Run, which hands the
 * seconds to the static GTween.Update, so that no clock is involved.
 */
using System.Runtime.ExceptionServices;
using System.Xml.Linq;

namespace Devari2D.Tests;

public sealed class GTweenTests
{
    private readonly Box _box = new();

    [Fact]
    public void ChangesRunSideBySideAndEndOnTheirTargets()
    {
        var ended = 0;
        GTween.Create(_box).Delay(0.5)
            .Prop<Box>(b => b.X, (b, v) => b.X = v, 10, 1)
            .Prop<Box>(b => b.Y, (b, v) => b.Y = v, 3, 2, relative: true, ease: GQuad.EaseIn)
            .OnComplete(() => ended++);

        // The delay is just over here, so both values stand at their start. Half of X's second
        // then gives 5; Y takes 2 seconds and ends at 2.5 in all, between the checks at 2.4 and
        // 2.6.
        Run(0.5);
        Assert.Equal((0, 1), (_box.X, _box.Y));
        Run(0.5);
        Assert.Equal(5, _box.X, 6);
        Run(1.4);
        Assert.Equal(0, ended);
        Run(0.2);
        Assert.Equal((10, 4, 1), (_box.X, _box.Y, ended));
    }

    [Fact]
    public void TimeLeftOverBelongsToTheNextStep()
    {
        // The first step ends at 1 second, and the other 0.25 goes to the second step: 1 - 0.25 =
        // 0.75.
        GTween.Create(_box)
            .Prop<Box>(b => b.X, (b, v) => b.X = v, 1, 1)
            .Then().Prop<Box>(b => b.X, (b, v) => b.X = v, 0, 1);

        Run(1.25);

        Assert.Equal(0.75, _box.X, 6);
    }

    [Fact]
    public void NegativeDelayStartsTheNextStepInItsRun()
    {
        // One second skipped and one played make 2 of the 4 seconds, hence 4 * 2 / 4 = 2.
        GTween.Create(_box).Delay(-1).Prop<Box>(b => b.X, (b, v) => b.X = v, 4, 4);

        Run(1);

        Assert.Equal(2, _box.X, 6);
    }

    [Fact]
    public void PulseRisesForASecondAndRestsForASecond()
    {
        GTween.Create(_box)
            .Prop<Box>(b => b.X, (b, v) => b.X = v, 1, 1)
            .Prop<Box>(b => b.X, (b, v) => b.X = v, 0.5, 0)
            .Id("pulse").Goto("pulse", 100);

        // Samples lie 0.25 seconds apart: the fourth falls at 1 second and the eighth at 2. The
        // next rise goes from 0.5 to 1, so the ninth is 0.5 + 0.25 * 0.5 = 0.625.
        var values = new double[12];
        for (var i = 0; i < values.Length; i++)
        {
            Run(0.25);
            values[i] = _box.X;
        }

        // A rise, a second at the low value, and the next rise from there.
        Assert.Equal([0.5, 0.5, 0.75, 0.5, 0.5, 0.5, 0.5, 0.5, 0.625, 0.75, 0.875, 0.5], values);
    }

    [Fact]
    public void AbortedSequenceCompletesNothing()
    {
        var ended = false;
        var step = GTween.Create(_box).Prop<Box>(b => b.X, (b, v) => b.X = v, 1, 1).OnComplete(() => ended = true);
        Run(0.5);

        GTween.Abort(step);
        Run(1);

        Assert.Equal((0.5, false), (_box.X, ended));
    }

    [Fact]
    public void RunningTweenAllocatesNothing()
    {
        // At 1000 seconds it is still running through both loops, which take 2 seconds together.
        GTween.Create(_box).Prop<Box>(b => b.X, (b, v) => b.X = v, 1, 1000, ease: GSine.EaseOut);
        // The runtime allocates now and then while it still optimises the loop.
        for (var i = 0; i < 100; i++)
            Run(0.01);

        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 100; i++)
            Run(0.01);

        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
        GTween.AbortAll();
    }

    [Fact]
    public void StepsWithoutLengthRepeatOnceAFrame()
    {
        var passes = 0;
        // If passes without length were not held to the frame, a single Update would go through
        // int.MaxValue of them.
        GTween.Create(_box).Prop<Box>(b => b.X, (b, _) => b.X = ++passes, 1, 0).Id("again").Goto("again", int.MaxValue);

        Run(0.016);
        Run(0.016);

        Assert.InRange(passes, 2, 4);
        GTween.AbortAll();
    }

    [Fact]
    public void DescribedSequenceIsPlayedOnItsTarget()
    {
        var element = XElement.Parse(
            """<tweenSequence><tweenStep delay="1"><tweenFloat property="x" to="8" duration="2" ease="GQuad.easeOut"/></tweenStep></tweenSequence>""");
        var sequence = GTweenPrototype.Parse(element).CreateSequence(
            _box, name => name == "x" ? new GTweenProperty<Box>(b => b.X, (b, v) => b.X = v) : null);

        sequence.Run();
        // One second goes to the delay, the other is half of the duration; the ease gives 0.75
        // there, and 0.75 * 8 = 6.
        Run(2);

        Assert.Equal(6, _box.X, 6);
    }

    /// <summary>
    /// Each segment has half of t. At 0.75 the Bezier is at its middle: 0.25 * 10 + 0.5 * 10 + 0.25
    /// * 20 = 12.5.
    /// </summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(0.25, 5)]
    [InlineData(0.5, 10)]
    [InlineData(0.75, 12.5)]
    [InlineData(1, 20)]
    public void CurveSegmentsTakeEqualShares(double t, double expected) =>
        Assert.Equal(expected, new GCurve(0).Line(10).QuadraticBezier(20, 10).Calculate(t), 6);

    /// <summary>
    /// An error that Update hands over is thrown again with its own stack, and so fails the test.
    /// </summary>
    private static void Run(double seconds) => GTween.Update(seconds, ExceptionDispatchInfo.Throw);

    private sealed class Box
    {
        public double X { get; set; }

        /// <summary>
        /// Not 0, so that a relative change by 3 ends on 4 and can be told from an absolute one.
        /// </summary>
        public double Y { get; set; } = 1;
    }
}
