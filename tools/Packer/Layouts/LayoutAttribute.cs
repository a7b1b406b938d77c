/*
 * Keeps an attribute together with its source line, where mistakes are reported.
 */
namespace Ostrel.Packer;

public sealed record LayoutAttribute(string Name, string Value, SourceLine Place);
