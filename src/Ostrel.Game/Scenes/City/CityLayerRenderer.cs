namespace Ostrel.Game.Scenes;

/// <summary>One layer of the city, drawn in the order in which the render config lists them.</summary>
public abstract class CityLayerRenderer(string type)
{
    public const string Cloud = "cloud";
    public const string Water = "water";
    public const string Ground = "ground";
    public const string Buildings = "buildings";
    public const string Vessels = "vessels";
    public const string Decorations = "decorations";

    public string Type { get; } = type;

    public virtual void Init(JsonView entry)
    {
    }

    public virtual void SwapTheme(JsonView entry)
    {
    }

    public virtual void Render(in CityFrame frame)
    {
    }

    public virtual void Dispose()
    {
    }
}
