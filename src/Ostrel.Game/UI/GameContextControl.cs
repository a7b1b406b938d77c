namespace Ostrel.Game.UI;

/// <summary>The controls of the scenes, one of each class. They register themselves as their scenes appear.</summary>
public sealed class GameContextControl : IDisposable
{
    private readonly Dictionary<Type, BaseScreenControl> _controls = [];

    /// <summary>Null while there is no city on screen.</summary>
    public ICityControl? City { get; set; }

    /// <summary>Null while there is no sea map on screen.</summary>
    public IMapControl? Map { get; set; }

    public void SetValue(BaseScreenControl control)
    {
        _controls[control.GetType()] = control;
        City = control as ICityControl ?? City;
        Map = control as IMapControl ?? Map;
    }

    /// <summary>Null until the scene has made its control.</summary>
    public TControl? Get<TControl>()
        where TControl : BaseScreenControl => (TControl?)_controls.GetValueOrDefault(typeof(TControl));

    public void Stop()
    {
        foreach (var control in _controls.Values)
            control.Stop();
    }

    public void Dispose()
    {
        foreach (var control in _controls.Values)
            control.Dispose();
    }
}
