/*
 * Owns the outposts of the map and moves them through their life: made when their conditions are
 * met, filled by arriving sailors, confirmed as manned, hidden or shown again. InitFog must have
 * filled the squares before any outpost lifts fog. InitOutposts restores saved outposts without
 * touching the fog; AddOutposts, run afterwards, adds the new ones and lifts the fog for all
 * manned and visible ones it covers. Changes of state come before the event that reports them, so
 * listeners see the finished result. Treasures depend on the Done flag of their outpost.
 */
using System.Text.Json;

namespace Ostrel.Game.Models;

/// <summary>The outposts, with the fog that they lift and the treasures that lie behind them.</summary>
public sealed partial class OutpostsModel : ContextEventDispatcher, ISavedModel, IDisposable
{
    private static readonly Logger Log = Logger.Of<OutpostsModel>();

    /// <summary>
    /// Keyed by definition id, so there is at most one outpost for each definition.
    /// </summary>
    private readonly Dictionary<int, OutpostModel> _outposts = [];
    private readonly SavedList _outpostRows = new("outpost");

    private static int Now => GameContext.SynchronizedTime.Timestamp;

    public void InitOutposts(JsonView login) => _outpostRows.Read(login, ReadOutpost);

    public void Write(Utf8JsonWriter json)
    {
        // Rows must be written inside the using block, which ends the outposts' list before that
        // of the treasures begins.
        using (_outpostRows.Write(json))
        {
            foreach (var outpost in _outposts.Values)
            {
                // Its goal is settled only by the first ship; until then every start sizes it anew.
                if (!outpost.IsUntouched)
                    json.WriteRow(outpost);
            }
        }
        using (_treasureRows.Write(json))
        {
            foreach (var treasure in _shiptreasures.Values)
                json.WriteRow(treasure);
        }
    }

    /// <summary>Makes the outposts whose conditions are met, hides or locks all that were asked for, and lifts the fog of the manned ones.</summary>
    /// <param name="defIds">Null for all.</param>
    /// <returns>The new ones.</returns>
    public List<OutpostModel> AddOutposts(IReadOnlyCollection<int>? defIds = null, bool dispatchAdded = true)
    {
        var added = new List<OutpostModel>();
        var manned = new List<OutpostModel>();
        foreach (var definition in LocationRules.Definitions<OutpostDefinition>(ObjectType.Outpost, defIds))
        {
            // The conditions are checked only for outposts not yet made; one that exists stays,
            // and its goal is not sized again here.
            if (!_outposts.TryGetValue(definition.DefId, out var outpost))
            {
                if (LocationRules.MissingRequiredLocations(definition.DefId, definition.RequiredLocations)
                    || LocationRules.MissingRequiredOne(definition.DefId, definition.RequiredOne))
                {
                    continue;
                }
                outpost = Create(definition);
                outpost.SizeForPlayer();
                added.Add(outpost);
            }
            // Applied to old and new outposts alike, and before the check below, which relies on
            // IsHidden being up to date.
            outpost.ApplyCalendar(Now);
            if (outpost is { Done: true, IsHidden: false })
                manned.Add(outpost);
        }
        // Done even when no event is wanted or nothing was added, because restored outposts still
        // need their fog lifted.
        UpdateFog(manned);
        if (dispatchAdded && added.Count > 0)
            DispatchEvent(new OutpostsModelEvent(OutpostsModelEvent.AddedOutposts) { Outposts = added });
        return added;
    }

    public void UnhideOutposts(IEnumerable<int> defIds)
    {
        // The list is fixed before the loop, since the filter tests IsHidden, which the loop
        // changes; a lazy query would come out empty for the event.
        var shown = _outposts.Pick(defIds).Where(static outpost => outpost.IsHidden && !outpost.IsOutOfTime(Now)).ToList();
        foreach (var outpost in shown)
        {
            outpost.IsHidden = false;
            // The player may have risen in level while it was hidden, so a generated goal is
            // worked out anew; Progress stays.
            outpost.SizeForPlayer();
        }
        if (shown.Count > 0)
            DispatchEvent(new OutpostsModelEvent(OutpostsModelEvent.UnhidedOutposts) { Outposts = shown });
    }

    /// <summary>The fog closes over them again, but for what another outpost has cleared too.</summary>
    public void HideOutposts(IEnumerable<int> defIds)
    {
        // Outposts already hidden stay in the first list, so that squares they still hold open get
        // closed too; the event names only those hidden now.
        List<OutpostModel> leaving = [.. _outposts.Pick(defIds)], hidden = [.. leaving.Where(static outpost => !outpost.IsHidden)];
        // Has to come before the clear squares are gathered, or the leaving outposts would keep
        // their own fog open.
        foreach (var outpost in hidden)
            outpost.IsHidden = true;
        var clear = _outposts.Values.Where(static outpost => outpost is { Done: true, IsHidden: false }).SelectMany(SquaresOf).ToHashSet();
        // If a leaving outpost cleared squares A and B, and a manned, visible one also clears B,
        // only A closes. Distinct drops squares shared by two leaving outposts, and the list is
        // built before the loop resets the flag it filters on.
        List<FogModel> closed = [.. leaving.SelectMany(SquaresOf).Where(square => square.IsUnlocked && !clear.Contains(square)).Distinct()];
        foreach (var square in closed)
            square.IsUnlocked = false;
        if (hidden.Count > 0 || closed.Count > 0)
            DispatchEvent(new OutpostsModelEvent(OutpostsModelEvent.HiddedOutposts) { Outposts = hidden, Fog = closed });
    }

    public OutpostModel? GetOutpost(int defId) => _outposts.GetValueOrDefault(defId);

    public List<OutpostModel> GetOutposts() => [.. _outposts.Values];

    public void UpdateOutpost(int defId, int sailors)
    {
        // An unknown id is logged and ends here, without an event.
        if (Expect(defId) is not { } outpost)
            return;
        outpost.UpdateProgress(sailors);
        DispatchEvent(new OutpostsModelEvent(OutpostsModelEvent.OutpostUpdated) { Outposts = [outpost] });
    }

    public void ConfirmOutpost(int defId)
    {
        if (Expect(defId) is not { } outpost)
            return;
        // The goal is not checked here, so the caller decides when the outpost is manned. Setting
        // Done ends the pending confirmation and lets AddShiptreasures find the treasures behind
        // it.
        outpost.Done = true;
        UpdateFog([outpost]);
        DispatchEvent(new OutpostsModelEvent(OutpostsModelEvent.OutpostConfirmed) { Outposts = [outpost], FogKeys = outpost.UnlockedFogKeys });
    }

    /// <summary>Any ship can bring sailors to an outpost: there the player's level decides.</summary>
    public void ShowPathsForSailorsCount(int sailorsCount = int.MaxValue, int playerLevel = int.MaxValue)
    {
        // The default level lets every outpost pass; sailorsCount matters only to the treasures.
        foreach (var outpost in _outposts.Values)
            outpost.DrawPath = playerLevel >= outpost.ReqPlayerLevel;
        _shiptreasures.Values.ShowPathsForSailorsCount(sailorsCount);
    }

    public void ShowPathForLocation(int uniqueId, ObjectType? type)
    {
        _outposts.Values.ShowPathForLocation(uniqueId, type);
        _shiptreasures.Values.ShowPathForLocation(uniqueId, type);
    }

    public void Dispose()
    {
        _outposts.Values.DisposeAll();
        _shiptreasures.Values.DisposeAll();
    }

    /// <summary>
    /// For callers that count on the outpost being there: unlike GetOutpost, it logs a miss.
    /// </summary>
    private OutpostModel? Expect(int defId)
    {
        var outpost = GetOutpost(defId);
        if (outpost is null)
            Log.Warn("Outpost {0} is not on the map.", defId);
        return outpost;
    }

    /// <summary>
    /// Registers the outpost under its id at once, replacing any earlier one, so callers need not
    /// store it.
    /// </summary>
    private OutpostModel Create(OutpostDefinition definition)
    {
        var outpost = new OutpostModel(definition);
        outpost.Init();
        return _outposts[definition.DefId] = outpost;
    }

    private bool ReadOutpost(JsonView row)
    {
        const string tag = "OutpostsModel.initOutposts";
        var (defId, level) = (row.Int("def_id"), row.Int("player_level"));
        if (GameContext.Definitions.GetDefinition<OutpostDefinition>(ObjectType.Outpost, defId, logMissingDefinition: false) is not { } definition)
            return _outpostRows.SetAside(row, Log, tag, $"initOutposts: Outpost defId {defId} doesn't exist");

        var outpost = Create(definition);
        // Adds to a fresh outpost's 0, so Progress equals the saved crew.
        outpost.UpdateProgress(row.Int("crew"));
        outpost.Done = row.Flag("done");
        var generated = definition.Type == OutpostDefinition.Generated;
        // Sizes come from the level saved with the outpost, not the player's present one. If that
        // level is unknown, int.MaxValue stands in below, yet a saved goal other than 0 still
        // holds.
        var sizes = GameContext.Definitions.GetDefinition<LevelupDefinition>(ObjectType.LevelUp, level, logMissingDefinition: false);
        if (sizes is null && generated)
            Log.Verbose(LogLevel.Warn, $"initOutposts: Level defId {level} doesn't exist", tags: [tag]);
        // Also an outpost with a fixed crew may pay a share of the level's experience.
        outpost.UpdateGeneratedData(sizes?.MedianCrew ?? int.MaxValue, sizes?.Xp ?? int.MaxValue, level, row.Int("required_crew"));
        // InitShiptreasures reads this flag to hide a treasure together with its outpost, so it
        // must be set while loading.
        outpost.IsHidden = outpost.WaitsForEvent() || outpost.IsOutOfTime(Now);
        return true;
    }
}
