/*
 * Draws a frame with OpenGL from the list that callers fill in Frame. Present replays that list,
 * swaps the buffers and then deletes the textures and meshes let go in the meantime. Replay cuts
 * the commands into runs of one kind and hands each to the quads or to one of two ways of drawing
 * models; the second goes through a GlModelLayer and exists only when the window lacks smooth
 * edges. Both sizes are read anew at each replay, and clipping depends on them. Each way must
 * leave the scissor, depth test and culling off and the colour mask on, because the next one
 * counts on it.
 */
using System.Drawing;
using System.Numerics;
using System.Runtime.CompilerServices;
using Silk.NET.OpenGL;

namespace Devari2D.Desktop;

/// <summary>OpenGL 3.3. A frame is collected first, uploaded once and drawn at <see cref="Present"/>.</summary>
public sealed unsafe class GlGraphicsDevice : IGraphicsDevice
{
    private readonly GL _gl;
    private readonly SdlWindow _window;
    private readonly GlProgram _quadProgram;
    private readonly GlProgram _modelProgram;
    private readonly int _world;
    private readonly int _camera;
    private readonly int _sway;
    private readonly int _tint;
    private readonly int _ambient;
    private readonly int _light;
    private readonly int _direction;
    /// <summary>
    /// Null when the window smooths edges itself; models are then drawn straight into it.
    /// </summary>
    private readonly GlModelLayer? _layer;
    private readonly uint _quadArray;
    private readonly uint _quadVertices;
    private readonly uint _quadIndices;
    private readonly List<uint> _deadTextures = [];
    private readonly List<(uint VertexArray, uint Vertices, uint Indices)> _deadMeshes = [];
    /// <summary>
    /// How many quads the index buffer covers. It only grows, since the indices of a quad are the
    /// same in each frame.
    /// </summary>
    private int _indexedQuads;
    /// <summary>
    /// Set by Replay alone, so Clip, which divides by the stage, must not run before the first
    /// replay.
    /// </summary>
    private Size _stage, _pixels;

    public GlGraphicsDevice(SdlWindow window)
    {
        NativeHeap.KeepLargeBlocksApart();
        _window = window;
        // The window's context must be current by now, for the driver is asked for its name on the
        // next line.
        _gl = GL.GetApi(SdlWindow.GetGlFunction);
        DriverInfo = $"{_gl.GetStringS(StringName.Renderer)}, {_gl.GetStringS(StringName.Version)}";
        _quadProgram = new GlProgram(_gl, GlShaders.QuadVertex, GlShaders.QuadFragment);
        _modelProgram = new GlProgram(_gl, GlShaders.ModelVertex, GlShaders.ModelFragment);
        _world = _modelProgram.Location("world");
        _camera = _modelProgram.Location("camera");
        _sway = _modelProgram.Location("sway");
        _tint = _modelProgram.Location("tint");
        _ambient = _modelProgram.Location("ambient");
        _light = _modelProgram.Location("light");
        _direction = _modelProgram.Location("direction");
        _quadArray = _gl.GenVertexArray();
        _quadVertices = _gl.GenBuffer();
        _quadIndices = _gl.GenBuffer();
        _gl.BindVertexArray(_quadArray);
        _gl.BindBuffer(BufferTargetARB.ArrayBuffer, _quadVertices);
        // The vertex array remembers this binding, so binding _quadArray later brings the index
        // buffer back with it. The binding of the vertex buffer is not remembered, which is why
        // UploadQuads binds that one again.
        _gl.BindBuffer(BufferTargetARB.ElementArrayBuffer, _quadIndices);
        // The offsets follow the layout of Vertex2D: two floats at 0, two at 8, four bytes at 16.
        // A change to that struct must be repeated here.
        Attribute(0, 2, VertexAttribPointerType.Float, sizeof(Vertex2D), 0);
        Attribute(1, 2, VertexAttribPointerType.Float, sizeof(Vertex2D), 8);
        Attribute(2, 4, VertexAttribPointerType.UnsignedByte, sizeof(Vertex2D), 16);
        _gl.Enable(EnableCap.Blend);
        // Colours arrive already multiplied by their alpha, so the source counts in full.
        // Half-opaque red (0.5, 0, 0, 0.5) over white gives 0.5 + 0.5 = 1 for red and 0 + 0.5 =
        // 0.5 for green.
        _gl.BlendFunc(BlendingFactor.One, BlendingFactor.OneMinusSrcAlpha);
        // Equal depth passes, so a surface is not rejected by the same surface laid down earlier,
        // as in a depth-only pass.
        _gl.DepthFunc(DepthFunction.Lequal);
        if (window.LacksSmoothEdges)
            _layer = new GlModelLayer(_gl);
    }

    public string DriverInfo { get; }

    public DrawList Frame { get; } = new();

    public ITexture CreateTexture(
        int width, int height, ReadOnlySpan<byte> premultipliedRgba, TextureOptions options = default)
    {
        // The upload below takes a bare pointer and would read past the end of a span that is too
        // short. 2 x 3 pixels need 24 bytes.
        if (premultipliedRgba.Length != width * height * 4)
            throw new ArgumentException($"{width} x {height} pixels need {width * height * 4} bytes, not {premultipliedRgba.Length}.");
        var id = _gl.GenTexture();
        _gl.ActiveTexture(TextureUnit.Texture0);
        _gl.BindTexture(TextureTarget.Texture2D, id);
        fixed (byte* pixels = premultipliedRgba)
        {
            _gl.TexImage2D(TextureTarget.Texture2D, 0, InternalFormat.Rgba8, (uint)width, (uint)height, 0,
                PixelFormat.Rgba, PixelType.UnsignedByte, pixels);
        }
        var wrap = options.Repeat ? TextureWrapMode.Repeat : TextureWrapMode.ClampToEdge;
        var near = options.Nearest ? TextureMagFilter.Nearest : TextureMagFilter.Linear;
        // Blending two sizes of a picture doubles the work for each of its pixels.
        var smaller = GraphicsDriver.IsSoftware(DriverInfo) ? TextureMinFilter.LinearMipmapNearest : TextureMinFilter.LinearMipmapLinear;
        // Nearest goes before Mipmaps. The filter has to be set in any case: OpenGL's default
        // expects mipmaps, and a texture without them would be incomplete.
        var far = options.Nearest ? TextureMinFilter.Nearest
            : options.Mipmaps ? smaller : TextureMinFilter.Linear;
        _gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapS, (int)wrap);
        _gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapT, (int)wrap);
        _gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMagFilter, (int)near);
        _gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMinFilter, (int)far);
        // Has to follow the upload, since the smaller sizes are computed from the full one.
        if (options.Mipmaps)
            _gl.GenerateMipmap(TextureTarget.Texture2D);
        return new GlTexture(this, id, width, height);
    }

    /// <summary>
    /// Effects share the vertex shader of the quads and are GlPrograms themselves, which the cast
    /// in DrawQuads relies on.
    /// </summary>
    public IEffect CreateEffect(string fragmentSource) =>
        new GlProgram(_gl, GlShaders.QuadVertex, GlShaders.EffectHead + fragmentSource);

    public IMesh CreateMesh(ReadOnlySpan<Vertex3D> vertices, ReadOnlySpan<ushort> indices)
    {
        var vertexArray = _gl.GenVertexArray();
        var vertexBuffer = _gl.GenBuffer();
        var indexBuffer = _gl.GenBuffer();
        // Bound before the index buffer, which would otherwise be attached to whichever vertex
        // array was bound last, such as that of the quads.
        _gl.BindVertexArray(vertexArray);
        _gl.BindBuffer(BufferTargetARB.ArrayBuffer, vertexBuffer);
        _gl.BufferData(BufferTargetARB.ArrayBuffer, vertices, BufferUsageARB.StaticDraw);
        _gl.BindBuffer(BufferTargetARB.ElementArrayBuffer, indexBuffer);
        _gl.BufferData(BufferTargetARB.ElementArrayBuffer, indices, BufferUsageARB.StaticDraw);
        Attribute(0, 3, VertexAttribPointerType.Float, sizeof(Vertex3D), 0);
        Attribute(1, 3, VertexAttribPointerType.Float, sizeof(Vertex3D), 12);
        Attribute(2, 2, VertexAttribPointerType.Float, sizeof(Vertex3D), 24);
        // The bounds start inside out, so the first vertex sets both corners. Without vertices
        // they stay inside out.
        var (lowest, highest) = (new Vector3(float.MaxValue), new Vector3(float.MinValue));
        foreach (ref readonly var vertex in vertices)
            (lowest, highest) = (Vector3.Min(lowest, vertex.Position), Vector3.Max(highest, vertex.Position));
        return new GlMesh(this, vertexArray, vertexBuffer, indexBuffer, (uint)indices.Length, lowest, highest);
    }

    public void Present()
    {
        Replay();
        _window.SwapBuffers();
        DeleteDead();
    }

    /// <summary>
    /// Takes the place of Present for a frame that is not shown; otherwise the lists of dead things
    /// would grow for as long as frames are skipped.
    /// </summary>
    public void Skip() => DeleteDead();

    public void ReadPixels(Span<byte> rgba)
    {
        // The back buffer is undefined after a swap: the frame is drawn once more.
        Replay();
        // Replay has just refreshed the size, so the span is checked against the frame really
        // drawn, even after the window was resized.
        var (width, height) = (_pixels.Width, _pixels.Height);
        var row = width * 4;
        if (rgba.Length != row * height)
            throw new ArgumentException($"{width} x {height} pixels need {row * height} bytes, not {rgba.Length}.");
        // Some drivers read one sample of a smoothed edge; a copy holds their mean.
        var (copy, colours) = (_gl.GenFramebuffer(), _gl.GenRenderbuffer());
        _gl.BindRenderbuffer(RenderbufferTarget.Renderbuffer, colours);
        _gl.RenderbufferStorage(RenderbufferTarget.Renderbuffer, InternalFormat.Rgba8, (uint)width, (uint)height);
        // Only the drawing side moves to the copy; the reading side stays where it was, for the
        // blit to read from. Both sides change to the copy afterwards.
        _gl.BindFramebuffer(FramebufferTarget.DrawFramebuffer, copy);
        _gl.FramebufferRenderbuffer(FramebufferTarget.DrawFramebuffer, FramebufferAttachment.ColorAttachment0, RenderbufferTarget.Renderbuffer, colours);
        _gl.Disable(EnableCap.ScissorTest);
        // Source and target have the same size, as OpenGL demands when several samples are merged
        // into one.
        _gl.BlitFramebuffer(0, 0, width, height, 0, 0, width, height, ClearBufferMask.ColorBufferBit, BlitFramebufferFilter.Nearest);
        _gl.BindFramebuffer(FramebufferTarget.Framebuffer, copy);
        fixed (byte* pixels = rgba)
        {
            _gl.ReadPixels(0, 0, (uint)width, (uint)height, PixelFormat.Rgba, PixelType.UnsignedByte, pixels);
        }
        _gl.BindFramebuffer(FramebufferTarget.Framebuffer, 0);
        _gl.DeleteFramebuffer(copy);
        _gl.DeleteRenderbuffer(colours);
        // OpenGL delivers the lowest row first, so the rows are swapped end for end. Of 5 rows, 0
        // changes with 4 and 1 with 3, while row 2 stays.
        var spare = new byte[row];
        for (var top = 0; top < height / 2; top++)
        {
            var upper = rgba.Slice(top * row, row);
            var lower = rgba.Slice((height - 1 - top) * row, row);
            upper.CopyTo(spare);
            lower.CopyTo(upper);
            spare.CopyTo(lower);
        }
    }

    /// <summary>
    /// Needs the context alive, so it has to run before the window is disposed, as DesktopHost
    /// does. The GL object goes last because all other deletions call through it.
    /// </summary>
    public void Dispose()
    {
        DeleteDead();
        _layer?.Dispose();
        _quadProgram.Dispose();
        _modelProgram.Dispose();
        _gl.DeleteVertexArray(_quadArray);
        _gl.DeleteBuffer(_quadVertices);
        _gl.DeleteBuffer(_quadIndices);
        _gl.Dispose();
    }

    // What the running frame still draws is deleted after it.
    internal void DeleteTextureLater(uint id) => _deadTextures.Add(id);

    internal void DeleteMeshLater(uint vertexArray, uint vertices, uint indices) =>
        _deadMeshes.Add((vertexArray, vertices, indices));

    private void DeleteDead()
    {
        foreach (var id in _deadTextures)
            _gl.DeleteTexture(id);
        // A driver may give a freed name to a new texture, so a name left in the list could delete
        // that one next time.
        _deadTextures.Clear();
        foreach (var (vertexArray, vertices, indices) in _deadMeshes)
        {
            _gl.DeleteVertexArray(vertexArray);
            _gl.DeleteBuffer(vertices);
            _gl.DeleteBuffer(indices);
        }
        _deadMeshes.Clear();
    }

    /// <summary>
    /// Describes the vertex buffer bound at the moment, for the vertex array bound at the moment.
    /// Only bytes are normalised: 255 reaches the shader as 1, while floats arrive unchanged.
    /// </summary>
    private void Attribute(uint index, int size, VertexAttribPointerType type, int stride, nint offset)
    {
        _gl.EnableVertexAttribArray(index);
        _gl.VertexAttribPointer(index, size, type, type == VertexAttribPointerType.UnsignedByte, (uint)stride, offset);
    }

    private void Replay()
    {
        (_stage, _pixels) = (_window.StageSize, _window.PixelSize);
        _gl.Viewport(_pixels);
        _gl.Disable(EnableCap.ScissorTest);
        var background = Frame.Background;
        // Red sits in the lowest byte and alpha in the highest: 0x80402010 gives red 16, green 32,
        // blue 64 and alpha 128, each divided by 255.
        _gl.ClearColor(
            (background & 255) / 255f, (background >> 8 & 255) / 255f, (background >> 16 & 255) / 255f, (background >> 24) / 255f);
        // With a layer, the window's own depth is needed only for mirror images, and DrawModels
        // clears it before them.
        _gl.Clear(_layer is null ? ClearBufferMask.ColorBufferBit | ClearBufferMask.DepthBufferBit : ClearBufferMask.ColorBufferBit);
        UploadQuads();

        var commands = Frame.Commands;
        PrepareLayer(commands);
        // Each round takes the longest run of one kind, and at least one command, so the loop
        // ends. Quads, Quads, ClearDepth, a plain Model, Quads become the runs 0..2, 2..4 and
        // 4..5, as KindOf counts a plain model as ClearDepth.
        for (var next = 0; next < commands.Length;)
        {
            var first = next;
            var kind = KindOf(commands[first]);
            while (next < commands.Length && KindOf(commands[next]) == kind)
                next++;
            if (kind == DrawKind.Quads)
                DrawQuads(commands[first..next]);
            else if (kind == DrawKind.Model || _layer is null)
                DrawModels(commands[first..next]);
            else
                DrawModels(commands[first..next], _layer);
        }
    }

    /// <summary>
    /// Tells the layer of its models before anything is drawn; DrawModels later asks for their
    /// states by the same command.First.
    /// </summary>
    private void PrepareLayer(ReadOnlySpan<DrawCommand> commands)
    {
        if (_layer is null)
            return;
        _layer.BeginFrame(_stage);
        var (pictures, before) = (0, DrawKind.Quads);
        foreach (ref readonly var command in commands)
        {
            var kind = KindOf(command);
            // Counts the runs meant for the layer, not the commands: ClearDepth, Model, Quads,
            // ClearDepth, Model make two pictures.
            if (kind == DrawKind.ClearDepth && before != kind)
                pictures++;
            before = kind;
            // The two kinds differ only for a model that is no mirror image, so nothing else is
            // announced.
            if (kind == command.Kind)
                continue;
            var (mesh, state) = Frame.ModelOf(command);
            _layer.Expect(command.First, (GlMesh)mesh, state);
        }
        _layer.EndExpecting(areTogether: pictures == 1);
    }

    private void DrawQuads(ReadOnlySpan<DrawCommand> commands)
    {
        GlProgram? program = null;
        ITexture? texture = null;
        var values = -1;
        // An empty clip stands for none, which holds on entry because the scissor is off.
        var clip = default(Rectangle);
        _gl.BindVertexArray(_quadArray);
        foreach (ref readonly var command in commands)
        {
            ref readonly var state = ref command.State;
            var wanted = (GlProgram?)state.Effect ?? _quadProgram;
            if (program != wanted)
            {
                program = wanted;
                program.Use(_stage.Width, _stage.Height);
                // Uniforms belong to a program, so the values have to be set again after a change,
                // even under the same handle.
                values = -1;
            }
            if (state.Effect is not null && values != state.Values)
            {
                values = state.Values;
                SetValues(program, values);
            }
            if (texture != state.Texture)
            {
                texture = state.Texture;
                _gl.BindTexture(TextureTarget.Texture2D, ((GlTexture)texture).Id);
            }
            if (clip != state.Clip)
            {
                clip = state.Clip;
                Clip(clip);
            }
            // First and Count are in quads, the offset in bytes: 3 quads from the 10th on are 18
            // indices from byte 10 * 6 * 4 = 240.
            _gl.DrawElements(PrimitiveType.Triangles, (uint)command.Count * 6, DrawElementsType.UnsignedInt,
                (void*)((nint)command.First * 6 * sizeof(uint)));
        }
        Clip(default);
    }

    /// <summary>Mirror images are faint and always below the models: they stay out of the finer layer, which takes all others.</summary>
    private DrawKind KindOf(in DrawCommand command) =>
        command.Kind == DrawKind.Model && Frame.ModelOf(command).State.Pass != ModelPass.Reflection ? DrawKind.ClearDepth : command.Kind;

    private void DrawModels(ReadOnlySpan<DrawCommand> commands)
    {
        if (_layer is not null)
            _gl.Clear(ClearBufferMask.DepthBufferBit);
        foreach (ref readonly var command in commands)
        {
            if (command.Kind == DrawKind.Model)
            {
                var (mesh, state) = Frame.ModelOf(command);
                Clip(state.Clip);
                DrawModel((GlMesh)mesh, state);
                continue;
            }
            // A clear obeys the scissor, and the clip of the model before would leave old depth
            // outside it.
            _gl.Disable(EnableCap.ScissorTest);
            _gl.Clear(ClearBufferMask.DepthBufferBit);
        }
        _gl.Disable(EnableCap.ScissorTest);
    }

    /// <summary>
    /// Draws the whole run once for each changed rectangle, cut to it, then puts the layer's places
    /// into the window.
    /// </summary>
    private void DrawModels(ReadOnlySpan<DrawCommand> commands, GlModelLayer layer)
    {
        layer.Open();
        foreach (var change in layer.Changes)
        {
            layer.Clear(change);
            foreach (ref readonly var command in commands)
            {
                if (command.Kind == DrawKind.Model)
                {
                    DrawModel((GlMesh)Frame.ModelOf(command).Mesh, layer.StateOf(command.First), layer, change);
                    continue;
                }
                // The models before have narrowed the clip to their own parts, so it is widened to
                // the change again, and depth outside stays.
                layer.Clip(change);
                _gl.Clear(ClearBufferMask.DepthBufferBit);
            }
        }
        layer.Close(_pixels);
        foreach (var place in layer.Places)
        {
            Clip(place);
            // Nothing is bound in this loop: it depends on what Close leaves bound, and only the
            // scissor moves.
            _gl.DrawArrays(PrimitiveType.Triangles, 0, 3);
        }
        Clip(default);
    }

    private void DrawModel(GlMesh mesh, in ModelState state, GlModelLayer layer, Rectangle change)
    {
        // An empty clip means unlimited, so it must not enter the intersection, which would then
        // be empty and lose the model.
        var whole = Rectangle.Intersect(mesh.PlaceOn(state), state.Clip.IsEmpty ? change : Rectangle.Intersect(state.Clip, change));
        // Water is as wide as the stage, but hides something only where models are.
        foreach (var place in state.Pass == ModelPass.DepthOnly ? layer.Places : new ReadOnlySpan<Rectangle>(in whole))
        {
            // Cuts the places of the layer to the model in a depth-only pass; in the others the
            // place is already the whole.
            var part = Rectangle.Intersect(place, whole);
            if (part.IsEmpty)
                continue;
            layer.Clip(part);
            DrawModel(mesh, state);
        }
    }

    private void UploadQuads()
    {
        var vertices = Frame.Vertices;
        if (vertices.IsEmpty)
            return;
        // Also decides which index buffer the upload at the end fills.
        _gl.BindVertexArray(_quadArray);
        _gl.BindBuffer(BufferTargetARB.ArrayBuffer, _quadVertices);
        // Exactly the size needed: a larger buffer that is filled in part costs ten times as much.
        _gl.BufferData(BufferTargetARB.ArrayBuffer, vertices, BufferUsageARB.StreamDraw);
        if (Frame.QuadCount <= _indexedQuads)
            return;
        // Doubling keeps such uploads rare: 10 quads at first make room for 4096, 5000 then for
        // 8192, but 20000 at once for just 20000.
        _indexedQuads = Math.Max(Frame.QuadCount, Math.Max(_indexedQuads * 2, 4096));
        var indices = new uint[_indexedQuads * 6];
        for (uint quad = 0; quad < _indexedQuads; quad++)
        {
            var index = quad * 6;
            var vertex = quad * 4;
            // Two triangles share the diagonal from the first corner to the third: quad 1 has the
            // vertices 4 to 7 and the indices 4, 5, 6, 4, 6, 7.
            indices[index] = indices[index + 3] = vertex;
            indices[index + 1] = vertex + 1;
            indices[index + 2] = indices[index + 4] = vertex + 2;
            indices[index + 5] = vertex + 3;
        }
        _gl.BufferData<uint>(BufferTargetARB.ElementArrayBuffer, indices, BufferUsageARB.StaticDraw);
    }

    private void SetValues(GlProgram program, int handle)
    {
        var parameters = Frame.ParametersOf(handle);
        program.SetValues(Frame.ValuesOf(parameters));
        if (parameters.Second is not GlTexture second)
            return;
        _gl.ActiveTexture(TextureUnit.Texture1);
        _gl.BindTexture(TextureTarget.Texture2D, second.Id);
        // All other code binds its textures without choosing a unit and so counts on unit 0.
        _gl.ActiveTexture(TextureUnit.Texture0);
    }

    private void Clip(Rectangle clip)
    {
        if (clip.IsEmpty)
        {
            _gl.Disable(EnableCap.ScissorTest);
            return;
        }
        _gl.Enable(EnableCap.ScissorTest);
        // The edge of one clip is that of its neighbour.
        var (left, right) = (Across(clip.Left), Across(clip.Right));
        var (bottom, top) = (Up(clip.Bottom), Up(clip.Top));
        _gl.Scissor(left, bottom, (uint)(right - left), (uint)(top - bottom));

        // Edges are rounded, not widths. With 1500 pixels for a stage of 1000, clips 0..333 and
        // 333..666 meet at 499 and end at 999; a rounded width of 499 would end the second at 998.
        int Across(int x) => x * _pixels.Width / _stage.Width;

        // The stage counts down from the top, OpenGL up from the bottom: with 900 pixels for a
        // stage of 600, y = 100 becomes 500 * 900 / 600 = 750.
        int Up(int y) => (_stage.Height - y) * _pixels.Height / _stage.Height;
    }

    private void DrawModel(GlMesh mesh, in ModelState state)
    {
        _modelProgram.Use(_stage.Width, _stage.Height);
        // M11 is the first of sixteen floats in a row. They go untransposed: rows become columns,
        // which turns row vectors into the column vectors of OpenGL.
        _gl.UniformMatrix4(_world, 1, false, in state.World.M11);
        _gl.UniformMatrix4(_camera, 1, false, in state.Camera.M11);
        _gl.Uniform4(_sway, state.Sway);
        _gl.Uniform4(_tint, state.Tint);
        _gl.Uniform4(_ambient, state.Ambient);
        _gl.Uniform4(_light, state.Light);
        _gl.Uniform3(_direction, state.LightDirection);
        _gl.BindTexture(TextureTarget.Texture2D, ((GlTexture)state.Texture).Id);
        _gl.BindVertexArray(mesh.VertexArray);
        _gl.Enable(EnableCap.DepthTest);
        _gl.Enable(EnableCap.CullFace);
        // Mirroring reverses the winding of triangles, so the faces to drop are the front ones.
        _gl.CullFace(state.Pass == ModelPass.Reflection ? TriangleFace.Front : TriangleFace.Back);
        var color = state.Pass != ModelPass.DepthOnly;
        _gl.ColorMask(color, color, color, color);
        _gl.DrawElements(PrimitiveType.Triangles, mesh.IndexCount, DrawElementsType.UnsignedShort, null);
        // The mask also holds for clears, so one left shut would keep the next frame's background
        // from being written.
        _gl.ColorMask(true, true, true, true);
        _gl.Disable(EnableCap.CullFace);
        _gl.Disable(EnableCap.DepthTest);
    }
}
