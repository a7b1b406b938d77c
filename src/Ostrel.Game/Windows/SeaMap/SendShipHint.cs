namespace Ostrel.Game.Windows;

/// <summary>Tells a beginner what the sea map wants of him.</summary>
public sealed class SendShipHint : BaseViewController
{
    private const double FadeTime = 0.3;

    [Component] private Label lblText = null!;

    public override void Start()
    {
        base.Start();
        lblText.Text = "MUI004".Localized();
        View.Root!.Alpha = 0;
        MapTween(GTween.Create(View.Root)).FadeTo(1, FadeTime, GQuad.EaseIn);
    }
}
