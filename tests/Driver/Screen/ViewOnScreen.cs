/*
 * Looks its view up among the player's open ones at each use, so it can be created before the view
 * opens; IsOpen and Roots tolerate its absence, while States and Controller fail with a
 * description.
 */
namespace Ostrel.Tests;

/// <summary>A window, a bubble or a panel of the game.</summary>
public sealed class ViewOnScreen(GamePlayer player, UIView kind, object? target) : ScreenPart
{
    public override IReadOnlyList<string> States => Open.View.CurrentStates;

    /// <summary>The state of its first group.</summary>
    public string State => States[0];

    public BaseViewController Controller => Open.Controller!;

    public bool IsOpen => Shown is not null;

    protected override GamePlayer Player => player;

    protected override IEnumerable<Found> Roots => Shown is { } shown ? [Found.RootOf(shown.View)] : [];

    /// <summary>
    /// Without a target the first open view of this model matches, whatever its own target is.
    /// </summary>
    private ShownView? Shown =>
        player.Views.FirstOrDefault(shown => shown.Id.ModelName == kind.ModelName && (target is null || Equals(shown.Target, target)));

    private ShownView Open => Shown ?? throw player.Failure($"{this} is not open. {player.Describe()}");

    public override string ToString() => kind.ModelName;
}
