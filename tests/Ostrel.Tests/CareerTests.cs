/*
 * Lets simulated players live through whole days and reads the faults and goals that the diary
 * gathered, then tests the diary itself with a player who has one ship and nothing to do.
 */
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

    [Fact]
    public void ARestlessPlayerDoesNotSeeItAllOnHisFirstDay()
    {
        var report = new StringWriter();
        var career = new Career(City.New, report) { IsRestless = true };

        career.Run(days: 1);

        Assert.True(career.Diary.Faults.Count == 0, report.ToString());
    }

    [Fact]
    public void TheDiaryNoticesAnIdleVisitAtOnceAndADeadEndAfterFourDays()
    {
        using var player = Play(City.AtLevel(12).WithoutShips().WithShip(1));
        var (diary, sensible) = (new Diary(TextWriter.Null), new SensiblePlayer(player));

        // The diary's faults add up over the visits. The idle visit is noted on day 1 and not
        // again on day 4, so one fault remains; the dead end joins it on day 5, four days after
        // the first visit.
        Assert.Equal(["At level 12 a visit had nothing to do."], FaultsAfter(day: 1));
        Assert.Single(FaultsAfter(day: 4));
        Assert.Contains("Stuck: no ship has the crew for Date Garden.", FaultsAfter(day: 5));

        List<string> FaultsAfter(int day)
        {
            diary.BeginVisit(day);
            diary.EndVisit(player, sensible);
            return diary.Faults;
        }
    }
}
