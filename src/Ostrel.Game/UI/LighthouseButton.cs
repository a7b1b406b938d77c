/*
 * Runs a light image beside a lighthouse picture through a cycle that repeats until Hide or
 * Dispose: it glides in and grows, flares, glides out and shrinks, then stays unseen for a while.
 * SetAsPending and SetAsArriving pick one of two light images and begin the cycle through Sweep,
 * which registers OnTick with the game's clock. OnTick counts frames and changes phase through
 * Enter. The light textures must be set first, because Sweep keeps whichever image exists at that
 * moment.
 */
namespace Ostrel.Game.UI;

/// <summary>
/// The lighthouse of the city's display. Its beam sweeps in one of two colours: ships are pending, or they sail to the docks.
/// </summary>
public sealed class LighthouseButton(UIFactory factory) : Button(factory)
{
    public static new readonly UIClass Class = new(
        "Lighthouse",
        Button.Class,
        UIProperty.Of<LighthouseButton, UITexture>("lighthouse", "UITexture", b => b.Lighthouse, (b, v) => b.Lighthouse = v),
        UIProperty.Of<LighthouseButton, UITexture>("lightPending", "UITexture", b => b.LightPending, (b, v) => b.LightPending = v),
        UIProperty.Of<LighthouseButton, UITexture>("lightArriving", "UITexture", b => b.LightArriving, (b, v) => b.LightArriving = v));

    private const double OneFrame = 1000.0 / 60;
    private const int MoveFrames = 50;
    private const int StrongLightFrames = 10;
    private const int WaitFrames = 70;
    private const double LighthouseX = 41;
    private const double LightX = 18;
    private const double LightY = -16;
    private const double PathWidth = 40;
    private const double PathHeight = 10;

    private Image? _lighthouseImage;
    private Image? _lightPendingImage;
    private Image? _lightArrivingImage;
    private Image? _currentLight;
    /// <summary>
    /// Not null exactly while OnTick is registered, so it also tells whether the cycle runs.
    /// Keeping the clock ensures that the ticker is removed from the one it was added to.
    /// </summary>
    private SynchronizedTime? _time;
    private Phase _phase;
    private int _frame;
    private double _frameTime;

    private enum Phase
    {
        MoveIn,
        StrongLight,
        MoveOut,
        Wait,
    }

    public override UIClass UIClass => Class;

    public UITexture? Lighthouse
    {
        get => _lighthouseImage?.Skin;
        set
        {
            // Index 0 keeps the lighthouse behind lights that were added before it.
            _lighthouseImage ??= (Image)Container.AddChildAt(Framework.CreateImage(), 0);
            _lighthouseImage.X = LighthouseX;
            _lighthouseImage.Skin = value;
        }
    }

    public UITexture? LightPending
    {
        get => _lightPendingImage?.Skin;
        set => SetLight(ref _lightPendingImage, value);
    }

    public UITexture? LightArriving
    {
        get => _lightArrivingImage?.Skin;
        set => SetLight(ref _lightArrivingImage, value);
    }

    public void SetAsPending() => Sweep(_lightPendingImage, _lightArrivingImage);

    public void SetAsArriving() => Sweep(_lightArrivingImage, _lightPendingImage);

    public void Hide()
    {
        Visible = false;
        StopTicker();
    }

    public override void Dispose()
    {
        StopTicker();
        base.Dispose();
    }

    private void SetLight(ref Image? image, UITexture? texture)
    {
        image ??= (Image)Container.AddChild(Framework.CreateImage());
        image.Skin = texture;
    }

    /// <summary>
    /// A call during a running cycle starts it again at MoveIn without adding a second ticker. The
    /// light is made visible here because Wait may have left it hidden.
    /// </summary>
    private void Sweep(Image? light, Image? other)
    {
        if (other is not null)
            other.Visible = false;
        if (light is not null)
            light.Visible = true;
        _currentLight = light;
        Visible = true;
        Enter(Phase.MoveIn);
        if (_time is not null)
            return;
        _time = GameContext.SynchronizedTime;
        _time.AddTicker(OnTick);
    }

    private void StopTicker()
    {
        _time?.RemoveTicker(OnTick);
        _time = null;
    }

    private void Enter(Phase phase)
    {
        _phase = phase;
        _frame = 0;
    }

    /// <summary>At most one frame a tick: the beam slows down with the game instead of jumping.</summary>
    private void OnTick(double delta)
    {
        _frameTime += delta;
        // A tick of 40 ms counts one frame and carries about 6.7 ms over; the other whole frame is
        // dropped.
        if (_frameTime > OneFrame)
        {
            _frameTime %= OneFrame;
            _frame++;
        }
        if (_currentLight is not { } light)
            return;
        var way = (double)_frame / MoveFrames;
        switch (_phase)
        {
            case Phase.MoveIn:
                // The width follows the height a frame behind.
                light.ScaleX = light.ScaleY * 0.8;
                // Over 50 frames the height grows from 0.3 to 1 while X goes from 18 to 38, half
                // of the path.
                light.ScaleY = 0.3 + (0.7 * way);
                light.X = LightX + (way * PathWidth / 2);
                light.Y = LightY + (Math.Sin(way * Math.PI / 2) * PathHeight);
                if (_frame < MoveFrames)
                    return;
                light.ScaleX = light.ScaleY = 1.3;
                Enter(Phase.StrongLight);
                break;
            // Until the guard holds, no case matches and the light keeps its flare of 1.3.
            case Phase.StrongLight when _frame >= StrongLightFrames:
                light.ScaleX = light.ScaleY = 1;
                Enter(Phase.MoveOut);
                break;
            case Phase.MoveOut:
                light.ScaleX = light.ScaleY * 0.9;
                light.ScaleY = 1 - (0.7 * way);
                // Starts at 38, where MoveIn ended, and reaches 58 at the last frame.
                light.X = LightX + (PathWidth / 2) + (way * PathWidth / 2);
                light.Y = LightY + PathHeight - (Math.Sin(way) * PathHeight);
                if (_frame < MoveFrames)
                    return;
                light.Visible = false;
                Enter(Phase.Wait);
                break;
            case Phase.Wait when _frame >= WaitFrames:
                // The light is still at the far end of its path, so it goes back before it is seen
                // again.
                light.X = LightX;
                light.Visible = true;
                Enter(Phase.MoveIn);
                break;
        }
    }
}
