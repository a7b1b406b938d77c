namespace Ostrel.UI;

/// <summary>A field that takes the control with the field's name as its id. A control that the layout may lack is declared nullable.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class ComponentAttribute : Attribute;
