namespace Ostrel.UI;

/// <summary>The picture of the back-end.</summary>
public interface Image : IBaseControl, IHaveSkin
{
    /// <summary>Shows only this part of the texture.</summary>
    Position? CutOut { get; set; }

    Image Clone();
}
