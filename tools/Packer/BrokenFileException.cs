namespace Ostrel.Packer;

/// <summary>A file that cannot be read at all, so that nothing can be made of it.</summary>
public sealed class BrokenFileException(string path, string reason) : Exception($"{path}(1): error file: {reason}");
