/*
 * Wraps a graphics device and, while Record runs a frame, keeps its clears, effect values and
 * quads as closures. Replay runs those closures in the recorded order and then presents, which
 * repeats the device's share of a frame. Models, pixel reads and the making of resources are
 * passed on but not kept.
 */
using System.Numerics;
using Devari2D;

namespace Ostrel.Benchmarks;

/// <summary>Hands every call on to a device, and can repeat the calls of one frame without the game that made them.</summary>
internal sealed class ReplayDevice(IGraphicsDevice device) : IGraphicsDevice
{
    private readonly List<Action> _calls = [];
    private bool _recording;

    public string DriverInfo => device.DriverInfo;

    public int QuadCount { get; private set; }

    /// <summary>
    /// Begins with an empty list, so a second recording replaces the first. A Present inside the
    /// frame is passed on but not kept, because Replay ends with its own.
    /// </summary>
    public void Record(Action frame)
    {
        _calls.Clear();
        QuadCount = 0;
        _recording = true;
        frame();
        _recording = false;
    }

    public void Replay()
    {
        foreach (var call in _calls)
            call();
        device.Present();
    }

    public ITexture CreateTexture(int width, int height, ReadOnlySpan<byte> premultipliedRgba, TextureOptions options = default) =>
        device.CreateTexture(width, height, premultipliedRgba, options);

    public IEffect CreateEffect(string fragmentSource) => device.CreateEffect(fragmentSource);

    public IMesh CreateMesh(ReadOnlySpan<Vertex3D> vertices, ReadOnlySpan<ushort> indices) => device.CreateMesh(vertices, indices);

    public void Clear(uint rgba)
    {
        if (_recording)
            KeepClear(rgba);
        device.Clear(rgba);
    }

    public void ClearDepth()
    {
        if (_recording)
            _calls.Add(device.ClearDepth);
        device.ClearDepth();
    }

    public int EffectValues(ReadOnlySpan<Vector4> values, ITexture? second = null)
    {
        // A span cannot be captured by a closure, so the values are copied for the replay while
        // the live call uses the caller's span.
        if (_recording)
            KeepValues(values.ToArray(), second);
        return device.EffectValues(values, second);
    }

    /// <summary>
    /// Quads asked for during a recording do not reach the device; the caller fills an array, which
    /// Replay copies into the device's span.
    /// </summary>
    public Span<Vertex2D> Quads(in DrawState state, int count) => _recording ? KeepQuads(state, count) : device.Quads(state, count);

    public void Model(IMesh mesh, in ModelState state) => device.Model(mesh, state);

    public void ReadPixels(Span<byte> rgba) => device.ReadPixels(rgba);

    public void Present() => device.Present();

    public void Dispose() => device.Dispose();

    // Apart from the calls themselves: a closure is made at the beginning of its method, recording or not.
    private void KeepClear(uint rgba) => _calls.Add(() => device.Clear(rgba));

    private void KeepValues(Vector4[] values, ITexture? second) => _calls.Add(() => device.EffectValues(values, second));

    /// <summary>
    /// The state comes by value because a lambda cannot capture an in parameter.
    /// </summary>
    private Vertex2D[] KeepQuads(DrawState state, int count)
    {
        var vertices = new Vertex2D[count * 4];
        QuadCount += count;
        // The caller fills the array after this method returns, so the closure must keep that same
        // array and copy it only at replay. Three quads make 12 vertices.
        _calls.Add(() => vertices.CopyTo(device.Quads(state, count)));
        return vertices;
    }
}
