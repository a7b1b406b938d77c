/*
 * Forwards each question to the live models when it is asked and stores nothing itself, so two
 * reads may differ.
 */
namespace Ostrel.Game.Models;

/// <summary>Answers what records and formulas ask, from the models of the running game.</summary>
public sealed class PlayerFigures : IPlayerFigures
{
    /// <summary>
    /// PlayerModel keeps the id as text, so it is parsed at each read.
    /// </summary>
    public int Pid => NumberText.ParseInt(GameContext.PlayerModel.Pid);

    public int Level => GameContext.PlayerModel.Level;

    public int MedianCapacity => GameContext.PlayerModel.MedianCapacity;

    public int MedianCrew => GameContext.PlayerModel.MedianCrew;

    public int Timestamp => GameContext.SynchronizedTime.Timestamp;

    public int CaptainRotationLevel => GameContext.CaptainsModel.CptRotPlayerLevel;

    public IReadOnlyList<int> ActiveEvents => GameContext.EventsModel.GetActiveEventsDefId();

    /// <summary>
    /// Builds a new list of definition ids at each read.
    /// </summary>
    public IReadOnlyCollection<int> HiredCaptains => GameContext.CaptainsModel.GetMyCaptains().ConvertAll(static captain => captain.DefId);
}
