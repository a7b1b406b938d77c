namespace Ostrel.Game.Definitions;

/// <summary>The steps that lead a new player into the game.</summary>
public sealed class PersonalGuideDefinition : Definition
{
    private const int Classic = 1;
    private const int NewShipflow = 2;

    public IReadOnlyList<PersonalTaskDefinition> Tasks { get; private set; } = [];

    /// <summary>Each way of sending ships has a guide that explains it; the numbers of the lessons are the same in both.</summary>
    public static int IdFor(bool newShipflow) => newShipflow ? NewShipflow : Classic;

    public override void InitBy(JsonView data, ObjectType type, int defId)
    {
        base.InitBy(data, type, defId);
        Tasks = data.List("tasks", "task", static item => new PersonalTaskDefinition(item));
    }
}

public sealed class PersonalTaskDefinition(JsonView data)
{
    public int Id { get; } = data.Int("id");

    public string? Type { get; } = data.Text("type");

    /// <summary>The task that must be finished first; 0 for none.</summary>
    public int ReqTaskId { get; } = data.Int("req_task_id");

    /// <summary>For whoever clicks elsewhere before the lesson has said a word. Null for one that begins with a speech.</summary>
    public PersonalTaskSpeechDefinition? Reminder { get; } =
        data.List("reminder", "speech", static item => new PersonalTaskSpeechDefinition(item)).FirstOrDefault();

    public IReadOnlyList<PersonalTaskSpeechDefinition> Speeches { get; } =
        data.List("speeches", "speech", static item => new PersonalTaskSpeechDefinition(item));
}

public sealed class PersonalTaskSpeechDefinition(JsonView data)
{
    public string? Loca { get; } = data.Text("loca");

    public string? ModelName { get; } = data.Text("ui_model");

    public string? GuideTexture { get; } = data.Text("guide_texture");

    public string? GuideOrienation { get; } = data.Text("guide_orientation");

    /// <summary>The ids of controls that the player must see meanwhile, with blanks between them; "lst.btn" is the first of that id in a list.</summary>
    public string? About { get; } = data.Text("about");
}
