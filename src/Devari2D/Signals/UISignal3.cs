/*
 * Passes three values to the listeners in list order; an exception from one skips the rest and
 * reaches the caller.
 */
namespace Devari2D;

public sealed class UISignal3<T1, T2, T3> : UIBaseSignal<Action<T1, T2, T3>>
{
    public void Dispatch(T1 first, T2 second, T3 third)
    {
        var pass = Begin();
        try
        {
            for (var i = 0; i < pass.Count; i++)
                Next(i, pass)?.Invoke(first, second, third);
        }
        finally
        {
            End();
        }
    }
}
