using System.Runtime.InteropServices;
using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;

namespace Ostrel.Game.Server;

public static class TaskJson
{
    // The escaping stays at its default: all text on the wire is plain ASCII, so that both sides sign the same characters.
    public static JsonSerializerOptions Options { get; } = new()
    {
        DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingNull,
        Converters = { new FiniteNumberConverter() },
        TypeInfoResolver = new DefaultJsonTypeInfoResolver(),
    };

    /// <summary>Learns on another thread how each task is written, so that a first one does not cost a frame.</summary>
    public static Task WarmUp() => Task.Run(static () =>
    {
        var tasks = new List<ITask>
        {
            new NotificationTask(NotificationTask.Create), new DockShipTask(ObjectType.Contractor), new UnloadShipTask(ObjectType.Upgradeable),
        };
        foreach (var type in typeof(BaseTask).Assembly.GetTypes())
        {
            if (type.IsSubclassOf(typeof(BaseTask)) && type.GetConstructor(Type.EmptyTypes) is not null)
                tasks.Add((ITask)Activator.CreateInstance(type)!);
        }
        TaskCollection.Sign(TaskCollection.Write(CollectionsMarshal.AsSpan(tasks), 0, 0), "", "");
    });
}
