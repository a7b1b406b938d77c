/*
 * Gives an object a texture that may be null.
 */
namespace Ostrel.UI;

public interface IHaveSkin
{
    UITexture? Skin { get; set; }
}
