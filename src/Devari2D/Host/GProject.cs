namespace Devari2D;

/// <summary>The root of a program on this engine: <see cref="Init"/> is called once the engine is ready.</summary>
public abstract class GProject
{
    public Engine Engine { get; } = Engine.Instance;

    public abstract void Init();
}
