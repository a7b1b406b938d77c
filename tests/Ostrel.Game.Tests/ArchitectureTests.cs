using NetArchTest.Rules;

namespace Ostrel.Game.Tests;

/// <summary>The floors of the game: each uses only those below it.</summary>
public sealed class ArchitectureTests
{
    [Theory]
    [InlineData("Ostrel.Game.Definitions", "Ostrel.Game.Models", "Ostrel.Game.Commands", "Ostrel.Game.Windows")]
    [InlineData("Ostrel.Game.Server", "Ostrel.Game.Models", "Ostrel.Game.Commands", "Ostrel.Game.Windows")]
    [InlineData("Ostrel.Game.UI", "Ostrel.Game.Models", "Ostrel.Game.Commands", "Ostrel.Game.Windows", "Ostrel.Game.Scenes", "Ostrel.Game.PreGame")]
    [InlineData("Ostrel.Game.Models", "Ostrel.Game.Windows", "Ostrel.Game.Scenes", "Ostrel.Game.PreGame")]
    public void FloorKnowsNothingAboveIt(string floor, params string[] above)
    {
        var result = Types.InAssembly(System.Reflection.Assembly.Load("Ostrel.Game"))
            .That().ResideInNamespace(floor)
            .ShouldNot().HaveDependencyOnAny(above)
            .GetResult();

        Assert.True(result.IsSuccessful, string.Join(", ", result.FailingTypeNames ?? []));
    }
}
