namespace Ostrel.Packer;

/// <summary>A mistake in the content, with the place where it can be mended.</summary>
public sealed record ContentError(string File, int Line, string Kind, string Message)
{
    public override string ToString() => $"{File}({Line}): error {Kind}: {Message}";
}
