namespace Ostrel.Game.Services;

/// <summary>Texture ids are global, so several loaders may hold the same texture: the last one frees it.</summary>
internal static class SharedTextures
{
    private static readonly Dictionary<GTexture, int> Holders = [];

    /// <summary>The texture with that id, if there is one. Those that no loader made stay with their owner.</summary>
    public static GTexture? Take(string id)
    {
        if (GTextureManager.GetTexture(id) is not { } texture)
            return null;
        if (Holders.TryGetValue(texture, out var holders))
            Holders[texture] = holders + 1;
        return texture;
    }

    public static GTexture Add(GTexture texture)
    {
        Holders.Add(texture, 1);
        return texture;
    }

    public static void Release(GTexture texture)
    {
        if (!Holders.TryGetValue(texture, out var holders))
            return;
        if (holders > 1)
        {
            Holders[texture] = holders - 1;
            return;
        }
        Holders.Remove(texture);
        GTextureManager.DisposePage(texture.NativeImage);
    }
}
