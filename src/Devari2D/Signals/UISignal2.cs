/*
 * Passes two values to the listeners in list order; End runs even when one throws, keeping the
 * depth balanced.
 */
namespace Devari2D;

public sealed class UISignal2<T1, T2> : UIBaseSignal<Action<T1, T2>>
{
    public void Dispatch(T1 first, T2 second)
    {
        var pass = Begin();
        try
        {
            for (var i = 0; i < pass.Count; i++)
                Next(i, pass)?.Invoke(first, second);
        }
        finally
        {
            End();
        }
    }
}
