namespace Ostrel.Game.Windows;

/// <summary>Keeps the city's camera on a ship that sails in, and draws back at the end.</summary>
public sealed class ShipFollower : IDisposable
{
    /// <summary>Below the middle of the view, and above the pilot's words.</summary>
    private const double FollowOffsetY = 120;
    private const double ZoomoutTime = 2;
    private const double ZoomoutVal = 0.8;

    private readonly ShipModel _ship;
    private readonly GTweenStep _zoomoutTween;
    private double _zoom = GameContext.CityScreen!.MaxScale;

    /// <param name="onFinished">After so many seconds, whether the ship has docked or not.</param>
    public ShipFollower(ShipModel ship, double timeleft, Action onFinished)
    {
        _ship = ship;
        _zoomoutTween = GTween.Create(this).Delay(timeleft - ZoomoutTime)
            .Prop<ShipFollower>(static f => f._zoom, static (f, zoom) => f._zoom = zoom, _zoom * ZoomoutVal, ZoomoutTime, ease: GSine.EaseInOut)
            .OnComplete(onFinished);
        GameContext.SynchronizedTime.AddTicker(OnTick);
        OnTick(0);
    }

    public void Dispose()
    {
        GTween.Abort(_zoomoutTween);
        GameContext.SynchronizedTime.RemoveTicker(OnTick);
    }

    private void OnTick(double delta)
    {
        if (_ship.State == ShipState.AtDocks)
            GameContext.SynchronizedTime.RemoveTicker(OnTick);
        else
            GameContext.CityScreen!.SetCameraToPosition(_ship.IsoX, _ship.IsoY - FollowOffsetY, _zoom);
    }
}
