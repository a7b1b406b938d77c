/*
 * Compiles and links two shader sources, then remembers where the uniforms for the stage size and
 * an effect's values lie. Uniforms go to whichever program is in use, so Use must come before
 * SetValues or any uniform set through Location. A failed compile or link throws with the driver's
 * log.
 */
using System.Numerics;
using Silk.NET.OpenGL;

namespace Devari2D.Desktop;

/// <summary>A compiled and linked shader program; also what an effect is on this device.</summary>
internal sealed class GlProgram : IEffect
{
    private readonly GL _gl;
    private readonly uint _id;
    private readonly int _stage;
    private readonly int _values;

    public GlProgram(GL gl, string vertexSource, string fragmentSource)
    {
        _gl = gl;
        _id = gl.CreateProgram();
        var vertex = Compile(ShaderType.VertexShader, vertexSource);
        var fragment = Compile(ShaderType.FragmentShader, fragmentSource);
        gl.AttachShader(_id, vertex);
        gl.AttachShader(_id, fragment);
        gl.LinkProgram(_id);
        // Attached shaders are only marked here; GL frees them when the program itself is deleted.
        gl.DeleteShader(vertex);
        gl.DeleteShader(fragment);
        if (gl.GetProgram(_id, ProgramPropertyARB.LinkStatus) == 0)
            throw new InvalidOperationException("Shader not linked: " + gl.GetProgramInfoLog(_id));
        gl.UseProgram(_id);
        // A name that the shaders do not use has location -1, which GL ignores, so programs
        // without a second picture pass here too.
        gl.Uniform1(Location("picture"), 0);
        gl.Uniform1(Location("second"), 1);
        _stage = Location("stage");
        _values = Location("values");
    }

    public int Location(string name) => _gl.GetUniformLocation(_id, name);

    public void Use(int width, int height)
    {
        _gl.UseProgram(_id);
        _gl.Uniform2(_stage, (float)width, height);
    }

    public void SetValues(ReadOnlySpan<Vector4> values)
    {
        // An empty span has no first element to refer to. The count is in vectors, not floats.
        if (_values >= 0 && !values.IsEmpty)
            _gl.Uniform4(_values, (uint)values.Length, in values[0].X);
    }

    public void Dispose() => _gl.DeleteProgram(_id);

    private uint Compile(ShaderType type, string source)
    {
        var shader = _gl.CreateShader(type);
        _gl.ShaderSource(shader, source);
        _gl.CompileShader(shader);
        if (_gl.GetShader(shader, ShaderParameterName.CompileStatus) == 0)
            throw new InvalidOperationException("Shader not compiled: " + _gl.GetShaderInfoLog(shader));
        return shader;
    }
}
