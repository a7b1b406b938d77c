/*
 * Gives a scene a fixed coordinate space, a drawing hook and a GUI layer. Init adds the camera,
 * then the Picture node, then the GUI node, and calls Build last, so Build can already use
 * Elements and Context. On each render Picture fills the background and calls the scene's Render.
 * Pointer helpers turn units into window points and queue SDL events, so a scene is driven by the
 * same input path as real mouse input.
 */
using Devari2D;
using SDL;

namespace Ostrel.Gallery;

/// <summary>Shows a feature of the engine on 1280 x 720 units that fill the window, whatever its size.</summary>
internal abstract class EngineScene : GProject
{
    protected const double Width = 1280;
    protected const double Height = 720;

    private GTexture _white = null!;

    /// <summary>Elements over what <see cref="Render"/> draws.</summary>
    protected GUIElement Elements { get; private set; } = null!;

    /// <summary>The colour behind everything, as 0xRRGGBB.</summary>
    protected virtual int Background => 0x2A6F92;

    protected GContext Context => Engine.Context;

    public override void Init()
    {
        _white = GTextureManager.CreateTexture("white", new GNativeImage(1, 1, [255, 255, 255, 255]));
        var camera = GNode.CreateWithComponent<GCameraController>();
        camera.SetViewport(Width, Height);
        Engine.Root.AddChild(camera.Node);
        var picture = GNode.CreateWithComponent<Picture>();
        picture.Scene = this;
        Engine.Root.AddChild(picture.Node);
        var gui = GNode.CreateWithComponent<GUI>();
        gui.Node.MouseEnabled = true;
        Engine.Root.AddChild(gui.Node);
        Elements = gui.Root;
        Build();
    }

    protected abstract void Build();

    protected virtual void Render()
    {
    }

    /// <summary>
    /// Draw takes the centre, hence the added halves. The white pixel is tinted by channels from 0
    /// to 1: 0x2A6F92 gives 42, 111 and 146, each over 255. Red is not masked, so the colour must
    /// stay within 24 bits.
    /// </summary>
    protected void Fill(double x, double y, double width, double height, int color) => Context.Draw(
        _white, x + width / 2, y + height / 2, width, height, 0, (color >> 16) / 255d, (color >> 8 & 255) / 255d, (color & 255) / 255d);

    /// <summary>Moves the pointer as a player would; in units.</summary>
    protected void MovePointer(double x, double y)
    {
        var (pointX, pointY) = ToPoints(x, y);
        Send(new SDL_Event
        {
            motion = new SDL_MouseMotionEvent { type = SDL_EventType.SDL_EVENT_MOUSE_MOTION, x = pointX, y = pointY },
        });
    }

    protected void PressPointer(double x, double y)
    {
        var (pointX, pointY) = ToPoints(x, y);
        Send(new SDL_Event
        {
            button = new SDL_MouseButtonEvent
            {
                type = SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN,
                button = (byte)SDLButton.SDL_BUTTON_LEFT,
                x = pointX,
                y = pointY,
            },
        });
    }

    /// <summary>
    /// SDL copies the event into its queue, so the address of the parameter need only be valid
    /// during the call.
    /// </summary>
    private static unsafe void Send(SDL_Event input) => SDL3.SDL_PushEvent(&input);

    /// <summary>
    /// Units become stage pixels, then points, as SDL mouse events count in points: on a stage 1920
    /// wide with 2 pixels per point, x 640 becomes 960 and then 480.
    /// </summary>
    private (float X, float Y) ToPoints(double x, double y)
    {
        var stage = Context.NativeStage;
        var density = Context.Window.StagePixelsPerPoint;
        return ((float)(x * stage.Width / Width / density), (float)(y * stage.Height / Height / density));
    }

    private sealed class Picture : GComponent
    {
        public EngineScene Scene { get; set; } = null!;

        public override void Render(GCameraController camera)
        {
            Scene.Fill(0, 0, Width, Height, Scene.Background);
            Scene.Render();
        }
    }
}
