/*
 * Ties a node to its line, counted from 1; PlainLayout uses 0.
 */
namespace Ostrel.Packer;

public readonly record struct SourceLine(string File, int Line);
