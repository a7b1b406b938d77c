namespace Ostrel.Packer;

/// <summary>Changes with the packer's code: results of an older packer are made anew.</summary>
public static class PackerVersion
{
    public static string Text { get; } = typeof(PackerVersion).Module.ModuleVersionId.ToString();
}
