namespace Ostrel.Tests;

public sealed class CareerTests : Story
{
    [Fact]
    public void ASensiblePlayerFindsHisFirstDaysFullAndIsNeverStuck()
    {
        var report = new StringWriter();
        var career = new Career(City.New, report);

        career.Run(days: 3);

        Assert.True(career.Diary.Faults.Count == 0, report.ToString());
        // Nor is it all over in a weekend.
        Assert.True(career.Diary.Reached.Count < 17, report.ToString());
    }
}
