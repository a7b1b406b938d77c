namespace Devari2D;

/// <summary>The property is part of its class's level in a prototype.</summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class GPrototypePropertyAttribute : Attribute;
