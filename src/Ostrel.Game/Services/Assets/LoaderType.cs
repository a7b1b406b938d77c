namespace Ostrel.Game.Services;

/// <summary>A kind of asset: how it is made, and how much of it may stay in memory when nobody uses it any more.</summary>
public sealed class LoaderType
{
    private const long MiB = 1024 * 1024;

    public static readonly LoaderType Texture = new(
        "textureLoader", 20 * MiB, static (request, source) => new TextureLoader(request, source))
    { Folder = "texture/" };

    public static readonly LoaderType Atlas = new(
        "atlasLoader", 80 * MiB, static (request, source) => new AtlasLoader(request, source))
    { Folder = "atlas/" };

    public static readonly LoaderType Xml = new(
        "xmlLoader", 0, static (request, source) => new XMLLoader(request, source))
    { Folder = "xml/" };

    /// <summary>Small and asked for again and again: each stays until another one is loaded.</summary>
    public static readonly LoaderType Json = new(
        "jsonLoader", 0, static (request, source) => new JSONLoader(request, source))
    { Folder = "json/", KeptUnused = true };

    public static readonly LoaderType G3dScene = new(
        "g3dSceneLoader", 100 * MiB, static (request, source) => new G3dSceneLoader(request, source))
    { Folder = "model/" };

    /// <summary>Sounds are read from their files while they play, so any number may stay.</summary>
    public static readonly LoaderType Sound = new(
        "soundLoader", long.MaxValue, static (request, source) => new SoundLoader(request, source));

    /// <summary>Pictures of players.</summary>
    public static readonly LoaderType Avatar = new(
        "avatarLoader", 2 * MiB, static (request, source) => new AvatarLoader(request, source));

    public static readonly LoaderType Binary = new("binaryLoader", 0, static (request, source) => new BinaryLoader(request, source));

    public static readonly LoaderType Zip = new("zipLoader", 0, static (request, source) => new ZipLoader(request, source));

    public static readonly LoaderType Spine = new(
        "spineLoader", 0, static (request, source) => new SpineAnimLoader(request, source))
    { Folder = "spine/" };

    public static readonly LoaderType Library = new(
        "libraryLoader", 0, static (request, source) => new LibraryLoader(request, source))
    { Folder = "library/" };

    private LoaderType(string name, long budget, Func<AssetRequest, ContentSource, BaseLoader> create)
    {
        Name = name;
        Budget = budget;
        KeptUnused = budget > 0;
        Create = create;
    }

    public string Name { get; }

    /// <summary>Where files of this kind lie when the request names no other place.</summary>
    public string Folder { get; private init; } = "";

    /// <summary>The size of all assets of this kind above which unused ones are released.</summary>
    public long Budget { get; }

    /// <summary>Stays in memory after its last user has left, as long as the budget allows.</summary>
    public bool KeptUnused { get; private init; }

    internal Func<AssetRequest, ContentSource, BaseLoader> Create { get; }
}
