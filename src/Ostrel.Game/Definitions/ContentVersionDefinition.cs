namespace Ostrel.Game.Definitions;

public sealed class ContentVersionDefinition : Definition
{
    /// <summary>The number of the content version, which is not the definition id.</summary>
    public int Id { get; private set; }

    public int StartTime { get; private set; }

    /// <summary>The first second after it.</summary>
    public int EndTime { get; private set; }

    public bool NewInShop { get; private set; }

    public override void InitBy(JsonView data, ObjectType type, int defId)
    {
        base.InitBy(data, type, defId);
        Id = data.Int("id");
        StartTime = data.Int("start_time");
        EndTime = data.Int("end_time");
        NewInShop = data.Flag("new_in_shop");
    }
}
