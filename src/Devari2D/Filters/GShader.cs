namespace Devari2D;

/// <summary>
/// The text of an effect and the places of its parameters among its numbers. It is compiled when it first draws.
/// </summary>
internal sealed class GShader(string source, int numberCount, params (string Name, int First)[] parameters)
{
    // Rows of five: four factors and an offset, for colours that are not multiplied by their alpha.
    private const string ColorMatrix = """
        void main()
        {
            vec4 texel = texture(picture, uv);
            if (texel.a > 0.0)
                texel.rgb /= texel.a;
            vec4 changed = vec4(
                dot(values[0], texel) + values[1].x,
                dot(vec4(values[1].yzw, values[2].x), texel) + values[2].y,
                dot(vec4(values[2].zw, values[3].xy), texel) + values[3].z,
                dot(vec4(values[3].w, values[4].xyz), texel) + values[4].w);
            changed = clamp(changed, 0.0, 1.0);
            result = vec4(changed.rgb * changed.a, changed.a) * color;
        }
        """;

    // The first four numbers are the picture's region on its page. The shifted place stays inside it, unless the page repeats (the
    // eighth number is 1): then it comes in again on the other side, without a seam.
    private const string Displacement = """
        void main()
        {
            vec2 size = values[0].zw - values[0].xy;
            vec2 place = (uv - values[0].xy) / size;
            vec2 shift = (texture(second, place + values[1].x).rg - 0.5) * values[1].yz;
            vec2 margin = 0.5 / vec2(textureSize(picture, 0)) / abs(size);
            place = mix(clamp(place + shift, margin, 1.0 - margin), place + shift, values[1].w);
            result = texture(picture, values[0].xy + place * size) * color;
        }
        """;

    private static readonly Dictionary<string, GShader> Shaders = new()
    {
        ["Devari2D/ColorMatrixShader"] = new GShader(ColorMatrix, 20, ("_ColorMatrix", 0)),
        ["Devari2D/DisplacementShader"] = new GShader(
            Displacement, 8, ("_Offset", 4), ("_ScaleX", 5), ("_ScaleY", 6))
        { NeedsRegion = true },
    };

    private IGraphicsDevice? _device;
    private IEffect? _effect;

    public int NumberCount => numberCount;

    /// <summary>The numbers around its parameters are filled with the region of the picture drawn and whether its page repeats.</summary>
    public bool NeedsRegion { get; private init; }

    public static GShader Find(string name) =>
        Shaders.GetValueOrDefault(name) ?? throw new ArgumentException("Unknown shader: " + name);

    public int PlaceOf(string parameter)
    {
        foreach (var (name, first) in parameters)
        {
            if (name == parameter)
                return first;
        }
        throw new ArgumentException("Unknown shader parameter: " + parameter);
    }

    public IEffect GetEffect(IGraphicsDevice device)
    {
        if (_effect is null || _device != device)
        {
            _device = device;
            _effect = device.CreateEffect(source);
        }
        return _effect;
    }
}
