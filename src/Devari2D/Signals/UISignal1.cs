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
        try
        {
            for (var i = 0; i < pass.Count; i++)
                Call(Next(i, pass), value, onError);
        }
        finally
        {
            End();
        }
    }

    private static void Call(Action<T>? listener, T value, Action<Exception> onError)
    {
        try
        {
            listener?.Invoke(value);
        }
        catch (Exception error)
        {
            onError(error);
        }
    }
}
