/*
 * Covers models from their bytes to the commands drawn, and the matrix rules beneath them.
 * MakeScene writes a minimal scene with one texture and one triangle, and its parameters spoil a
 * single value for the tests of refusal. The drawing test imports the same scene, renders it with
 * a pose and reads the model states back from the device.
 */
using System.Numerics;
using System.Text;

namespace Devari2D.Tests;

public sealed class G3DSceneTests : EngineTest
{
    private static readonly GVector3D AxisX = new(1, 0, 0);

    [Fact]
    public void SceneIsReadWithItsPartsAndEveryCutIsRefused()
    {
        var bytes = MakeScene();
        var scene = G3DImporter.Import(bytes);

        Assert.Equal(["sail.png", "Model::folded"], scene.GetNodes().Select(node => node.Name));
        Assert.Equal((3, true, false), (scene.Models[0].Vertices.Length, scene.Models[0].IsOpaque, scene.Models[0].IsVisible));
        // Each shorter length must end in InvalidDataException, so the reader has to check what is
        // left before every read.
        for (var length = 0; length < bytes.Length; length++)
            Assert.Throws<InvalidDataException>(() => G3DImporter.Import(bytes.AsSpan(0, length)));
    }

    [Theory]
    [InlineData(3u, float.NaN, 2u)]
    [InlineData(3u, 0f, 3u)]
    [InlineData(4000000000u, 0f, 2u)]
    public void LyingNumbersAreRefused(uint vertexCount, float coordinate, uint lastIndex) =>
        Assert.Throws<InvalidDataException>(() => G3DImporter.Import(MakeScene(vertexCount, coordinate, lastIndex)));

    [Fact]
    public void PartsAreDrawnAsTheirPoseSays()
    {
        var scene = G3DImporter.Import(MakeScene());
        scene.GetNodes().OfType<G3DTexture>().Single().RelativePath = MakeTexture("sail", 1, 1).Id;
        scene.Invalidate();
        var pose = new G3DPose(scene) { AmbientColor = new GFloat4(0.5, 0.5, 0.5, 1), TintColor = new GFloat4(0.2, 0.2, 0.2, 0.2) };
        pose.SceneMatrix.AppendTranslation(5, 0, 0);
        var sail = pose.Parts[0];

        Engine.Context.BeginFrame();
        // Hidden at first, then lit, then with a movement and a colour of its own.
        Draw();
        sail.Visible = true;
        Draw();
        (sail.UseSceneLighting, sail.Matrix) = (false, new GMatrix3D().AppendTranslation(0, 3, 0));
        Draw();

        // Three draws give two commands, because the first found the part hidden. The second takes
        // light 0.5 and tint 0.2 from the pose; the third has scene lighting off and gets 1 for
        // both, while its own shift of 3 adds to the scene's 5.
        Assert.Equal(2, Device.Frame.Commands.Length);
        var (lit, own) = (Device.Frame.ModelOf(Device.Frame.Commands[0]).State, Device.Frame.ModelOf(Device.Frame.Commands[1]).State);
        Assert.Equal((new Vector3(5, 0, 0), 0.5f, 0.2f), (lit.World.Translation, lit.Ambient.X, lit.Tint.X));
        Assert.Equal((new Vector3(5, 3, 0), 1f, 1f), (own.World.Translation, own.Ambient.X, own.Tint.X));

        void Draw() => scene.Render(new GMatrix3D(), ModelPass.Normal, pose);
    }

    [Fact]
    public void TiltedCameraSeesHeightAsUpAndNear()
    {
        var camera = new GMatrix3D().AppendRotation(120, AxisX).AppendTranslation(0, 0, 4000);

        // Turning by 120 degrees takes a height of 100 to about -87 in Y and -50 in Z, so the mast
        // is at a depth of 3950 and the ground at 4000.
        var ground = camera.TransformVector(new GVector3D(7, 0, 0));
        var mast = camera.TransformVector(new GVector3D(7, 0, 100));

        Assert.Equal(7, mast.X, 3);
        Assert.True(mast.Y < ground.Y, "higher on the screen");
        Assert.True(mast.Z < ground.Z, "nearer");
    }

    [Fact]
    public void MatrixStepsActInTheirOrder()
    {
        // A prepended step acts before those already there. The 1 is scaled to 2, moved to 3 and
        // then turned onto the Y axis.
        var matrix = new GMatrix3D().AppendTranslation(1, 0, 0).AppendRotation(90, new GVector3D(0, 0, 1)).PrependScale(2, 1, 1);

        var point = matrix.TransformVector(new GVector3D(1, 0, 0));

        Assert.Equal((0, 3), (Math.Round(point.X, 4), Math.Round(point.Y, 4)));
    }

    private static byte[] MakeScene(uint vertexCount = 3, float coordinate = 0, uint lastIndex = 2)
    {
        using var stream = new MemoryStream();
        using var writer = new BinaryWriter(stream);
        writer.Write("G3D1"u8);
        writer.Write((ushort)1);
        writer.Write((ushort)1);
        Text("sail.png");
        Text("..\\sail.png");
        writer.Write((ushort)1);
        Text("Model::folded");
        writer.Write((ushort)3);
        writer.Write((ushort)0);
        // Ones at 0, 5, 10 and 15 make an identity matrix.
        for (var i = 0; i < 16; i++)
            writer.Write(i % 5 == 0 ? 1f : 0f);
        writer.Write(vertexCount);
        // Data for three vertices of eight numbers is written whatever vertexCount claims, which
        // is how the claim can be made false.
        for (var i = 0; i < 3 * 8; i++)
            writer.Write(coordinate);
        writer.Write(3u);
        writer.Write(0u);
        writer.Write(1u);
        writer.Write(lastIndex);
        return stream.ToArray();

        void Text(string text)
        {
            // The length counts characters but stands before UTF-8 bytes, so texts used here must
            // be ASCII.
            writer.Write((ushort)text.Length);
            writer.Write(Encoding.UTF8.GetBytes(text));
        }
    }
}
