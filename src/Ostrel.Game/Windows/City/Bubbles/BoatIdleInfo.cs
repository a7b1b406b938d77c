using Ostrel.Game.Foundation;
using Ostrel.Game.Models;
using Ostrel.Game.UI;
using Ostrel.UI;

namespace Ostrel.Game.Windows;

/// <summary>A fisherman snores until somebody sends him out.</summary>
public sealed class BoatIdleInfo : Window<BoatModel>
{
    private const double StepTime = 0.5;

    private static readonly string[] Snores = ["zZZ", "ZzZ", "ZZz"];

    [Component] private IHaveText lblZZZ = null!;
    [Component] private IHaveInteraction btnZZZ = null!;

    private int _step;

    public BoatIdleInfo() => AddTrait(new InvisibleOnBuilder());

    protected override void Begin(BoatModel boat)
    {
        lblZZZ.Text = Snores[0];
        MapTrigger(UpdateLabel, StepTime, repeat: true);
        MapButton(btnZZZ, () => GameContext.SharedDispatcher.BoatCargoCollect.Dispatch(boat));
    }

    private void UpdateLabel() => lblZZZ.Text = Snores[_step = (_step + 1) % Snores.Length];
}
