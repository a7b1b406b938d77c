namespace Ostrel.Gallery;

internal sealed class ControlsScene : UiScene
{
    protected override void Build()
    {
    }
}
