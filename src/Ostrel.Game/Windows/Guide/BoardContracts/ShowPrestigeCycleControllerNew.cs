namespace Ostrel.Game.Windows;

/// <summary>The bar of renown pulses while the pilot explains it.</summary>
public sealed class ShowPrestigeCycleControllerNew(PersonalTaskNew task) : BoardLesson(task)
{
    private const int Pulses = 20;

    /// <summary>Paler than the rest, it would look switched off.</summary>
    private const double Glow = 1.6;

    private ComponentAnimator? _animator;

    public override bool IsStartable() => HasServed && FreeBoard is { HasActiveCycle: true };

    protected override Task Run() => Step();

    protected override void OnSpeech()
    {
        // The last pulse outlasts the lesson, but not the window.
        _animator = ((BoardContractsViewController)Board!).Own(new ComponentAnimator(Board.GrpPrestigeProgress));
        Board.GrpPrestigeProgress.Alpha = 1;
        _animator.Start(Pulses, from: 1, to: Glow);
    }

    protected override void OnEnded() => _animator?.StopRepeat();
}
