namespace Ostrel.UI;

/// <summary>The container of the back-end.</summary>
public interface Group : ICanHaveChildren, IHaveSkin
{
    /// <summary>Nothing beneath the group gets the pointer.</summary>
    bool Blocking { get; set; }

    bool ClipContent { get; set; }
}
