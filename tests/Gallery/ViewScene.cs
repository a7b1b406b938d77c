namespace Ostrel.Gallery;

/// <summary>One layout of the package in the middle of the screen.</summary>
internal sealed class ViewScene(string name) : UiScene
{
    protected override void Build()
    {
        var root = Factory.GenerateView(name).Root;
        root.LayoutData = new UI.UILayoutData { Horizontal = 0, Vertical = 0 };
        Stage.AddChild(root);
    }
}
