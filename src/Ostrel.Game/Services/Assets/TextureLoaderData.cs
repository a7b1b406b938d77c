namespace Ostrel.Game.Services;

public sealed record TextureLoaderData : LoaderData
{
    /// <summary>The picture tiles without end.</summary>
    public bool Repeatable { get; init; }

    public double ScaleFactor { get; init; } = 1;

    /// <summary>Tells pictures of the same name apart among the texture ids.</summary>
    public string GTextureManagerKeySuffix { get; init; } = "";
}
