using System.Drawing;
using System.Numerics;
using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace Devari2D.Desktop;

/// <summary>
/// A picture twice as fine as the window's, in which models get smooth edges while the window itself has one sample a pixel. Where the
/// processor draws, that costs far less than a window of many samples, whose small triangles are slow.
/// </summary>
internal sealed unsafe class GlModelLayer : IDisposable
{
    private const int Fineness = 2;

    /// <summary>Pixels of the window along each side of the squares that are drawn finely or not at all.</summary>
    private const int Tile = 32;

    private readonly GL _gl;
    private readonly GlProgram _copy;
    private readonly uint _frame, _colours, _depths, _noVertices;
    private readonly List<Rectangle> _places = [];
    private bool[] _tiles = [];
    private int _columns;
    private bool _isNewFrame;
    private Size _size;

    public GlModelLayer(GL gl)
    {
        _gl = gl;
        _copy = new GlProgram(gl, GlShaders.LayerVertex, GlShaders.LayerFragment);
        (_frame, _colours, _depths, _noVertices) = (gl.GenFramebuffer(), gl.GenTexture(), gl.GenRenderbuffer(), gl.GenVertexArray());
    }

    /// <summary>Where the frame has models; no two of them meet.</summary>
    public ReadOnlySpan<Rectangle> Places => CollectionsMarshal.AsSpan(_places);

    /// <summary>Forgets the models of the last frame, and their depths.</summary>
    public void BeginFrame(Size size)
    {
        _isNewFrame = true;
        if (_size == size)
            return;
        _gl.BindFramebuffer(FramebufferTarget.Framebuffer, _frame);
        Resize(size);
        _gl.BindFramebuffer(FramebufferTarget.Framebuffer, 0);
    }

    /// <summary>A model will be drawn there.</summary>
    public void Expect(Rectangle place)
    {
        place.Intersect(new Rectangle(default, _size));
        for (var y = place.Top / Tile; y * Tile < place.Bottom; y++)
            _tiles.AsSpan(y * _columns + place.Left / Tile, (place.Right + Tile - 1) / Tile - place.Left / Tile).Fill(true);
    }

    /// <summary>After the last model of the frame is expected: joins neighbouring tiles to few rectangles.</summary>
    public void FindPlaces()
    {
        _places.Clear();
        for (var first = 0; first < _tiles.Length;)
        {
            var end = first - first % _columns + _columns;
            if (!_tiles[first])
            {
                first++;
                continue;
            }
            var last = first;
            while (last < end && _tiles[last])
                last++;
            var place = new Rectangle(first % _columns * Tile, first / _columns * Tile, (last - first) * Tile, Tile);
            var above = _places.Count - 1;
            while (above >= 0 && (_places[above].X, _places[above].Width, _places[above].Bottom) != (place.X, place.Width, place.Y))
                above--;
            if (above < 0)
                _places.Add(place);
            else
                _places[above] = Rectangle.Union(_places[above], place);
            first = last;
        }
        Array.Clear(_tiles);
    }

    /// <summary>From here on all is drawn into the layer, which is empty wherever models are expected.</summary>
    public void Open()
    {
        _gl.BindFramebuffer(FramebufferTarget.Framebuffer, _frame);
        _gl.Viewport(_size * Fineness);
        _gl.ClearColor(0, 0, 0, 0);
        if (_isNewFrame)
            _gl.Clear(ClearBufferMask.DepthBufferBit);
        _isNewFrame = false;
        _gl.Enable(EnableCap.ScissorTest);
        foreach (var place in _places)
        {
            Clip(place);
            _gl.Clear(ClearBufferMask.ColorBufferBit);
        }
    }

    /// <summary>Nothing is drawn outside it; given in pixels of the window.</summary>
    public void Clip(Rectangle place) => _gl.Scissor(
        place.X * Fineness, (_size.Height - place.Bottom) * Fineness, (uint)(place.Width * Fineness), (uint)(place.Height * Fineness));

    /// <summary>Lays the models over what the window shows, into which all is drawn again.</summary>
    public void Close()
    {
        _gl.BindFramebuffer(FramebufferTarget.Framebuffer, 0);
        _gl.Viewport(_size);
        _copy.Use(_size.Width, _size.Height);
        _gl.BindTexture(TextureTarget.Texture2D, _colours);
        _gl.BindVertexArray(_noVertices);
        _gl.Enable(EnableCap.ScissorTest);
        foreach (var place in _places)
        {
            _gl.Scissor(place.X, _size.Height - place.Bottom, (uint)place.Width, (uint)place.Height);
            _gl.DrawArrays(PrimitiveType.Triangles, 0, 3);
        }
        _gl.Disable(EnableCap.ScissorTest);
    }

    public void Dispose()
    {
        _copy.Dispose();
        _gl.DeleteFramebuffer(_frame);
        _gl.DeleteTexture(_colours);
        _gl.DeleteRenderbuffer(_depths);
        _gl.DeleteVertexArray(_noVertices);
    }

    private void Resize(Size size)
    {
        _size = size;
        _columns = (size.Width + Tile - 1) / Tile;
        _tiles = new bool[_columns * ((size.Height + Tile - 1) / Tile)];
        var (width, height) = ((uint)(size.Width * Fineness), (uint)(size.Height * Fineness));
        _gl.BindTexture(TextureTarget.Texture2D, _colours);
        _gl.TexImage2D(TextureTarget.Texture2D, 0, InternalFormat.Rgba8, width, height, 0, PixelFormat.Rgba, PixelType.UnsignedByte, null);
        _gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMinFilter, (int)TextureMinFilter.Linear);
        _gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMagFilter, (int)TextureMagFilter.Linear);
        _gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapS, (int)TextureWrapMode.ClampToEdge);
        _gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapT, (int)TextureWrapMode.ClampToEdge);
        _gl.BindRenderbuffer(RenderbufferTarget.Renderbuffer, _depths);
        _gl.RenderbufferStorage(RenderbufferTarget.Renderbuffer, InternalFormat.DepthComponent24, width, height);
        _gl.FramebufferTexture2D(
            FramebufferTarget.Framebuffer, FramebufferAttachment.ColorAttachment0, TextureTarget.Texture2D, _colours, 0);
        _gl.FramebufferRenderbuffer(
            FramebufferTarget.Framebuffer, FramebufferAttachment.DepthAttachment, RenderbufferTarget.Renderbuffer, _depths);
    }
}
