namespace Ostrel.UI;

/// <summary>How a described value becomes the value of an object.</summary>
public enum PropertyValueType
{
    /// <summary>As it is, shared by all views.</summary>
    Primitive,

    /// <summary>A description from which every view makes its own object.</summary>
    Descriptor,

    /// <summary>The id of another control of the view.</summary>
    Reference,
}
