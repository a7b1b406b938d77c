namespace Ostrel.Game.Windows;

/// <summary>Over a renovated slot that was tapped: the way to its skins. It stays while the other bubbles give way to its shade.</summary>
public sealed class DecorationRenovatedInfoController : Window<DecorationViewData>
{
    [Component] private Button btnAction = null!;

    public Button BtnAction => btnAction;

    public void GuideTrigger()
    {
        new DecorationOpenPreviewCommand(Data.Key).Execute();
        Close();
    }

    protected override void Begin(DecorationViewData slot) => MapButton(btnAction, GuideTrigger);
}
