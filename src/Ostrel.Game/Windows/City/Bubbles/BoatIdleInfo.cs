/*
 * Puts one button over a boat, and a click passes that boat to the shared BoatCargoCollect signal,
 * whose listeners do the work.
 */
namespace Ostrel.Game.Windows;

/// <summary>A fisherman snores until somebody sends him out.</summary>
public sealed class BoatIdleInfo : Window<BoatModel>
{
    [Component] private IHaveInteraction btnZZZ = null!;

    public BoatIdleInfo()
    {
        AddTrait(new InvisibleOnBuilder());
        AddTrait(new Snoring());
    }

    protected override void Begin(BoatModel boat) => MapButton(btnZZZ, () => GameContext.SharedDispatcher.BoatCargoCollect.Dispatch(boat));
}
