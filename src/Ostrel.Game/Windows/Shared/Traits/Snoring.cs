namespace Ostrel.Game.Windows;

/// <summary>The letters in the bubble of somebody who has nothing to do.</summary>
public sealed class Snoring : BaseViewController
{
    private const double StepTime = 0.5;
    private static readonly string[] Snores = ["zZZ", "ZzZ", "ZZz"];

    [Component] private IHaveText lblZZZ = null!;

    private int _step;

    public override void Start()
    {
        base.Start();
        lblZZZ.Text = Snores[0];
        MapTrigger(UpdateLabel, StepTime, repeat: true);
    }

    private void UpdateLabel() => lblZZZ.Text = Snores[_step = (_step + 1) % Snores.Length];
}
