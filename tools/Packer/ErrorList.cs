namespace Ostrel.Packer;

/// <summary>Collects mistakes, so that one run names them all.</summary>
public sealed class ErrorList
{
    private readonly HashSet<ContentError> _errors = [];

    public IReadOnlyCollection<ContentError> All => _errors;

    public void Add(string file, int line, string kind, string message)
    {
        lock (_errors) _errors.Add(new ContentError(file, line, kind, message));
    }

    /// <summary>Writes a line for each mistake, in the form that builds and editors understand.</summary>
    public void Write(TextWriter output, string root)
    {
        foreach (ContentError error in _errors.OrderBy(e => e.File, StringComparer.Ordinal).ThenBy(e => e.Line))
            output.WriteLine(error with { File = Path.Combine(root, error.File) });
    }
}
