namespace Ostrel.Game.Tests.Definitions;

public sealed class EveryRecordTests
{
    /// <summary>Kinds that make no sense without some of their keys; a record that lacks them is left out, the others are not.</summary>
    private static readonly HashSet<string> Demanding = ["barrel", "boat", "buildarea", "building", "offerwall_barrel", "ship", "videoreward_barrel"];

    public static TheoryData<string> Files => [.. InitialQueue.FileNames];

    [Theory]
    [MemberData(nameof(Files))]
    public void AnEmptyRecordIsReadOrLeftOut(string file)
    {
        var database = Records.Database((file, """{"def_id": 1}, {"def_id": 2, "rewards": [], "name": {"a": 1}, "xp": "many"}"""));

        Assert.Equal(Demanding.Contains(file) ? 0 : 2, database.GetData(InitialQueue.GetObjectTypeForFilename(file))!.Values.Count());
    }

    [Fact]
    public void ABrokenRecordDoesNotTakeTheOthersWithIt()
    {
        var database = Records.Database(("ship", """{"def_id": 1}, {"def_id": 2, "bounds_max": "1,2,3"}"""));

        Assert.Equal([2], database.GetAll<ShipDefinition>(ObjectType.Ship).Select(ship => ship.DefId));
    }
}
