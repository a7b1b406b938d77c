namespace Ostrel.Game.Scenes;

/// <summary>An effect of a scene: it serves one owner after the other, with the pictures that its definition names.</summary>
public abstract class ParticleEmitter(ParticleDefinition definition) : GParticleEmitter, IDisposable
{
    public const string ParticleAtlas = "particles_new";

    public const string AlignTextureCenter = "center";
    public const string AlignTextureLeft = "left";
    public const string AlignTextureRight = "right";
    public const string AlignTextureTop = "top";
    public const string AlignTextureBottom = "bottom";

    private AssetHandle? _assetHandle;

    /// <summary>One of the kinds of <see cref="ParticleDefinition"/>.</summary>
    public string Type => definition.Type!;

    /// <summary>Null while it is released.</summary>
    public object? Owner { get; private set; }

    public ParticleData? ParticleData { get; private set; }

    /// <summary>The further pictures of the definition; null until the atlas is there.</summary>
    public IReadOnlyList<GTexture>? Textures { get; private set; }

    /// <summary>Something of it is still to be seen.</summary>
    public virtual bool IsBusy => HasLiveParticles;

    /// <summary>It has ended by itself.</summary>
    public virtual bool IsOver => !Emit && !IsBusy;

    public void Init(ParticleData particleData, object owner)
    {
        ParticleData = particleData;
        Owner = owner;
        Restart();
        Emit = true;
        SetUp(owner);
        if (Textures is not null)
            Begin();
        else if (_assetHandle is null)
            (_assetHandle = GameContext.AssetStorage.GetAtlas(ParticleAtlas)).AddObserver(this, Start);
    }

    /// <param name="disposeParticles">The particles vanish at once; otherwise they live to their end.</param>
    public virtual void DisableEmit(bool disposeParticles)
    {
        if (disposeParticles)
            DisposeParticles();
        Emit = false;
        Owner = null;
    }

    public void Dispose()
    {
        DisableEmit(disposeParticles: true);
        _assetHandle?.RemoveObserver(this);
        _assetHandle = null;
    }

    /// <summary>Takes the measure of a new owner.</summary>
    protected abstract void SetUp(object owner);

    /// <summary>There is an owner, and the pictures are there.</summary>
    protected virtual void Begin()
    {
    }

    private void Start()
    {
        Texture = Find(definition.Texture);
        Textures = [.. (definition.Data?.Split(',') ?? []).Select(Find).OfType<GTexture>()];
        if (Owner is not null)
            Begin();
    }

    private GTexture? Find(string? name)
    {
        var texture = GTextureManager.GetTexture($"{ParticleAtlas}_{name}");
        if (texture is not null)
            SetTexturePivot(texture);
        return texture;
    }

    private void SetTexturePivot(GTexture texture) => (texture.PivotX, texture.PivotY) = definition.Align switch
    {
        AlignTextureCenter => (0, 0),
        AlignTextureLeft => (-texture.Width / 2, 0),
        AlignTextureRight => (texture.Width / 2, 0),
        AlignTextureTop => (0, -texture.Height / 2),
        AlignTextureBottom => (0, texture.Height / 2),
        _ => (texture.PivotX, texture.PivotY),
    };
}
