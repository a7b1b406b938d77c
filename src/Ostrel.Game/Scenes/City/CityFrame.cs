namespace Ostrel.Game.Scenes;

/// <summary>What a layer needs to draw one frame: the world that is seen, the milliseconds passed, and where to draw.</summary>
public readonly record struct CityFrame(
    double Left, double Top, double Right, double Bottom, double DeltaTime, GContext Context, GCameraController Camera)
{
    public bool Sees(double left, double top, double right, double bottom) =>
        Left < right && Right > left && Top < bottom && Bottom > top;
}
