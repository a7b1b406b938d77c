/*
 * Runs frames against a test device and reads back what was drawn, to check camera groups, camera
 * order and the handling of exceptions from rendering, tweens and update listeners. The drawing
 * tests build a scene with AddCamera and AddPicture, call Frame, then look at the quads of the
 * device or at the collected Errors. Quads are numbered in drawing order, so the order in which
 * nodes are added decides the indices.
 */
namespace Devari2D.Tests;

public sealed class CameraTests : EngineTest
{
    [Fact]
    public void CamerasDrawTheirGroupsInTheOrderOfTheirNodes()
    {
        var texture = MakeTexture("dot", 10, 10);
        var map = AddCamera(2);
        var city = AddCamera(1);
        AddPicture(texture, 1, 40);
        AddPicture(texture, 2, 20);
        AddPicture(texture, 0, 10);
        (city.Node.X, city.Node.Y) = (100, 50);
        (city.ContextCamera.ScaleX, city.ContextCamera.ScaleY) = (2, 2);

        Frame();

        // Map: its own picture and the one for all. City: its own and that one, seen from its place and zoom.
        Assert.Equal(4, Device.Frame.QuadCount);
        // With the middle of the stage at 400, the map's pictures at 20 and 10 land on 420 and
        // 410.
        Assert.Equal(420, Centre(0));
        Assert.Equal(410, Centre(1));
        Assert.Equal(400 + (40 - 100) * 2, Centre(2));
        Assert.Equal(400 + (10 - 100) * 2, Centre(3));

        // A fixed area covers the whole stage from its corner.
        map.SetViewport(400, 300);
        Frame();
        // The picture at 20 now counts from the left corner and is scaled by 800 / 400, hence 40.
        Assert.Equal(40, Centre(0));
    }

    [Fact]
    public void AFailingPictureIsReportedAndTheOthersAreDrawn()
    {
        AddCamera(1);
        var failing = GNode.CreateWithComponent<Picture>();
        Engine.Root.AddChild(failing.Node);
        // Added after the failing one, so its quad proves that drawing went on past the exception.
        AddPicture(MakeTexture("dot", 10, 10), 1, 0);

        Assert.True(Frame());

        Assert.Equal(1, Device.Frame.QuadCount);
        Assert.IsType<InvalidOperationException>(Assert.Single(Errors));
        Errors.Clear();
    }

    [Fact]
    public void WhoFailsInAnUpdateStopsNobodyElse()
    {
        var updates = 0;
        var moved = new GNode();
        GTween.Create(this).Prop<CameraTests>(_ => 0, (_, _) => throw new InvalidOperationException("No tween."), 1, 1);
        GTween.Create(moved).Prop<GNode>(n => n.X, (n, x) => n.X = x, 1, 0);
        Engine.OnUpdate.Add(_ => throw new InvalidOperationException("No update."));
        Engine.OnUpdate.Add(_ => updates++);

        Frame();
        Frame();

        // Both healthy parties come after a failing one: the tween still brings X to 1, and the
        // listener counts both frames.
        Assert.Equal((1, 2), (moved.X, updates));
        // The tween is given up, the listener is asked again.
        Assert.Equal(["No tween.", "No update.", "No update."], Errors.Select(error => error.Message));
        Errors.Clear();
    }

    private float Centre(int quad) => (Quad(quad).Left + Quad(quad).Right) / 2;

    private GCameraController AddCamera(int group)
    {
        var camera = GNode.CreateWithComponent<GCameraController>();
        camera.ContextCamera.Group = group;
        Engine.Root.AddChild(camera.Node);
        return camera;
    }

    private void AddPicture(GTexture texture, int group, double x)
    {
        var picture = GNode.CreateWithComponent<Picture>();
        (picture.Texture, picture.X, picture.Node.CameraGroup) = (texture, x, group);
        Engine.Root.AddChild(picture.Node);
    }

    private sealed class Picture : GComponent
    {
        public GTexture? Texture { get; set; }

        public double X { get; set; }

        /// <summary>
        /// The camera argument is not used: its place and zoom must already be in the context when
        /// this draws.
        /// </summary>
        public override void Render(GCameraController camera)
        {
            if (Texture is null)
                throw new InvalidOperationException("No picture.");
            Engine.Instance.Context.Draw(Texture, X, 0);
        }
    }
}
