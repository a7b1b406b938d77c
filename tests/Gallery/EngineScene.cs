using Devari2D;
using SDL;

namespace Ostrel.Gallery;

/// <summary>Shows a feature of the engine on 1280 x 720 units that fill the window, whatever its size.</summary>
internal abstract class EngineScene : GProject
{
    protected const double Width = 1280;
    protected const double Height = 720;

    /// <summary>Elements over what <see cref="Render"/> draws.</summary>
    protected GUIElement Elements { get; private set; } = null!;

    protected GContext Context => Engine.Context;

    public override void Init()
    {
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

    private static unsafe void Send(SDL_Event input) => SDL3.SDL_PushEvent(&input);

    private (float X, float Y) ToPoints(double x, double y)
    {
        var stage = Context.NativeStage;
        var density = Context.Window.PixelsPerPoint;
        return ((float)(x * stage.Width / Width / density), (float)(y * stage.Height / Height / density));
    }

    private sealed class Picture : GComponent
    {
        public EngineScene Scene { get; set; } = null!;

        public override void Render(GCameraController camera) => Scene.Render();
    }
}
