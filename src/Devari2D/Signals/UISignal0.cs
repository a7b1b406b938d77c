/*
 * Calls its listeners in list order, up to the count that Begin took at the start.
 */
namespace Devari2D;

public sealed class UISignal0 : UIBaseSignal<Action>
{
    public void Dispatch()
    {
        var pass = Begin();
        try
        {
            for (var i = 0; i < pass.Count; i++)
                Next(i, pass)?.Invoke();
        }
        finally
        {
            End();
        }
    }
}
