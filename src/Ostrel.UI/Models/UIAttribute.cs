namespace Ostrel.UI;

/// <summary>One "name value" line of a layout, with its line number for messages.</summary>
public readonly record struct UIAttribute(string Name, string Value, int Line);
