namespace Ostrel.Game.App;

/// <summary>Makes the player's state from the answer to the login.</summary>
public sealed class ModelsInitStep()
    : SequenceStep("models", typeof(LoginInitStep), typeof(DefinitionsInitStep), typeof(ServicesInitStep))
{
    public override void Start() => Success();
}
