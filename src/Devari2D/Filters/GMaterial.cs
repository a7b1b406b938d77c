/*
 * Keeps one user's numbers for a shared shader and hands them to the frame with each filtered
 * draw. The setters write by name to the places the shader gives; GContext then calls the filter's
 * Bind, GetEffect and SendValues in that order. The frame copies the numbers, so a later change
 * leaves earlier draws alone.
 */
using System.Numerics;
using System.Runtime.InteropServices;

namespace Devari2D;

/// <summary>A shader, found by its name, with the parameters of one user.</summary>
public sealed class GMaterial
{
    private readonly GShader _shader;
    private readonly Vector4[] _values;
    private GNativeImage? _texture;

    public GMaterial(string shaderName)
    {
        _shader = GShader.Find(shaderName);
        // Rounded up to whole vectors: 20 numbers take 5, 8 take 2.
        _values = new Vector4[(_shader.NumberCount + 3) / 4];
    }

    private Span<float> Numbers => MemoryMarshal.Cast<Vector4, float>(_values.AsSpan());

    public void SetFloat(string name, double value) => Numbers[_shader.PlaceOf(name)] = (float)value;

    public void SetFloatArray(string name, ReadOnlySpan<float> values) => values.CopyTo(Numbers[_shader.PlaceOf(name)..]);

    /// <summary>The second picture of the shader; it repeats when its texture was made so.</summary>
    public void SetTexture(GNativeImage? texture) => _texture = texture;

    internal IEffect GetEffect(IGraphicsDevice device) => _shader.GetEffect(device);

    internal int SendValues(IGraphicsDevice device, GTexture texture)
    {
        if (_shader.NeedsRegion)
        {
            ref readonly var region = ref texture.Uv;
            _values[0] = new Vector4(region.Left, region.Top, region.Right, region.Bottom);
            // Only W, the eighth number, is written: X, Y and Z hold _Offset, _ScaleX and _ScaleY.
            _values[1].W = texture.NativeImage.Repeats ? 1 : 0;
        }
        return device.Frame.Parameters(_values, _texture?.Upload(device, true, GTextureFilteringType.Linear));
    }
}
