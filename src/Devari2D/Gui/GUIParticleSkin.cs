namespace Devari2D;

/// <summary>Shows a particle system with its element's top-left corner as origin. The origin alone moves the particles.</summary>
public sealed class GUIParticleSkin : GUISkin
{
    private readonly GParticleSystem _system;

    public GUIParticleSkin(string id, GParticleSystem system)
        : base(id)
    {
        _system = system;
        Engine.Instance.OnUpdate.Add(system.Update);
    }

    public override void Render(
        double left, double top, double right, double bottom, double red, double green, double blue, double alpha)
    {
        var context = Engine.Instance.Context;
        var outer = context.Shift(left, top);
        _system.Render(context, alpha);
        context.View = outer;
    }

    protected override void OnDispose()
    {
        Engine.Instance.OnUpdate.Remove(_system.Update);
        _system.Dispose();
    }
}
