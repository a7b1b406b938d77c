using NetArchTest.Rules;

namespace Ostrel.Game.Tests;

/// <summary>The floors of the game: each uses only those below it.</summary>
public sealed class ArchitectureTests
{
    [Theory]
    [InlineData("Ostrel.Game.Definitions", "Ostrel.Game.Models", "Ostrel.Game.Commands", "Ostrel.Game.Windows")]
    [InlineData("Ostrel.Game.Server", "Ostrel.Game.Models", "Ostrel.Game.Commands", "Ostrel.Game.Windows")]
    [InlineData("Ostrel.Game.UI", "Ostrel.Game.Models", "Ostrel.Game.Commands", "Ostrel.Game.Windows", "Ostrel.Game.Scenes", "Ostrel.Game.PreGame")]
    [InlineData("Ostrel.Game.Models", "Ostrel.Game.Commands", "Ostrel.Game.Windows", "Ostrel.Game.Scenes", "Ostrel.Game.PreGame")]
    [InlineData("Ostrel.Game.Commands", "Ostrel.Game.Windows", "Ostrel.Game.Scenes", "Ostrel.Game.PreGame")]
    public void FloorKnowsNothingAboveIt(string floor, params string[] above)
    {
        var types = Types.InAssembly(typeof(Game).Assembly).That().ResideInNamespace(floor);
        Assert.NotEmpty(types.GetTypes());

        var result = types.ShouldNot().HaveDependencyOnAny(above).GetResult();

        Assert.True(result.IsSuccessful, string.Join(", ", result.FailingTypeNames ?? []));
    }
}
