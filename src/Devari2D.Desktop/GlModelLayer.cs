using System.Drawing;
using System.Numerics;
using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace Devari2D.Desktop;

/// <summary>
/// A picture twice as fine as the stage, in which models get smooth edges while the window itself has one sample a pixel. Where the
/// processor draws, that costs far less than a window of many samples, whose small triangles are slow. It is kept from frame to frame
/// and drawn again only where a model has visibly moved, since ships at their berths rock very slowly.
/// </summary>
internal sealed unsafe class GlModelLayer : IDisposable
{
    private const int Fineness = 2;

    /// <summary>Pixels of the stage along each side of the squares that are drawn finely or not at all.</summary>
    private const int Tile = 32;

    /// <summary>In pixels of the stage: half of the layer's own.</summary>
    private const float LeastMove = 0.5f / Fineness;

    private readonly GL _gl;
    private readonly GlProgram _copy;
    private readonly uint _frame, _colours, _depths, _noVertices;
    private readonly List<Rectangle> _places = [];
    private readonly List<Rectangle> _changes = [];

    /// <summary>As the layer shows them, each at its number in the frame.</summary>
    private readonly List<(GlMesh? Mesh, ModelState State)> _models = [];
    private bool[] _tiles = [];
    private int _columns;
    private int _expected;
    private int _expectedBefore;
    private bool _isNewFrame;
    private bool _isKept;
    private Size _size;

    public GlModelLayer(GL gl)
    {
        _gl = gl;
        _copy = new GlProgram(gl, GlShaders.LayerVertex, GlShaders.LayerFragment);
        (_frame, _colours, _depths, _noVertices) = (gl.GenFramebuffer(), gl.GenTexture(), gl.GenRenderbuffer(), gl.GenVertexArray());
    }

    /// <summary>Where the frame has models; no two of them meet.</summary>
    public ReadOnlySpan<Rectangle> Places => CollectionsMarshal.AsSpan(_places);

    /// <summary>What must be drawn again: the whole stage, or only where models have moved.</summary>
    public ReadOnlySpan<Rectangle> Changes => CollectionsMarshal.AsSpan(_changes);

    public void BeginFrame(Size size)
    {
        _isNewFrame = true;
        (_expectedBefore, _expected) = (_expected, 0);
        _changes.Clear();
        if (_size == size)
            return;
        _isKept = false;
        _gl.BindFramebuffer(FramebufferTarget.Framebuffer, _frame);
        Resize(size);
        _gl.BindFramebuffer(FramebufferTarget.Framebuffer, 0);
    }

    /// <summary>The frame's model of this number will be drawn.</summary>
    public void Expect(int number, GlMesh mesh, in ModelState state)
    {
        _expected++;
        while (_models.Count <= number)
            _models.Add(default);
        ref var shown = ref CollectionsMarshal.AsSpan(_models)[number];
        _isKept &= shown.Mesh == mesh;
        if (!_isKept)
        {
            shown = (mesh, state);
        }
        else if (HasChanged(mesh, shown.State, state))
        {
            AddChange(Rectangle.Union(mesh.PlaceOn(shown.State), mesh.PlaceOn(state)));
            shown = (mesh, state);
        }
        if (state.Pass == ModelPass.Normal)
            AddPlace(mesh.PlaceOn(shown.State));
    }

    /// <summary>After the last model of the frame is expected.</summary>
    /// <param name="areTogether">Nothing else is drawn between them, so that the next frame finds them all in the layer.</param>
    public void EndExpecting(bool areTogether)
    {
        FindPlaces();
        if (!_isKept || !areTogether || _expected != _expectedBefore)
        {
            _changes.Clear();
            _changes.Add(new Rectangle(default, _size));
        }
        _isKept = areTogether;
    }

    /// <summary>How the layer shows a model.</summary>
    public ref readonly ModelState StateOf(int number) => ref CollectionsMarshal.AsSpan(_models)[number].State;

    /// <summary>From here on all is drawn into the layer.</summary>
    public void Open()
    {
        _gl.BindFramebuffer(FramebufferTarget.Framebuffer, _frame);
        _gl.Viewport(_size * Fineness);
        _gl.ClearColor(0, 0, 0, 0);
        _gl.Enable(EnableCap.ScissorTest);
    }

    /// <summary>Takes the models away. Their depths stay when others of the same frame follow.</summary>
    public void Clear(Rectangle place)
    {
        Clip(place);
        _gl.Clear(_isNewFrame ? ClearBufferMask.ColorBufferBit | ClearBufferMask.DepthBufferBit : ClearBufferMask.ColorBufferBit);
    }

    /// <summary>Nothing is drawn outside it; given in pixels of the stage.</summary>
    public void Clip(Rectangle place) => _gl.Scissor(
        place.X * Fineness, (_size.Height - place.Bottom) * Fineness, (uint)(place.Width * Fineness), (uint)(place.Height * Fineness));

    /// <summary>From here on all is drawn into the window again, at first a triangle that lays the models over it.</summary>
    public void Close(Size pixels)
    {
        _isNewFrame = false;
        _gl.BindFramebuffer(FramebufferTarget.Framebuffer, 0);
        _gl.Viewport(pixels);
        _copy.Use(pixels.Width, pixels.Height);
        _gl.BindTexture(TextureTarget.Texture2D, _colours);
        _gl.BindVertexArray(_noVertices);
    }

    public void Dispose()
    {
        _copy.Dispose();
        _gl.DeleteFramebuffer(_frame);
        _gl.DeleteTexture(_colours);
        _gl.DeleteRenderbuffer(_depths);
        _gl.DeleteVertexArray(_noVertices);
    }

    /// <summary>Water that stays where it is on the stage may still lie deeper, and hide other parts of the ships.</summary>
    private static bool HasChanged(GlMesh mesh, in ModelState shown, in ModelState state) => state.Pass == ModelPass.DepthOnly
        ? shown != state
        : mesh.Distance(shown, state) >= LeastMove || shown with { World = state.World, Camera = state.Camera, Sway = state.Sway } != state;

    private void AddPlace(Rectangle place)
    {
        place.Intersect(new Rectangle(default, _size));
        for (var y = place.Top / Tile; y * Tile < place.Bottom; y++)
            _tiles.AsSpan(y * _columns + place.Left / Tile, (place.Right + Tile - 1) / Tile - place.Left / Tile).Fill(true);
    }

    /// <summary>What meets becomes one, so that nothing is drawn twice.</summary>
    private void AddChange(Rectangle change)
    {
        for (var other = _changes.Count - 1; other >= 0; other--)
        {
            if (!_changes[other].IntersectsWith(change))
                continue;
            change = Rectangle.Union(_changes[other], change);
            _changes.RemoveAt(other);
            other = _changes.Count;
        }
        _changes.Add(change);
    }

    /// <summary>Joins neighbouring tiles to few rectangles.</summary>
    private void FindPlaces()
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
