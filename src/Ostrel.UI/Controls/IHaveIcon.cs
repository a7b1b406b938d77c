/*
 * Gives access to a control's icon texture, which may be null.
 */
namespace Ostrel.UI;

public interface IHaveIcon
{
    UITexture? Icon { get; set; }
}
