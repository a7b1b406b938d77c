namespace Ostrel.Game.Windows;

/// <summary>An effect inside a window, shown by a <see cref="DevariParticleUIControl"/>.</summary>
public abstract class UIParticleEmitter : GParticleEmitter
{
    /// <param name="disposeParticles">The particles vanish at once; otherwise they live to their end.</param>
    public void DisableEmit(bool disposeParticles)
    {
        if (disposeParticles)
            DisposeParticles();
        Emit = false;
    }
}
