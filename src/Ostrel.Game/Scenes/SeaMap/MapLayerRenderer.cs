namespace Ostrel.Game.Scenes;

/// <summary>One layer of the sea map. It follows its models also while the map is not shown.</summary>
public abstract class MapLayerRenderer(string type) : BaseController
{
    public const string Water = "mapWater";
    public const string Grid = "mapGrid";
    public const string Ground = "mapGround";
    public const string Destination = "mapDestination";
    public const string Ship = "mapShip";
    public const string Fog = "mapFog";

    public string Type { get; } = type;

    public virtual void Init(JsonView entry) => SwapTheme(entry);

    public virtual void SwapTheme(JsonView entry)
    {
    }

    public abstract void Render(in MapScreenRenderData frame);

    public virtual void Dispose() => Stop();

    /// <summary>From the first that has it: a theme lists its own few pictures before those of every day. Null when none has.</summary>
    /// <param name="atlases">With commas between them.</param>
    public static GTexture? Picture(string? atlases, string? name) =>
        atlases?.Split(',').Select(atlas => GTextureManager.GetTexture($"{atlas}_{name}")).FirstOrDefault(static picture => picture is not null);
}
