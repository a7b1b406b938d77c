using NetArchTest.Rules;

namespace Ostrel.Game.Tests;

/// <summary>The floors of the game as docs/README.md draws them, the highest first: each uses only those below it.</summary>
public sealed class ArchitectureTests
{
    private static readonly string[] Floors =
    [
        "App", "Windows", "Scenes", "PreGame", "Platform", "Commands", "Models", "UI", "Services", "Server", "Definitions", "Foundation",
    ];

    private static readonly Types Classes = Types.InAssembly(typeof(Game).Assembly);

    /// <summary>What a class takes from <see cref="GameContext"/> counts too.</summary>
    [Fact]
    public void AFloorKnowsNothingAboveIt()
    {
        for (var i = 1; i < Floors.Length; i++)
        {
            var above = Floors[..i].Select(NamespaceOf).ToArray();
            var result = Classes.That().ResideInNamespace(NamespaceOf(Floors[i])).ShouldNot().HaveDependencyOnAny(above).GetResult();
            Assert.True(result.IsSuccessful, string.Join(", ", result.FailingTypeNames ?? []));
        }
    }

    [Fact]
    public void EveryClassStandsOnAFloor() => Assert.Equal(
        Floors.Select(NamespaceOf).Append(typeof(Game).Namespace).Order(),
        Classes.GetTypes().Select(static type => type.Namespace).Where(static name => name?.StartsWith("Ostrel", StringComparison.Ordinal) == true).Distinct().Order());

    private static string NamespaceOf(string floor) => $"Ostrel.Game.{floor}";
}
