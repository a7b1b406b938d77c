using System.Text;
using Ostrel.UI;

namespace Ostrel.Packer;

/// <summary>The classes that a layout may name, and the type of each property that it may set: what the game itself offers.</summary>
public sealed class ControlClasses(DescriptorFactory classes)
{
    public bool Contains(string name) => name == ArrayDescriptor.ClassName || classes.ClassOf(name) is not null;

    public bool Is(string name, string ancestor)
    {
        for (UIClass? at = classes.ClassOf(name); at is not null; at = at.Parent)
        {
            if (at.Name == ancestor) return true;
        }
        return name == ancestor;
    }

    public string? PropertyType(string name, string property) => classes.ClassOf(name)?.Find(property)?.TypeName;

    /// <summary>The text that tells the game's reader of layouts the types.</summary>
    public byte[] ToPropertyMap() => Encoding.UTF8.GetBytes(classes.CreatePropertyMap());
}
