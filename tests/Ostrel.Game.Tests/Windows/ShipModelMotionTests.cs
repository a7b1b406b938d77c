/*
 * Checks how a 3D ship model turns by reading the change of its angle per update, and how it is
 * scaled into its frame. Rotation state lives in one G3DSceneRotation per test, and a ModelDrag
 * feeds it taps and flings.
 */
using Ostrel.Game.Windows;

namespace Ostrel.Game.Tests;

public sealed class ShipModelMotionTests
{
    private readonly G3DSceneRotation _rotation = new() { Target = new G3DSceneComponent() };

    [Fact]
    public void TapsTakeAModelFromItsSlowTurnToADriftToRestAndBack()
    {
        Assert.Equal(-60, _rotation.RotationZ);
        foreach (var step in new[] { -0.15, 0.2, 0, 0.2 })
        {
            Assert.Equal(step, NextStep(), precision: 9);
            // Releasing without a move is a tap, and each tap takes the model one stage on: slow
            // turn, drift, rest, drift.
            new ModelDrag(_rotation).Release(now: 0);
        }
    }

    [Theory]
    [InlineData(200)]
    [InlineData(-200)]
    public void AFlingSpinsItForASecondAndThenItDriftsThatWay(double way)
    {
        Fling(way);
        Assert.Equal(-0.15 + (2.1 * Math.Sign(way)), NextStep(), precision: 9);

        // A fling during a spin changes nothing: the spin still ends after 60 updates counted from
        // the first fling, and the drift keeps the first direction.
        Fling(-way);
        for (var frame = 2; frame <= 60; frame++)
            NextStep();
        Assert.Equal(MuseumRotationState.Spin, _rotation.State);
        NextStep();

        Assert.Equal(MuseumRotationState.Inertia, _rotation.State);
        Assert.Equal(0.2 * Math.Sign(way), NextStep(), precision: 9);
    }

    [Fact]
    public void AShipFillsTheMeanOfWidthAndHeight() =>
        Assert.Equal(1.785, Ostrel3DModelRenderer.ShipScale(450, 200, new GVector3D(0, 100, 50)), precision: 9);

    private void Fling(double way)
    {
        var drag = new ModelDrag(_rotation);
        // The times are handed in, so the speed of the fling does not depend on how fast the test
        // runs.
        drag.Move(0, 0, now: 0);
        drag.Move(way / 2, 0, now: 0);
        drag.Move(way, 0, now: 50);
        drag.Release(now: 100);
    }

    private double NextStep()
    {
        var before = _rotation.RotationZ;
        _rotation.Update();
        return _rotation.RotationZ - before;
    }
}
