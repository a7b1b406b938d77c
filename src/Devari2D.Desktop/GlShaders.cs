/*
 * Holds the GLSL texts that GlProgram compiles. The quad and model vertex shaders turn stage
 * pixels into clip coordinates, while the layer's makes its triangle from vertex numbers and needs
 * no buffers. Uniform names must match the strings given to GlProgram.Location, because a wrong
 * one is ignored without an error. The model shader shifts points at or below sway.w before the
 * world matrix applies; GlMesh.FindCorners widens its box for that shift, so the two must change
 * together.
 */
namespace Devari2D.Desktop;

internal static class GlShaders
{
    /// <summary>
    /// Stage y runs downwards and clip y upwards, hence the flipped sign: on a stage of 800 by 600,
    /// the place (200, 150) becomes (-0.5, 0.5).
    /// </summary>
    public const string QuadVertex = """
        #version 330 core
        layout(location = 0) in vec2 place;
        layout(location = 1) in vec2 vertexUv;
        layout(location = 2) in vec4 vertexColor;
        uniform vec2 stage;
        out vec2 uv;
        out vec4 color;

        void main()
        {
            uv = vertexUv;
            color = vertexColor;
            gl_Position = vec4(place.x * 2.0 / stage.x - 1.0, 1.0 - place.y * 2.0 / stage.y, 0.0, 1.0);
        }
        """;

    /// <summary>What every effect finds declared before its own text.</summary>
    public const string EffectHead = """
        #version 330 core
        in vec2 uv;
        in vec4 color;
        uniform sampler2D picture;
        uniform sampler2D second;
        uniform vec4 values[8];
        out vec4 result;

        """;

    /// <summary>
    /// The head must come first, as it carries the version line and declares the names used here.
    /// Its empty last line supplies the line break before this text.
    /// </summary>
    public const string QuadFragment = EffectHead + """
        void main()
        {
            result = texture(picture, uv) * color;
        }
        """;

    // The camera leads to stage pixels with a depth from 0 (near) to 1 (far).
    public const string ModelVertex = """
        #version 330 core
        layout(location = 0) in vec3 place;
        layout(location = 1) in vec3 vertexNormal;
        layout(location = 2) in vec2 vertexUv;
        uniform vec2 stage;
        uniform mat4 world;
        uniform mat4 camera;
        uniform vec4 sway;
        out vec2 uv;
        out vec3 normal;

        void main()
        {
            uv = vertexUv;
            normal = mat3(world) * vertexNormal;
            vec3 moved = place;
            if (place.z <= sway.w)
                moved += vec3(-sign(place.x) * sway.x, sway.yz);
            vec4 point = camera * (world * vec4(moved, 1.0));
            gl_Position = vec4(point.x * 2.0 / stage.x - 1.0, 1.0 - point.y * 2.0 / stage.y, point.z * 2.0 - 1.0, 1.0);
        }
        """;

    /// <summary>
    /// A face turned away from the light gets the ambient part only, since a negative dot product
    /// counts as 0. With ambient 0.4, light 0.6 and a dot product of 0.5 the shade is 0.7.
    /// Interpolation shortens normals, so they are normalized again; direction is not, and its
    /// length scales the light.
    /// </summary>
    public const string ModelFragment = """
        #version 330 core
        in vec2 uv;
        in vec3 normal;
        uniform sampler2D picture;
        uniform vec4 tint;
        uniform vec4 ambient;
        uniform vec4 light;
        uniform vec3 direction;
        out vec4 result;

        void main()
        {
            vec4 texel = texture(picture, uv);
            vec3 shade = ambient.rgb + light.rgb * max(0.0, dot(normalize(normal), direction));
            result = clamp(vec4(texel.rgb * shade, texel.a) * tint, 0.0, 1.0);
        }
        """;

    /// <summary>One triangle over everything.</summary>
    public const string LayerVertex = """
        #version 330 core

        void main()
        {
            gl_Position = vec4(gl_VertexID == 1 ? 3.0 : -1.0, gl_VertexID == 2 ? 3.0 : -1.0, 0.0, 1.0);
        }
        """;

    /// <summary>The middle of a pixel is the corner where the finer picture's four meet: it reads their mean.</summary>
    public const string LayerFragment = """
        #version 330 core
        uniform sampler2D picture;
        uniform vec2 stage;
        out vec4 result;

        void main()
        {
            result = texture(picture, gl_FragCoord.xy / stage);
        }
        """;
}
