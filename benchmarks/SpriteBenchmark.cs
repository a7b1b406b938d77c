/*
 * Compares drawing 20,000 turned, tinted sprites through the engine's scene with a hand-written
 * OpenGL loop over the same sprites. Run opens a window, spreads the sprites over 20 Layer
 * components and times engine.Render against BareLoop.Draw. Both read the static Sprites array,
 * which is filled once. The window must exist before BareLoop, since that takes its functions and
 * window from the current OpenGL context.
 */
using System.Drawing;
using Devari2D.Desktop;
using SDL;
using Silk.NET.OpenGL;

namespace Ostrel.Benchmarks;

/// <summary>Tinted, turned sprites from the scene against a bare loop that fills one buffer and draws it.</summary>
internal static unsafe class SpriteBenchmark
{
    private const int Count = 20_000;
    private const int Layers = 20;
    private const float HalfSize = 16;

    private static readonly Sprite[] Sprites = MakeSprites();

    public static void Run()
    {
        using var host = new DesktopHost(new WindowOptions("Benchmark", new Size(1280, 720), Samples: 0));
        // Without this a swap could wait for the screen's refresh, and both times would show the
        // refresh rate instead of the work.
        SDL3.SDL_GL_SetSwapInterval(0);
        var engine = Engine.Instance;
        engine.Root.AddChild(GNode.CreateWithComponent<GCameraController>().Node);
        // At 32 by 32 pixels and scale 1 a sprite is as large as a quad of the bare loop, which
        // reaches HalfSize, 16, to each side.
        Layer.Texture = GTextureManager.CreateTexture("sprite", new GNativeImage(32, 32, new byte[32 * 32 * 4]));
        for (var i = 0; i < Layers; i++)
        {
            var layer = GNode.CreateWithComponent<Layer>();
            // Each layer draws 1,000 sprites in a row, starting at 0, 1,000 and so on up to
            // 19,000. Count must stay divisible by Layers, or the last sprites would not be drawn.
            layer.First = i * Count / Layers;
            engine.Root.AddChild(layer.Node);
        }
        // One frame before the measurement gets first-time work out of the way. BareLoop sets no
        // shader program of its own and draws with the one that is current, so the engine has to
        // have rendered first.
        engine.Render();
        var (ours, limit) = Figure.FastestOfTwo(engine.Render, new BareLoop().Draw);
        Figure.Report("sprites: ms for 20,000 from the scene, limit twice the bare device loop", ours / 1e6, 2 * limit / 1e6);
        Figure.Report("sprites: bytes in a frame", Figure.Bytes(engine.Render), 0);
    }

    private static Sprite[] MakeSprites()
    {
        // The fixed seed gives the same sprites in every run on one runtime, which keeps figures
        // comparable.
        var random = new Random(1);
        var sprites = new Sprite[Count];
        foreach (ref var sprite in sprites.AsSpan())
        {
            // Centres stay at least 40 pixels inside the 1280 by 720 window, and a turned corner
            // reaches about 23 pixels from its centre, so no sprite is clipped at an edge.
            sprite = new Sprite(
                random.Next(-600, 600), random.Next(-320, 320), random.NextSingle() * MathF.Tau, random.NextSingle(), 0.5f, 1, 0.8f);
        }
        return sprites;
    }

    private readonly record struct Sprite(float X, float Y, float Rotation, float Red, float Green, float Blue, float Alpha);

    private sealed class Layer : GComponent
    {
        public static GTexture? Texture { get; set; }

        public int First { get; set; }

        public override void Render(GCameraController camera)
        {
            var context = Engine.Instance.Context;
            foreach (ref readonly var s in Sprites.AsSpan(First, Count / Layers))
                context.Draw(Texture, s.X, s.Y, 1, 1, s.Rotation, s.Red, s.Green, s.Blue, s.Alpha);
        }
    }

    /// <summary>What nobody can beat by much: the corners written straight into one array, one upload, one draw.</summary>
    private sealed class BareLoop
    {
        private readonly GL _gl = GL.GetApi(static name => SDL3.SDL_GL_GetProcAddress(name));
        private readonly Vertex2D[] _vertices = new Vertex2D[Count * 4];
        private readonly SDL_Window* _window = SDL3.SDL_GL_GetCurrentWindow();
        private readonly uint _array;
        private readonly uint _buffer;

        public BareLoop()
        {
            var indices = new uint[Count * 6];
            for (uint quad = 0; quad < Count; quad++)
            {
                // Two triangles share the corners 0 and 2; quad 1 becomes 4, 5, 6, 4, 6, 7. The
                // indices are 32 bits wide because 80,000 vertices are more than 16 bits can
                // number.
                ReadOnlySpan<uint> corners = [0, 1, 2, 0, 2, 3];
                for (var i = 0; i < 6; i++)
                    indices[quad * 6 + i] = quad * 4 + corners[i];
            }
            _array = _gl.GenVertexArray();
            _buffer = _gl.GenBuffer();
            // The vertex array must be bound first: it remembers the element buffer and the
            // attribute pointers set after it. Each pointer in turn takes the array buffer bound
            // at that moment.
            _gl.BindVertexArray(_array);
            _gl.BindBuffer(BufferTargetARB.ArrayBuffer, _buffer);
            _gl.BindBuffer(BufferTargetARB.ElementArrayBuffer, _gl.GenBuffer());
            _gl.BufferData<uint>(BufferTargetARB.ElementArrayBuffer, indices, BufferUsageARB.StaticDraw);
            // The offsets 0, 8 and 16 follow the layout of Vertex2D: position, texture
            // coordinates, then four colour bytes that are normalised to 0 to 1. A change to that
            // struct has to be repeated here.
            _gl.VertexAttribPointer(0, 2, VertexAttribPointerType.Float, false, (uint)sizeof(Vertex2D), 0);
            _gl.VertexAttribPointer(1, 2, VertexAttribPointerType.Float, false, (uint)sizeof(Vertex2D), 8);
            _gl.VertexAttribPointer(2, 4, VertexAttribPointerType.UnsignedByte, true, (uint)sizeof(Vertex2D), 16);
            for (uint i = 0; i < 3; i++)
                _gl.EnableVertexAttribArray(i);
        }

        public void Draw()
        {
            _gl.Clear(ClearBufferMask.ColorBufferBit | ClearBufferMask.DepthBufferBit);
            _gl.BindVertexArray(_array);
            // The array buffer's binding is not part of the vertex array, so it is set again
            // before the upload; the engine may have bound another one in between.
            _gl.BindBuffer(BufferTargetARB.ArrayBuffer, _buffer);
            fixed (Vertex2D* first = _vertices)
            {
                var v = first;
                foreach (ref readonly var s in Sprites.AsSpan())
                {
                    var (sin, cos) = MathF.SinCos(s.Rotation);
                    var (x, y) = (640 + s.X, 360 + s.Y);
                    var (wide, high) = (cos * HalfSize, sin * HalfSize);
                    // Colours are premultiplied by alpha and packed with red in the lowest byte.
                    // Alpha 0.8 gives a scale of 204, so red 0.25, green 0.5 and blue 1 become 51,
                    // 102 and 204, packed as 0xCCCC6633.
                    var scale = s.Alpha * 255;
                    var color = (uint)(s.Red * scale) | (uint)(s.Green * scale) << 8 | (uint)(s.Blue * scale) << 16 | (uint)scale << 24;
                    // The corners run from the texture's (0, 0) around to (0, 1), as the indices
                    // expect. Unturned, wide is 16 and high is 0, which puts this corner at (x -
                    // 16, y - 16); after a quarter turn it lies at (x + 16, y - 16).
                    v[0] = new Vertex2D { X = x - wide + high, Y = y - high - wide, U = 0, V = 0, Rgba = color };
                    v[1] = new Vertex2D { X = x + wide + high, Y = y + high - wide, U = 1, V = 0, Rgba = color };
                    v[2] = new Vertex2D { X = x + wide - high, Y = y + high + wide, U = 1, V = 1, Rgba = color };
                    v[3] = new Vertex2D { X = x - wide - high, Y = y - high + wide, U = 0, V = 1, Rgba = color };
                    v += 4;
                }
                // The upload has to stay inside the fixed block, as it reads through the pinned
                // pointer.
                _gl.BufferData(BufferTargetARB.ArrayBuffer, (nuint)(_vertices.Length * sizeof(Vertex2D)), first, BufferUsageARB.StreamDraw);
            }
            _gl.DrawElements(PrimitiveType.Triangles, Count * 6, DrawElementsType.UnsignedInt, null);
            SDL3.SDL_GL_SwapWindow(_window);
        }
    }
}
