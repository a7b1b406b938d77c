/*
 * Draws a field of snow that wraps round at its edges. The constructor observes the texture's
 * asset; SetTexture stores the picture and calls OnResize, which scatters the flakes, and until
 * then Render has nothing to draw. Each Render moves the flakes by the time passed and by the
 * camera's vertical way since the last one, so OnResize and Render both keep the camera position
 * they saw.
 */
namespace Ostrel.Game.Scenes;

/// <summary>Snow that drifts against the city's camera. Large flakes are near: they are fainter, fall faster and drift further.</summary>
public sealed class SnowflakeLayer : IDisposable
{
    private const string TextureId = "snowflake_ball";
    private const double FlakesPerPixel = 35.0 / (1024 * 768);

    /// <summary>Pixels to either side, for a flake of full size.</summary>
    private const double Sway = 80;

    private readonly IStage _nativeStage = GameContext.NativeStage;
    private readonly CityScreen _cityScreen = GameContext.CityScreen!;
    private readonly GameSettingsModel _gameSettings = GameContext.GameSettings;
    private readonly AssetHandle _assetHandle = GameContext.AssetStorage.GetTexture(TextureId);
    private SnowflakeData[] _snowFlakes = [];
    private GTexture? _texture;
    private double _lastCameraY;
    private int _wrapX;
    private int _wrapY;

    /// <summary>
    /// Field initialisers run before this body, so SetTexture finds the stage and the city screen
    /// even if the observer is called at once.
    /// </summary>
    public SnowflakeLayer() => _assetHandle.AddObserver(this, SetTexture);

    /// <summary>Scatters new flakes over the stage.</summary>
    public void OnResize()
    {
        // The wrap needs the texture's size, so an early resize does nothing; SetTexture calls
        // again.
        if (_texture is null)
            return;
        var (width, height) = (_nativeStage.StageWidth, _nativeStage.StageHeight);
        (_wrapX, _wrapY) = ((int)(_texture.Width + width), (int)(_texture.Height + height));
        _lastCameraY = _cityScreen.CameraY;
        // Rounds to the nearest whole number: 1024 by 768 pixels give 35 flakes, twice the width
        // and height give 140.
        _snowFlakes = new SnowflakeData[(int)Math.Floor(FlakesPerPixel * width * height + 0.5)];
        foreach (ref var flake in _snowFlakes.AsSpan())
        {
            // Squaring draws of 0.4 to 0.9 gives scales of 0.16 to 0.81 and favours small flakes;
            // the alpha in Render, 1 less the scale, so stays above 0.
            var scale = Math.Pow(Utils.RandomNumber(40, 90) / 100.0, 2);
            flake = new SnowflakeData(
                scale,
                SpeedX: scale * Utils.RandomNumber(90, 110) / 350,
                SpeedY: scale * Utils.RandomNumber(90, 110) / 350,
                Degrees: Utils.RandomNumber(0, 360),
                DefX: Utils.RandomNumber(0, _wrapX),
                Y: Utils.RandomNumber(0, _wrapY));
        }
    }

    /// <param name="deltaTime">Milliseconds.</param>
    public void Render(double deltaTime, GContext context)
    {
        if (!_gameSettings.Snow || !GameContext.ThemeLoader.Snows || _texture is null)
            return;
        // X is worked out anew from DefX and takes the camera's position, while Y adds up and
        // takes only the difference.
        var (cameraX, cameraWay) = (_cityScreen.CameraX, _cityScreen.CameraY - _lastCameraY);
        _lastCameraY = _cityScreen.CameraY;
        for (var i = _snowFlakes.Length - 1; i >= 0; i--)
        {
            ref var flake = ref _snowFlakes[i];
            flake.Degrees = (flake.Degrees + deltaTime / 3 * flake.SpeedX) % 360;
            flake.Y = (flake.Y + deltaTime / 3 * flake.SpeedY - cameraWay * 0.5 * flake.Scale) % _wrapY;
            var x = (flake.DefX + (Math.Sin(double.DegreesToRadians(flake.Degrees)) * Sway - cameraX * 0.5) * flake.Scale) % _wrapX;
            // The remainder keeps the sign of its left side, so a negative place is moved up by
            // one wrap: -30 with a wrap of 800 is drawn at 770.
            context.Draw(_texture, x < 0 ? x + _wrapX : x, flake.Y < 0 ? flake.Y + _wrapY : flake.Y, flake.Scale, flake.Scale, alpha: 1 - flake.Scale);
        }
    }

    public void Dispose()
    {
        _assetHandle.RemoveObserver(this);
        _texture = null;
    }

    private void SetTexture()
    {
        _texture = GTextureManager.GetTexture(TextureId);
        OnResize();
    }

    /// <param name="Degrees">How far it is in its sway around <paramref name="DefX"/>.</param>
    private record struct SnowflakeData(double Scale, double SpeedX, double SpeedY, double Degrees, double DefX, double Y);
}
