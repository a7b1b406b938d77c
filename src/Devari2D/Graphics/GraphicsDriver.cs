namespace Devari2D;

public static class GraphicsDriver
{
    private static readonly string[] SoftwareDrivers = ["llvmpipe", "softpipe", "swiftshader", "software", "basic render driver"];

    /// <summary>Whether the driver of this name has no graphics card, so that every pixel costs time of the processor.</summary>
    public static bool IsSoftware(string name) => Array.Exists(SoftwareDrivers, known => name.Contains(known, StringComparison.OrdinalIgnoreCase));
}
