namespace Ostrel.Game.Services;

/// <summary>What the names of content files end in. Archives and raw files have their ending in the key.</summary>
internal static class FileExtensions
{
    public const string Bitmap = ".pngq";
    public const string G3DModel = ".g3d";
    public const string Xml = ".xml";
    public const string Json = ".json";
    public const string Sound = ".mp3";
    public const string Atlas = ".atlas";
}
