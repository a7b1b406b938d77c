namespace Ostrel.Game.Models;

/// <summary>Keeps a model of the board in step with the clock and the server.</summary>
public interface IBoardWatcher<in TModel>
{
    void Watch(TModel model);
}
