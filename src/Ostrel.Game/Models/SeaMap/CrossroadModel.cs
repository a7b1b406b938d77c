using System.Text.Json;

namespace Ostrel.Game.Models;

/// <summary>A fork of the story: the way that the player chooses here opens, the other stays shut.</summary>
public sealed class CrossroadModel(CrossroadDefinition definition) : LandmarkModel(definition)
{
    public const int Undecided = -1;

    public override CrossroadDefinition Definition => (CrossroadDefinition)base.Definition;

    public override ObjectType ObjectType => ObjectType.Crossroad;

    public string? StoryTitleLoc => Definition.StoryTitleLoc;

    public string? StoryLoc => Definition.StoryLoc;

    public IReadOnlyList<CrossroadOptionDefinition> Options => Definition.Options ?? [];

    /// <summary>The definition id of the chosen destination.</summary>
    public int SelectedOption
    {
        get;
        set
        {
            field = value;
            Done = value != Undecided;
        }
    } = Undecided;

    /// <summary>Where the chosen way led. Null before the choice, and while that place is not on the map.</summary>
    public MapLocationModel? Destination => Options.ElementAtOrDefault(SelectedOptionIdx) is { } option
        ? GameContext.MapModel.GetMapLocation(option.DestType, option.DestDefId)
        : null;

    /// <summary>-1 while none of the options is chosen.</summary>
    public int SelectedOptionIdx
    {
        get
        {
            for (var i = 0; i < Options.Count; i++)
            {
                if (Options[i].DestDefId == SelectedOption)
                    return i;
            }
            return -1;
        }
    }

    public override void Init()
    {
        base.Init();
        SelectedOption = Undecided;
    }

    public override void UpdateFromServer(JsonView data, int now) => SelectedOption = data.Int("selected_option");

    public override void Write(Utf8JsonWriter json)
    {
        base.Write(json);
        json.WriteNumber("selected_option", SelectedOption);
    }
}
