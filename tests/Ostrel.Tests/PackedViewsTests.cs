using Devari2D;
using Ostrel.Gallery;
using Ostrel.Game.UI;
using Ostrel.UI;

namespace Ostrel.Tests;

/// <summary>The interface as the build packed it, on a device that draws nothing.</summary>
public sealed class PackedViewsTests : IDisposable
{
    private readonly FrameLoop _loop;

    public PackedViewsTests()
    {
        Engine.Reset();
        Engine.Instance.Initialise(new HeadlessWindow(1920, 1080), new RecordingDevice());
        SynchronizationContext.SetSynchronizationContext(Engine.Instance.MainThread);
        _loop = new FrameLoop(Engine.Instance);
    }

    public void Dispose()
    {
        GTextureManager.DisposeAll();
        SynchronizationContext.SetSynchronizationContext(null);
        Engine.Reset();
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void EveryViewCanBeMade(bool beforeTheGame)
    {
        var factory = Load(beforeTheGame
            ? File.ReadAllBytes(Path.Combine(AppContext.BaseDirectory, "outer-ui.zip"))
            : PackedContent.Read("ui/ui-pkg-mobile.zip"));
        var errors = new List<string>();
        foreach (var name in factory.UIPackage!.Models)
        {
            try
            {
                factory.GenerateView(name).Dispose();
            }
            catch (UIError error)
            {
                errors.Add(error.Message);
            }
        }
        Assert.Empty(errors);
        factory.Destroy();
    }

    private UIFactory Load(byte[] package)
    {
        var framework = new DevariFramework(GNode.CreateWithComponent<GCameraController>())
        {
            Root = GNode.CreateWithComponent<GUI>(),
            DescriptorFactory = new OstrelDevariDescriptorFactory(),
        };
        var factory = new UIFactory();
        var loaded = false;
        factory.InitHandlers(_ => loaded = true, static error => throw error);
        factory.Initialize(package, null, framework);
        for (var patience = 0; !loaded && patience < 10000; patience++)
        {
            _loop.Frame(0);
            Thread.Sleep(1);
        }
        Assert.True(loaded);
        return factory;
    }
}
