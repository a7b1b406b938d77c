using System.Text.Json;
using System.Text.Json.Serialization;

namespace Ostrel.Game.Server;

/// <summary>The properties of a task class are what goes over the wire; those that are null stay away.</summary>
public abstract class BaseTask(string action) : ITask
{
    [JsonIgnore] public string Action { get; } = action;
    [JsonIgnore] public double Timestamp { get; set; }
    [JsonIgnore] public Deed? Deed { get; set; }

    public string DataAsString() => JsonSerializer.Serialize(this, GetType(), TaskJson.Options)[1..^1];

    public virtual bool CanBeMerged(ITask next) => false;

    public virtual void Merge(ITask next)
    {
    }
}
