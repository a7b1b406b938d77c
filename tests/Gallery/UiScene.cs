/*
 * Sets up the framework, its camera and the factory, and lets a derived scene fill the stage in
 * Build. Init only begins the loading; Show runs when the factory reports that it is ready, so
 * Stage is null until then.
 */
using Devari2D;
using Ostrel.Game;
using Ostrel.Game.Foundation;
using Ostrel.Game.Windows;
using Ostrel.UI;

namespace Ostrel.Gallery;

/// <summary>Loads the game's packed interface and shows something made of it.</summary>
internal abstract class UiScene(string language = "EN") : GProject
{
    protected virtual byte[] Package => PackedContent.Read("ui/ui-pkg-mobile.zip");

    protected DevariFramework Framework { get; private set; } = null!;

    protected UIFactory Factory { get; } = new();

    /// <summary>The control that everything hangs in; it is as large as the screen.</summary>
    protected UIGroup Stage { get; private set; } = null!;

    public override void Init()
    {
        var gui = GNode.CreateWithComponent<GUI>();
        // Uses the game's own interface camera when a game context exists, and otherwise makes
        // one.
        Framework = new DevariFramework(GameContext.Exists ? CameraGroup.GetCameraFor(CameraGroup.UI) : GNode.CreateWithComponent<GCameraController>())
        {
            Root = gui,
            DescriptorFactory = new OstrelDevariDescriptorFactory(),
        };
        Engine.Root.AddChild(gui.Node);
        // The handlers go in before Initialize, which needs them to report success or an error.
        Factory.InitHandlers(_ => Show(), Engine.ReportError);
        Factory.Initialize(Package, new PackedTexts(language), Framework);
    }

    protected abstract void Build();

    private void Show()
    {
        Framework.InitTooltipLayer();
        Stage = Framework.CreateLayer();
        (Stage.Width, Stage.Height) = (Framework.StageArea.Width, Framework.StageArea.Height);
        // Index 0 puts the stage beneath the tooltip layer made above.
        Framework.AddChildAt(Stage, 0);
        Build();
    }
}
