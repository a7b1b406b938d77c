/*
 * Pins down the JSON of tasks: the format of all kinds against a stored file, the merging of
 * notifications and the writing of numbers. AllTasks supplies the samples in a fixed order, so the
 * file can be compared line by line.
 */
namespace Ostrel.Game.Tests;

public sealed class TaskTests
{
    /// <summary>
    /// The wire format of all tasks, as servers know it. After a change that is meant, the new file lies beside the test
    /// program as "tasks.txt.new".
    /// </summary>
    [Fact]
    public void EveryTaskKeepsItsWireFormat()
    {
        var path = Path.Combine(AppContext.BaseDirectory, "Server", "tasks.txt");
        var lines = AllTasks.Create().Select(task => $$"""{{task.GetType().Name}} {"action":"{{task.Action}}"{{Data(task)}}}""").ToArray();
        // Written before the comparison, so the new file is there when it fails.
        File.WriteAllLines(path + ".new", lines);

        Assert.Equal(File.ReadAllLines(path), lines);
    }

    [Fact]
    public void OnlyEqualNotificationsMerge()
    {
        var task = Notification(5);
        // The second pass merges into a task that already holds two ids, 5 and 7.
        foreach (var next in (NotificationTask[])[Notification(7), Notification(9)])
        {
            Assert.True(task.CanBeMerged(next));
            task.Merge(next);
        }
        Assert.Contains("\"object_id\":\"5,7,9\"", task.DataAsString(), StringComparison.Ordinal);

        // A different state or action keeps notifications apart, and heartbeats do not merge even
        // when alike.
        Assert.False(task.CanBeMerged(Notification(5, state: 2)));
        Assert.False(task.CanBeMerged(Notification(5, action: NotificationTask.Create)));
        Assert.False(new HeartbeatTask().CanBeMerged(new HeartbeatTask()));
    }

    /// <summary>
    /// JSON has no NaN or infinity, so 0 is written; a large number must come out without an
    /// exponent.
    /// </summary>
    [Theory]
    [InlineData(12, "12")]
    [InlineData(0.25, "0.25")]
    [InlineData(1234512345678, "1234512345678")]
    [InlineData(double.NaN, "0")]
    [InlineData(double.PositiveInfinity, "0")]
    public void NumberStaysJson(double value, string expected) =>
        Assert.Equal($"\"turns\":{expected}", new ConfirmMuseumTask(value).DataAsString());

    /// <summary>
    /// A task without data of its own adds no comma, which would break the JSON.
    /// </summary>
    private static string Data(ITask task) => task.DataAsString() is { Length: > 0 } data ? "," + data : "";

    private static NotificationTask Notification(int id, int state = 1, string action = NotificationTask.Remove) =>
        new(action) { NotificationType = NotificationType.Info, ObjectType = ObjectType.Ship, ObjectId = id, State = state };
}
