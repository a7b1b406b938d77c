/*
 * Maps one callback to four events of the global contractors' model when it starts. Both send
 * windows add it as a trait with their OnModelChanged, so progress made elsewhere reaches them
 * while they are open.
 */
namespace Ostrel.Game.Windows;

/// <summary>Tells a window of every change of a global contractor's objectives and milestones.</summary>
public sealed class GlobalContractorNews(Action<object?> onChanged) : BaseViewController
{
    public override void Start()
    {
        base.Start();
        var contractors = GameContext.GlobalContractorsModel;
        MapListener(contractors, GlobalContractorsModelEvent.ObjectiveConfirmed, onChanged.Invoke);
        MapListener(contractors, GlobalContractorsModelEvent.ObjectiveUpdated, onChanged.Invoke);
        MapListener(contractors, GlobalContractorsModelEvent.MilestoneUpdated, onChanged.Invoke);
        MapListener(contractors, GlobalContractorsModelEvent.MilestoneConfirmed, onChanged.Invoke);
    }
}
