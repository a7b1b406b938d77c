namespace Ostrel.Game.Windows;

/// <summary>Particles inside a window, which puts the control into one of its groups and adds the emitters.</summary>
public sealed class DevariParticleUIControl : DevariUIControl
{
    private readonly GParticleSystem _system = new();

    // The skin takes the system with it when the element goes.
    public DevariParticleUIControl(UIFactory factory)
        : base(factory.Framework) => Element.Skin = new GUIParticleSkin("", _system);

    public void AddEmitter(GParticleEmitter emitter) => _system.AddEmitter(emitter);

    public void RemoveEmitter(GParticleEmitter emitter, bool disposeParticles = true)
    {
        if (disposeParticles)
            emitter.DisposeParticles();
        _system.RemoveEmitter(emitter);
    }
}
