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

    /// <summary>As <see cref="Dispatch(T)"/>, but the error of one listener is handed on and the others still get their call.</summary>
    public void Dispatch(T value, Action<Exception> onError)
    {
        var pass = Begin();
        for (var i = 0; i < pass.Count; i++)
        {
            try
            {
                Next(i, pass)?.Invoke(value);
            }
            catch (Exception error)
            {
                onError(error);
            }
        }
        End();
    }
}
