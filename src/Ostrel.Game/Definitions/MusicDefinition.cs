namespace Ostrel.Game.Definitions;

public sealed class MusicDefinition : Definition
{
    /// <summary>The tunes of the theme, which take turns.</summary>
    public IReadOnlyList<string> MusicNames { get; private set; } = [];

    /// <summary>Seconds; below 1 the player takes its own.</summary>
    public int FadeInLength { get; private set; }

    public int FadeOutLength { get; private set; }

    /// <summary>Shortest pause between two plays, in seconds.</summary>
    public int SilenceMinLength { get; private set; }

    public int SilenceMaxLength { get; private set; }

    public int LoopsMinCount { get; private set; }

    public int LoopsMaxCount { get; private set; }

    /// <summary>A sound that never stops.</summary>
    public string? PersistentAmbient { get; private set; }

    public IReadOnlyList<AmbientData> Ambients { get; private set; } = [];

    public override void InitBy(JsonView data, ObjectType type, int defId)
    {
        base.InitBy(data, type, defId);
        MusicNames = data.Text("music_name")?.Split(',', StringSplitOptions.RemoveEmptyEntries) ?? [];
        FadeInLength = data.Int("fade_in_time");
        FadeOutLength = data.Int("fade_out_time");
        SilenceMinLength = data.Int("silence_min");
        SilenceMaxLength = data.Int("silence_max");
        LoopsMinCount = data.Int("repeat_min");
        LoopsMaxCount = data.Int("repeat_max");
        PersistentAmbient = data.Text("persistent_ambient");
        Ambients = data.List("ambients", "ambient", static item => new AmbientData(item));
    }
}

/// <summary>A sound that is heard now and then.</summary>
public sealed class AmbientData(JsonView data)
{
    public string AmbientName { get; } = data.Text("ambient_name") ?? "";

    /// <summary>Milliseconds of rest after it was played as often as allowed.</summary>
    public int Delay { get; } = data.Int("delay");

    public int RepeatCount { get; } = data.Int("repeat_count");
}
