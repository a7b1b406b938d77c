namespace Ostrel.Game.Services;

/// <summary>Names an asset: its kind, its folder and its file, and how it is to be made.</summary>
public sealed record AssetRequest(LoaderType Type, string Subfolder, string Key, LoaderData Data)
{
    public string HandleKey { get; } = $"{Type.Name}:{Subfolder}{Key}";
}
