/*
 * Checks that the factory finds a class by its several names, or null for an unknown one, and that
 * a prototype taken from one object can be bound to another.
 */
using Ostrel.Game.App;
using Ostrel.Game.Scenes;

namespace Ostrel.Game.Tests;

public sealed class PrototypeTests : GameTest
{
    [Theory]
    [InlineData("CityScreen", typeof(CityScreen))]
    [InlineData("com_velmora_ostrel_render_city_CityScreen", typeof(CityScreen))]
    [InlineData("particle_emitter", typeof(GParticleEmitter))]
    [InlineData("d2d_CityScreen", null)]
    [InlineData("skinSheet", null)]
    public void AClassIsFoundByEachOfItsNames(string name, Type? expected)
    {
        GPrototypeFactory.Init(GPrototypeHelper.Classes());
        Assert.Equal(expected, GPrototypeFactory.GetPrototypeClass(name));
    }

    [Fact]
    public void APrototypeHasALevelForEachClassAndCarriesWhatTheEngineDeclares()
    {
        // Duration passes to the other emitter while X stays 0: X is declared in neither of the
        // two classes that have a level.
        var prototype = new Smoke { Duration = 3, X = 5 }.GetPrototype();
        Assert.Equal(["Smoke", "GParticleEmitter"], prototype.Levels.Keys);
        Assert.Empty(prototype.Levels["Smoke"]);
        var other = new GParticleEmitter();
        other.BindPrototype(prototype);
        Assert.Equal((3, 0), (other.Duration, other.X));
    }

    private sealed class Smoke : GParticleEmitter;
}
