using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Devari2D;

/// <summary>
/// The draws of one frame in the order of the calls. Neighbouring quads of equal state are one draw, and all vertices
/// lie in one array, so that a device uploads once a frame.
/// </summary>
public sealed class DrawList
{
    private readonly List<DrawCommand> _commands = [];
    private readonly List<(IMesh Mesh, ModelState State)> _models = [];
    private readonly List<EffectParameters> _parameters = [];
    private readonly List<Vector4> _values = [];
    private Vertex2D[] _vertices = new Vertex2D[4 * 4096];
    private int _vertexCount;
    private bool _canMerge;
    private DrawState _current;

    public uint Background { get; private set; }

    public ReadOnlySpan<DrawCommand> Commands => CollectionsMarshal.AsSpan(_commands);

    public ReadOnlySpan<Vertex2D> Vertices => _vertices.AsSpan(0, _vertexCount);

    public int QuadCount => _vertexCount / 4;

    /// <summary>Forgets the draws of the last frame. The new one is drawn over this colour and with no depth yet.</summary>
    public void Begin(uint background)
    {
        Background = background;
        _commands.Clear();
        _models.Clear();
        _parameters.Clear();
        _values.Clear();
        _vertexCount = 0;
        _canMerge = false;
    }

    /// <summary>Room for quads of 4 vertices each, to be filled in place before the next call.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public Span<Vertex2D> Quads(in DrawState state, int count)
    {
        if (!_canMerge || !IsCurrent(state))
            Start(state);
        CollectionsMarshal.AsSpan(_commands)[^1].Count += count;
        var first = _vertexCount;
        _vertexCount += count * 4;
        if (_vertexCount > _vertices.Length)
            Array.Resize(ref _vertices, Math.Max(_vertices.Length * 2, _vertexCount));
        return _vertices.AsSpan(first, count * 4);
    }

    public void Model(IMesh mesh, in ModelState state)
    {
        _commands.Add(new DrawCommand { Kind = DrawKind.Model, First = _models.Count, Count = 1 });
        _models.Add((mesh, state));
        _canMerge = false;
    }

    public void ClearDepth()
    {
        _commands.Add(new DrawCommand { Kind = DrawKind.ClearDepth });
        _canMerge = false;
    }

    /// <summary>
    /// Keeps parameters of an effect and gives their handle for <see cref="DrawState.Values"/>. Equal ones in a row share a handle,
    /// so that their quads stay one draw.
    /// </summary>
    public int Parameters(ReadOnlySpan<Vector4> values, ITexture? second)
    {
        if (_parameters.Count > 0)
        {
            var last = _parameters[^1];
            if (last.Count == values.Length && last.Second == second && ValuesOf(last).SequenceEqual(values))
                return _parameters.Count - 1;
        }
        _parameters.Add(new EffectParameters(_values.Count, values.Length, second));
        _values.AddRange(values);
        return _parameters.Count - 1;
    }

    public EffectParameters ParametersOf(int handle) => _parameters[handle];

    public ReadOnlySpan<Vector4> ValuesOf(in EffectParameters parameters) =>
        CollectionsMarshal.AsSpan(_values).Slice(parameters.First, parameters.Count);

    public (IMesh Mesh, ModelState State) ModelOf(in DrawCommand command) => _models[command.First];

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    private bool IsCurrent(in DrawState state) =>
        ReferenceEquals(state.Texture, _current.Texture)
        && ReferenceEquals(state.Effect, _current.Effect)
        && state.Values == _current.Values
        && state.Clip.X == _current.Clip.X
        && state.Clip.Y == _current.Clip.Y
        && state.Clip.Width == _current.Clip.Width
        && state.Clip.Height == _current.Clip.Height;

    private void Start(in DrawState state)
    {
        _current = state;
        _canMerge = true;
        _commands.Add(new DrawCommand { Kind = DrawKind.Quads, State = state, First = _vertexCount / 4 });
    }
}
