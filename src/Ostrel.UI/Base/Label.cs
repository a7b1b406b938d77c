namespace Ostrel.UI;

/// <summary>The text of the back-end.</summary>
public interface Label : IBaseControl, IHaveText
{
    Label Clone();
}
