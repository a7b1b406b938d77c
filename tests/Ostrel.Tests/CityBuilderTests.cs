namespace Ostrel.Tests;

public sealed class CityBuilderTests : Story
{
    public static TheoryData<int> Levels => [.. Enumerable.Range(1, 40)];

    [Theory]
    [MemberData(nameof(Levels))]
    public void ACityOfEveryLevelLoadsWithoutAWarningAndIsTheSameAfterSaving(int level)
    {
        using var player = Play(City.AtLevel(level).OnDay(1 + level % 28));
        player.Wait(minutes: 10);

        player.CheckSaving();
        Assert.Equal(level, player.Level);
    }
}
