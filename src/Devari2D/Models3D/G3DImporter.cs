/*
 * Turns the bytes of a scene into a G3DScene: a header, then textures as name and path, then
 * models that name their texture by its place in that list. Import walks the bytes once from front
 * to back through one Reader, which cuts each value off what is left, so the reads must keep the
 * order of the data. Counts, texture numbers, corners and floats are checked as they are read, and
 * data that fails a check ends in an InvalidDataException before a scene exists.
 */
using System.Buffers.Binary;
using System.Numerics;
using System.Runtime.InteropServices;
using System.Text;

namespace Devari2D;

/// <summary>Reads the game's 3D scenes. Every count is checked against the bytes that are there.</summary>
public static class G3DImporter
{
    private const int Version = 1;
    private const int NoTexture = 0xFFFF;
    private const int HiddenFlag = 2;
    /// <summary>
    /// Three floats of position, three of normal and two of uv make 32 bytes.
    /// </summary>
    private const int VertexBytes = 8 * sizeof(float);

    public static G3DScene Import(ReadOnlySpan<byte> bytes)
    {
        var reader = new Reader(bytes);
        if (!reader.Take(4).SequenceEqual("G3D1"u8) || reader.UInt16() != Version)
            throw new InvalidDataException("not a 3D scene of this version");
        var textures = new G3DTexture[reader.UInt16()];
        for (var i = 0; i < textures.Length; i++)
            textures[i] = new G3DTexture(reader.Text(), reader.Text());
        var count = reader.UInt16();
        var nodes = new List<G3DNode>(textures);
        // The reader goes by ref, since a copy would advance alone and the next model would start
        // at the same bytes again.
        for (var i = 0; i < count; i++)
            nodes.Add(ReadModel(ref reader, i, textures));
        return new G3DScene([.. nodes]);
    }

    private static G3DModel ReadModel(ref Reader reader, int index, G3DTexture[] textures)
    {
        var name = reader.Text();
        var flags = reader.UInt16();
        var texture = reader.UInt16();
        // NoTexture passes here and becomes a null texture below.
        if (texture != NoTexture && texture >= textures.Length)
            throw new InvalidDataException($"model {name} without its texture");
        var m = reader.Floats(16);
        var matrix = new Matrix4x4(
            m[0], m[1], m[2], m[3], m[4], m[5], m[6], m[7], m[8], m[9], m[10], m[11], m[12], m[13], m[14], m[15]);

        var vertexCount = reader.Count(VertexBytes);
        // Indices are kept as ushort; with this limit and the check of each corner, the cast below
        // loses nothing.
        if (vertexCount > ushort.MaxValue)
            throw new InvalidDataException($"model {name} with {vertexCount} vertices");
        // All positions lie together, then all normals, then all uvs: vertex 2 has its position at
        // floats 6 to 8 and its uv at 4 and 5.
        var places = reader.Floats(vertexCount * 3);
        var normals = reader.Floats(vertexCount * 3);
        var uvs = reader.Floats(vertexCount * 2);
        var vertices = new Vertex3D[vertexCount];
        for (var i = 0; i < vertices.Length; i++)
        {
            vertices[i] = new Vertex3D
            {
                Position = new Vector3(places[i * 3], places[i * 3 + 1], places[i * 3 + 2]),
                Normal = new Vector3(normals[i * 3], normals[i * 3 + 1], normals[i * 3 + 2]),
                Uv = new Vector2(uvs[i * 2], uvs[i * 2 + 1]),
            };
        }

        var indices = new ushort[reader.Count(sizeof(uint))];
        if (indices.Length % 3 != 0)
            throw new InvalidDataException($"model {name} with half a triangle");
        for (var i = 0; i < indices.Length; i++)
        {
            var value = reader.UInt32();
            if (value >= vertexCount)
                throw new InvalidDataException($"model {name} with a corner that does not exist");
            indices[i] = (ushort)value;
        }
        return new G3DModel(
            name, index, (flags & 1) != 0, (flags & HiddenFlag) == 0, texture == NoTexture ? null : textures[texture], matrix, vertices, indices);
    }

    private ref struct Reader(ReadOnlySpan<byte> bytes)
    {
        private ReadOnlySpan<byte> _rest = bytes;

        public ReadOnlySpan<byte> Take(int count)
        {
            if (count > _rest.Length)
                throw new InvalidDataException("the 3D scene ends too early");
            var taken = _rest[..count];
            _rest = _rest[count..];
            return taken;
        }

        public int UInt16() => BinaryPrimitives.ReadUInt16LittleEndian(Take(2));

        public uint UInt32() => BinaryPrimitives.ReadUInt32LittleEndian(Take(4));

        public string Text() => Encoding.UTF8.GetString(Take(UInt16()));

        /// <summary>A number of items of which each needs so many bytes.</summary>
        public int Count(int itemBytes)
        {
            var count = UInt32();
            // The product is a long, so a huge count cannot wrap round to a small one. A count
            // that passes is no larger than the bytes left, so it fits an int.
            if (count * (long)itemBytes > _rest.Length)
                throw new InvalidDataException("the 3D scene counts more than it holds");
            return (int)count;
        }

        public ReadOnlySpan<float> Floats(int count)
        {
            // A view on the input, not a copy; ReadModel copies the values into its matrix and
            // vertices.
            var values = MemoryMarshal.Cast<byte, float>(Take(count * sizeof(float)));
            foreach (var value in values)
            {
                if (!float.IsFinite(value))
                    throw new InvalidDataException("a number of the 3D scene is not finite");
            }
            return values;
        }
    }
}
