namespace Ostrel.Game.Scenes;

/// <summary>Bursts that follow each other by the clock, each in another colour. The show waits for its pictures.</summary>
public abstract class FireworkShowEmitter : ParticleEmitter
{
    private readonly SynchronizedTime _synchronizedTime = GameContext.SynchronizedTime;
    private readonly Action _onDue;
    private int _textureIdx;
    private bool _waits;

    protected FireworkShowEmitter(ParticleDefinition definition)
        : base(definition) => _onDue = OnDue;

    /// <summary>The picture of the present burst.</summary>
    public GTexture? BurstTexture => Textures is [_, ..] ? Textures[_textureIdx] : null;

    public override bool IsBusy => _waits || base.IsBusy;

    public override bool IsOver => Textures is not null && !IsBusy;

    public override void DisableEmit(bool disposeParticles)
    {
        base.DisableEmit(disposeParticles);
        if (!disposeParticles)
            return;
        _synchronizedTime.RemoveTrigger(_onDue);
        _waits = false;
    }

    protected sealed override void Begin() => Fire();

    protected abstract void Fire();

    protected void FireAgainAfter(double seconds)
    {
        _waits = true;
        _synchronizedTime.AddTrigger(_onDue, seconds);
    }

    /// <summary>Chooses another picture than the last one, where there is one.</summary>
    protected void GetTexture()
    {
        var (count, previous) = (Textures!.Count, _textureIdx);
        _textureIdx = Random.Shared.Next(count);
        if (_textureIdx == previous && count > 0)
            _textureIdx = previous + 1 < count ? previous + 1 : Random.Shared.Next(count - 1);
    }

    private void OnDue()
    {
        _waits = false;
        Fire();
    }
}
