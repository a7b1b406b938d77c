namespace Devari2D;

public sealed class UISignal1<T> : UIBaseSignal<Action<T>>
{
    public void Dispatch(T value)
    {
        var pass = Begin();
        try
        {
            for (var i = 0; i < pass.Count; i++)
                Next(i, pass)?.Invoke(value);
        }
        finally
        {
            End();
        }
    }
}
