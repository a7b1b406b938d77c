using Ostrel.Game.PreGame;

namespace Ostrel.Game.App;

/// <summary>Loads the pages before the game, the loading page first of all.</summary>
public sealed class OuterUIInitStep() : SequenceStep("outer_ui", typeof(DevariHostInitStep))
{
    public override void Start() => OuterUI.Load(Guard(Success), Fail);
}
