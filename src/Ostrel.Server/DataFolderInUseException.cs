namespace Ostrel.Server;

/// <summary>Another game already plays on this data folder.</summary>
public sealed class DataFolderInUseException(string folder, Exception cause)
    : Exception($"Ostrel is already running with the data folder {folder}.", cause);
